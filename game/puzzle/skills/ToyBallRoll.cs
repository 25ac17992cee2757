namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>
/// A rolling toy ball. It hits each cell on its way. It pushes the first other ball that it meets and turns back. A
/// second ball or the edge stops it.
/// </summary>
public sealed class ToyBallRoll(Board board, BoardCell origin, (int Column, int Row) way) : SteppedSkill(board)
{
    /// <summary>Depth in front of the blocks that it rolls over.</summary>
    private const float Depth = -20;

    /// <summary>Seconds from cell to cell. On diagonals the ball is faster, so that the time is the same.</summary>
    private const float StepTime = GameEngineConfig.BOARDCELL_WIDTH / IngameSettings.MARBLE_MOVE_VELOCITY;

    private PoolItemContainer _ball;

    public override void Destroy() => _ball.Release();

    protected override IEnumerable<float> Run()
    {
        _ball = GameEffectManager.Take(Properties.TOYBALL_BLOCK.skinnamebase, origin.displayX, origin.displayY, depth: Depth);
        PlayRollingAnimation();
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MOVE);
        BoardCell cell = origin;
        var held = new Blast(Board, cell);
        held.Hold(cell);
        bool hasPushed = false;
        while (true)
        {
            if (!hasPushed && FindBallAhead(cell) is { } other)
            {
                other.SetRoll(way);
                way = (-way.Column, -way.Row);
                hasPushed = true;
                PlayRollingAnimation();
            }

            if (Next(cell) is not { isUsing: true } next || FindBallAhead(cell) is not null)
                break;

            _ball.Skin.TweenLocalX(next.displayX, StepTime).Ease(Ease.Linear);
            _ball.Skin.TweenLocalY(next.displayY, StepTime).Ease(Ease.Linear);
            yield return StepTime / 2;

            var entered = new Blast(Board, next);
            entered.Hit(next, static block => block.SetPopByMarble(), iscarpet: false);
            held.Release();
            (cell, held) = (next, entered);
            yield return StepTime / 2;
        }

        GameEffectManager.Instance.Show("TOYBALLPOP", cell.displayX, cell.displayY);
        held.Release();
    }

    private BoardCell? Next(BoardCell cell) => Board.getBoardCellByPos(cell.Col + way.Column, cell.Row + way.Row);

    /// <summary>Returns the ball in the next cell. A ball that is already rolling has no health left.</summary>
    private ToyBallBlock? FindBallAhead(BoardCell cell) => Next(cell)?.block is ToyBallBlock { health: > 0 } ball ? ball : null;

    private void PlayRollingAnimation() =>
        _ball.Figure!.Play(way.Column < 0 || (way.Column == 0 && way.Row > 0) ? "ROLLBACK" : "ROLL", loops: true);
}
