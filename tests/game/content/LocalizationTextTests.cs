using Gildbrook.Game.Content;

namespace Gildbrook.Game.Tests.Content;

public sealed class LocalizationTextTests
{
    [Fact]
    public void A_missing_text_is_an_error_once_and_shows_its_key()
    {
        using var shipped = new ShippedApp();
        Assert.Equal("Close", LocalizationText.Show("Common_Button_Close"));
        Assert.Empty(shipped.Errors);
        Assert.Equal("Common_Button_Okay", LocalizationText.Show("Common_Button_Okay"));
        Assert.Equal("Common_Button_Okay", LocalizationText.Show("Common_Button_Okay"));
        Assert.Equal(["There is no text named Common_Button_Okay."], shipped.Errors);
    }
}
