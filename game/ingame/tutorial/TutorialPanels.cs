namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>The panels for goals and moves, as they stand beside the board: one is met, the other runs low.</summary>
internal sealed class TutorialPanels : Box
{
    private const float PanelSize = 300;
    private const float Gap = 50;
    private const float BeforeTime = 1;
    private const float AfterTime = 2;

    private readonly Image _goal = new("tuto_goal");
    private readonly Image _moves = new("tuto_moves");

    public TutorialPanels()
        : base("Panels")
    {
        Add(new Box("Goal", at: (-(PanelSize + Gap) / 2, 0), size: (PanelSize, PanelSize)) { _goal });
        Add(new Box("Moves", at: ((PanelSize + Gap) / 2, 0), size: (PanelSize, PanelSize)) { _moves });
        Add(new Player(this));
    }

    private void Show(bool isLater)
    {
        _goal.PictureName = isLater ? "tuto_goal_done" : "tuto_goal";
        _moves.PictureName = isLater ? "tuto_moves_few" : "tuto_moves";
        if (!isLater)
            return;

        ((Box)_goal.Object).Bump(0.12f, 0.25f);
        ((Box)_moves.Object).Bump(0.12f, 0.25f);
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
