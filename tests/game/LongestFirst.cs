using Gildbrook.Game.Tests;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Game.Tests.Ingame;
using Gildbrook.Game.Tests.Journeys;
using Gildbrook.Game.Tests.Previews;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(LongestFirst))]

namespace Gildbrook.Game.Tests;

/// <summary>
/// Starts the longest test classes first. Each class runs on one thread, and would otherwise often run alone at the end.
/// </summary>
internal sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly string[] _longest =
    [
        .. new[]
        {
            typeof(LongLifeTests), typeof(ShippedLevelTests), typeof(PreviewBookTests), typeof(PreviewLayoutTests),
            typeof(JourneyTests), typeof(NetworkTests), typeof(PowerCutTests), typeof(MonkeyTests),
        }.Select(static type => type.FullName!),
    ];

    public IReadOnlyCollection<TTestCollection> OrderTestCollections<TTestCollection>(
        IReadOnlyCollection<TTestCollection> testCollections)
        where TTestCollection : ITestCollection =>
        [.. DefaultTestCollectionOrderer.Instance.OrderTestCollections(testCollections).OrderByDescending(static collection =>
            Array.Exists(_longest, name => collection.TestCollectionDisplayName.Contains($" {name} ", StringComparison.Ordinal)))];
}
