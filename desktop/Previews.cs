using Gildbrook.Classic.Screens;
using Gildbrook.Content;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Previews;

namespace Gildbrook.Desktop;

/// <summary>All previews that <c>--preview</c> can open.</summary>
internal static class Previews
{
    public static IReadOnlyDictionary<string, Action> All { get; } = new SortedDictionary<string, Action>(
        PreviewBook.All.Concat(ClassicPreviews.List(new DiskFiles(ContentFolder.Path))).ToDictionary(), StringComparer.Ordinal);

    /// <inheritdoc cref="PreviewBook.Find"/>
    public static Action? Find(string name) => PreviewBook.Find(name) ?? All.GetValueOrDefault(name);
}
