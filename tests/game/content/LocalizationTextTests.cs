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

    [Fact]
    public void A_damaged_table_changes_no_text()
    {
        string[] tables =
        [
            "",
            "Key,German\nCommon_Day,X\n",
            "Key,English,English\nCommon_Day,X,X\n",
            "Key,English\nCommon_Day,X\nCommon_Day\n",
            "Key,English\nCommon_Day,X\nCommon_Day,\"" + new string('X', 1 << 24),
        ];
        using var shipped = new ShippedApp();
        foreach (string table in tables)
            RoomBook.ReadTexts(code: 0, table);
        Assert.Equal("D", LocalizationText.Show("Common_Day"));
        Assert.Equal(tables.Length, shipped.Errors.Count);
    }
}
