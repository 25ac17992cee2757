using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>Shows the panels for goals and moves as beside the board: a completed goal and a low number of moves.</summary>
internal sealed class TutorialPanels : Box
{
    private const float Aside = 170;

    /// <summary>Leaves some space below the text.</summary>
    private const float Scale = 0.92f;
    private const int FewMoves = 3;
    private const float BeforeTime = 1;
    private const float AfterTime = 2;

    private readonly GoalView _goal = new(GoalCount.Of(GameState.Instance.collectTargets[0]));
    private readonly MovesPanel _moves;

    public TutorialPanels(int level)
        : base("Panels")
    {
        _moves = new MovesPanel(LocalizationText.Show("Level_Title", level), at: (Aside, 0));
        Add(new GoalsPanel([_goal], at: (-Aside, 0)));
        Add(_moves);
        Add(new Player(this));
        LocalScale = new Vector3(Scale, Scale, 1);
    }

    private void Show(bool isLater)
    {
        GameState level = GameState.Instance;
        _goal.Show(isLater ? 0 : level.collectTargets[0].currentcount);
        _moves.Show(isLater ? FewMoves : level.CurrentMove);
        if (!isLater)
            return;

        _goal.Bump(0.12f, 0.25f);
        _moves.Bump();
    }

    private sealed class Player(TutorialPanels panels) : Component
    {
        protected override void OnStarted() => StartRoutine(Play());

        private IEnumerator<Wait> Play()
        {
            while (true)
            {
                panels.Show(isLater: false);
                yield return Wait.Seconds(BeforeTime);
                panels.Show(isLater: true);
                yield return Wait.Seconds(AfterTime);
            }
        }
    }
}
