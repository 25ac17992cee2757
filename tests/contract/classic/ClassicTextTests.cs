using Gildbrook.Contract.Classic;
using Gildbrook.Contract.Classic.Text;

namespace Gildbrook.Contract.Tests.Classic;

public sealed class ClassicTextTests
{
    private const string Legend = """
        cells
        .     0
        o     br
        r     b1
        W1-5  ot*
        TT    oto
        A1-2  br:oac*
        ||    none:tpi
        floor
        1-3   th*
        goals
        red   b1
        blue  b6
        wood  ot
        sofas tsf2
        """;

    private const string Attic = """
        # Attic: a sofa under the ice
        mode furniture
        moves 20
        difficulty hard
        colours red blue 5
        goals all wood, 2 red boomerangs, all sofas
        first 1 r o
        B = A2 r

        board
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . o  B  . . . . . .
        . W3 || . . . . . .
        . TT r  . . . . . .

        floor
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        . 2a .a . . . . . .
        . .  .  . . . . . .
        . .  .  . . . . . .
        """;

    [Fact]
    public void A_level_compiles_to_the_strings_of_its_record()
    {
        LevelData record = ClassicCompiler.Compile(Read(Attic))!;

        Assert.Equal((7, 2, 20, 0, true), (record.gid, record.game_mode, record.move, record.difficulty, record.isHardLevel));
        Assert.Equal("2_1_tpi/1_2_tsf2x21", record.tile);
        Assert.Equal("1_2_th2", record.tile_cover_data);
        Assert.Equal("2_2_oac2", record.block_cover_data);
        Assert.Equal(["oto", "ot3", "br", "0"], record.block_data.Split('/')[9..13]);
        Assert.Equal(["b1", "", "b1", "0"], record.block_data.Split('/')[18..22]);
        Assert.Equal("1_2/2_2", record.general_generator);
        Assert.Equal("|b1_10/b6_5|b1_10/b6_5||||||", record.drop_rate);
        Assert.Equal("_b1/br_______", record.drop_block_data);
        Assert.Equal("ot_1/B_b1_2/tsf2_1", record.goal_data);
    }

    [Theory]
    [InlineData("mode furniture", "mode sofas", "007.level:2: 'mode' is one of collect, flamingos, furniture, paint")]
    [InlineData("W3 ||", "W7 ||", "007.level:18: column 2, row 8: unknown sign 'W7'")]
    [InlineData("W3 ||", "W3", "007.level:10: 'board' needs 9 rows of 9 signs")]
    [InlineData("2a .a .", "2a . .a", "007.level:28: column 2, row 7: furniture a is neither square nor twice as wide as high")]
    [InlineData("all wood", "any wood", "007.level:6: 'any wood' is not like '12 red', 'all wood' or '2 red boomerangs'")]
    [InlineData("red blue", "red wood", "007.level:5: unknown colour 'wood'")]
    [InlineData("first 1 r", "first 1 A2", "007.level:7: 'first' needs blocks without a cover, not 'A2'")]
    [InlineData("first 1", "first 9", "007.level:7: unknown or repeated word 'first'")]
    public void A_fault_names_its_line_and_reason(string right, string wrong, string expected)
    {
        ClassicSource source = Read(Attic.Replace(right, wrong));
        Assert.Null(ClassicCompiler.Compile(source));
        Assert.Equal(expected, source.Faults[0].ToString());
    }

    private static ClassicSource Read(string text) => new("007.level", text, ClassicLegend.Read(Legend));
}
