namespace Gildbrook.Game.Ingame.Win;

/// <summary>Describes the live board for <see cref="WinMoment"/>.</summary>
internal static class WonLevel
{
    /// <summary>Enough to be above the frame, whose layer is 1000 nearer than the pieces.</summary>
    private const float Lift = 1500;

    public static WonBoard Describe(Board board)
    {
        var ground = new SceneObject("Win light");
        var front = new SceneObject("Win frame");
        GameBoardDisplayManager.Instance.Add(ground, BoardLayer.InnerEffects);
        GameBoardDisplayManager.Instance.Add(front, BoardLayer.OuterEffects);
        IEnumerable<SceneObject?> pieces = GameBoardManager.Instance.Blocks.SelectMany(
            static block => (SceneObject?[])[block.Skin, block.layered?.Skin]);
        return new WonBoard(
            ground,
            front,
            GameEngineConfig.BOARDCELL_WIDTH,
            [.. board.Cells.Where(BoardOutline.IsInside).Select(static cell => (cell.Col, cell.Row))],
            board.Cells[0].DisplayPosition,
            [.. pieces.OfType<SceneObject>()])
        { Lift = Lift };
    }
}
