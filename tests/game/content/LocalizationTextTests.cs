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

    /// <summary>New texts may come before their translation.</summary>
    [Theory]
    [InlineData("en", "Rug, Chair, 1,234.5")]
    [InlineData("de", "Teppich, Chair, 1.234,5")]
    public void Texts_and_numbers_are_in_the_players_language_where_there_is_a_translation(string language, string shown)
    {
        using var shipped = new ShippedApp(language);
        RoomBook.ReadTexts(code: 0, "Term,English,German\nA,Rug,Teppich\nB,Chair,\n");
        string number = 1234.5.ToString("N1", LocalizationText.Numbers);
        Assert.Equal(shown, $"{LocalizationText.Show("A")}, {LocalizationText.Show("B")}, {number}");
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
