namespace Gildbrook.Game.Puzzle.Objects.Tiles;

/// <summary>A passage that blocks fall through, drawn over them and shaped by the pipes beside it.</summary>
public sealed class PipeTile() : TileBase(E_Tiletype.PIPE, Properties.PIPE_TILE, BoardLayer.OuterEffects)
{
    /// <summary>Chooses the picture. Called when the directions of all cells are known.</summary>
    public void SetJoint()
    {
        BoardCell cell = boardcell!;
        Skin?.LocalRotation = cell.dropDirection.Turn();
        bool hasAbove = IsSamePipe(cell.Step(cell.dropDirection, -1));
        bool hasBelow = IsSamePipe(cell.Step(cell.dropDirection, 1));
        PlayIdle((hasAbove, hasBelow) switch
        {
            (true, true) => "PIPE_JOINT",
            (true, false) => "PIPE_DOWN",
            (false, true) => "PIPE_UP",
            _ => "PIPE_1",
        }, isStatic: true);
    }

    private bool IsSamePipe(BoardCell? other) => other is { tile: PipeTile } && other.dropDirection == boardcell!.dropDirection;
}
