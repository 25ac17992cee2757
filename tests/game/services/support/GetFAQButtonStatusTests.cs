using Gildbrook.Content;
using Gildbrook.Game.Services.Support;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Server.Content;

namespace Gildbrook.Game.Tests.Services.Support;

public sealed class GetFAQButtonStatusTests
{
    [Theory]
    [InlineData("AT,DE", Enum_FAQButtontate.Show_Email)]
    [InlineData("AT", Enum_FAQButtontate.Hide)]
    public void A_countrys_help_is_offered_on_the_first_run_too(string countries, Enum_FAQButtontate expected)
    {
        var served = new ServedFolder(ContentFolder.ServedPath, static _ => { });
        served.Content.Tables.commonService.help.data.target_country_code = countries;
        using var game = new ServedGame(served);
        game.AlterAnswer = static (path, answer) => path == "json/" ? """{"status":"success","countryCode":"de"}"""u8.ToArray() : answer;
        GetFAQButtonStatus.TryGetState();
        game.Run(1);
        Assert.Equal(Enum_FAQButtontate.Hide, GetFAQButtonStatus.FAQButtonState);

        GetCountryCode.TryGetCountryCode();
        game.Run(1);
        Assert.Equal(expected, GetFAQButtonStatus.FAQButtonState);
    }
}
