using Gildbrook.Contract.Classic;

namespace Gildbrook.Contract.Tests.Classic;

internal static class ClassicLevels
{
    private const string Rates = "b1_25/b2_25/b3_25/b4_25";

    /// <summary>A level with five by five cells in the middle, wood at the bottom and acrylic on the left.</summary>
    public static LevelData MakeSmall() => new()
    {
        gid = 1,
        move = 15,
        block_cover_data = "3_2_oac2",
        block_data = "0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/br/br/br/br/br/0/0/0/0/br/br/br/br/br/0/0/0/0/ot2/br/br/br/br/0/0/0/0/"
            + "br/br/br/br/br/0/0/0/0/br/br/br/br/br/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0",
        general_generator = "2_4/3_4/4_4/5_4/6_4",
        drop_rate = $"||{Rates}|{Rates}|{Rates}|{Rates}|{Rates}",
        drop_block_data = "__b1/b2",
        goal_data = "b1_10/ot_1",
    };
}
