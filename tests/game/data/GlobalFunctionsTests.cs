using System.Globalization;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Tests.Data;

public sealed class GlobalFunctionsTests
{
    /// <summary>
    /// If the second set has no first room, all rooms belong to the first set, but texts and pictures are in the second
    /// set's folder.
    /// </summary>
    [Theory]
    [InlineData(20011, 10011, false, "gildbrook/episode_data/Language/Real/3/10011.csv")]
    [InlineData(20011, 20011, true, "tidemoor_life/episode_data/Language/Real/4/20011.csv")]
    [InlineData(0, 10011, false, "tidemoor_life/episode_data/Language/Real/4/10011.csv")]
    public void Texts_and_pictures_come_from_the_content_host(int firstOfSecondSet, int code, bool isOfSecondSet, string path)
    {
        using var app = new App();
        foreach ((int oid, int value) in new[]
        {
            (OptionNumber.FirstIntegratedEpisode, firstOfSecondSet), (OptionNumber.LanguageVersion, 3),
            (OptionNumber.IntegratedLanguageVersion, 4),
        })
            GameOptionInfo.DispatchOption(new OptionInfo { oid = oid, option_value = value.ToString(CultureInfo.InvariantCulture) });
        GlobalFunctions.ContentAddress = "https://files.example";
        Assert.Equal($"https://files.example/{path}", GlobalFunctions.GetEpisodeTextURI(code));
        Assert.StartsWith(
            $"https://files.example/{path.Split('/')[0]}/", GlobalFunctions.GetEpisodeImageURI(code), StringComparison.Ordinal);
        Assert.Equal(isOfSecondSet, GlobalFunctions.NeedIntergratedAssetEpisode(code));
    }
}
