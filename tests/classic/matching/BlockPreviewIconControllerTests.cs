namespace Gildbrook.Classic.Tests.Matching;

public sealed class BlockPreviewIconControllerTests
{
    [Fact]
    public void Blocks_show_the_special_that_their_group_is_large_enough_for()
    {
        using App app = SmallLevel.MakeApp();
        var play = new BoardPlay(app, SmallLevel.Draw("""
            . . 2 . . . . . .
            . . 2 . . . . . .
            1 . 2 . 3 3 . . .
            1 . 2 . 3 3 . 4 .
            1 . 2 . 3 3 . 4 .
            1 . 2 . 3 3 . 4 R0_b5
            1 . 2 . 3 3 . 4 UFO
            """), new SilentScreens());
        BlockPreviewIconController preview = play.Manager.getController<BlockPreviewIconController>();

        preview.Toggle();
        Assert.Equal([("R0_b1", 5), ("T_b2", 7), ("UFO", 10)], CountPreviews());
        Assert.Equal(2, CountGlows());

        preview.Toggle();
        Assert.Empty(CountPreviews());
        Assert.Equal(0, CountGlows());

        (string Picture, int Count)[] CountPreviews() =>
        [
            .. app.Scenes.FindAll<BoardSprite>()
                .Where(static sprite => sprite.Object.Name == "Preview" && sprite.PictureName.Length > 0)
                .GroupBy(static sprite => sprite.PictureName)
                .Select(static group => (group.Key, group.Count()))
                .Order(),
        ];

        int CountGlows() => app.Scenes.FindAll<Classic.Effects.Effector>()
            .Count(static effect => effect is { EffectName: "FX_BlockSPHint", IsReturnedPool: false });
    }
}
