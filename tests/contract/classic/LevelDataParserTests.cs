using Gildbrook.Contract.Classic;
using Gildbrook.Contract.Levels;

namespace Gildbrook.Contract.Tests.Classic;

public sealed class LevelDataParserTests
{
    [Fact]
    public void Drop_rates_are_summed_with_and_without_repeats()
    {
        LevelTables tables = LevelDataParser.Parse(new LevelData { drop_rate = "b1_50/b2_50|b1_50/b3/b3_/oto_1_30" });

        Assert.Equal(new BlockCodeAndCount("oto_1", 30), tables.dicDropRate[1][1]);
        Assert.Equal(2, tables.dicDropRate[1].Count);
        Assert.Equal((3, 150), (tables.allGeneralBlockCodeAndCount.Count, tables.dropGeneralBlockTotalPercent));
        Assert.Equal((3, 180), (tables.allDropBlockCodeAndCount.Count, tables.dropBlockTotalPercent));
    }

    [Fact]
    public void First_drops_keep_their_columns()
    {
        LevelTables tables = LevelDataParser.Parse(new LevelData { drop_block_data = "b1/br/b2__b3_br" });

        Assert.Equal([0, 2], tables.dicDefaultDropBlocks.Keys);
        Assert.Equal(["b1", "b2"], tables.dicDefaultDropBlocks[0]);
    }

    [Theory]
    [InlineData("b1_10//b2_5", "b1 10")]
    [InlineData("tsf2_12/B_b2_4", "tsf2g 12, B_b2 4")]
    [InlineData("b1_10/b1_7/ot", "b1 7")]
    [InlineData("duck_3", "brf 3")]
    public void Goals_are_read_up_to_the_first_empty_one(string text, string goals)
    {
        var table = new BlockCodeTable(new Dictionary<string, string> { ["duck"] = "brf" });

        LevelTables tables = LevelDataParser.Parse(new LevelData { goal_data = text }, table);

        Assert.Equal(goals, string.Join(", ", tables.goalBlocks.Select(static goal => $"{goal.Key} {goal.Value}")));
    }

    [Fact]
    public void A_count_that_is_no_number_stops_the_level() =>
        Assert.Throws<LevelFormatException>(static () => LevelDataParser.Parse(new LevelData { goal_data = "b1_many" }));
}
