namespace Gildbrook.Classic.Board;

/// <summary>The parts that every classic level is made of, with or without a screen around it.</summary>
public static class LevelScene
{
    /// <summary>Falling blocks gain speed with each step, so its length is a rule.</summary>
    private const double StepLength = 0.0167;

    /// <summary>Adds them to the current scene. <see cref="GameManager.levelStart"/> then starts the level.</summary>
    public static GameManager Add(IBoardScreens screens, Vector2 boardCentre)
    {
        App.Current.Clock.TickLength = StepLength;
        SceneStage scenes = App.Current.Scenes;
        scenes.Add(new SceneObject("IngameDataStorage") { new IngameDataStorage() });
        scenes.Add(BlockBoard.Build(boardCentre));
        var manager = new GameManager { Screens = screens };
        scenes.Add(new SceneObject("GameManager")
        {
            new BlockPlaceController(),
            new InputController(),
            new MatchingController(),
            new SpecialBlockSpawner(),
            new MixBlockSpawner(),
            new SpecialBlockTrigger(),
            new DropController(),
            new ComboChecker(),
            new ShuffleChecker(),
            new LevelResultChecker(),
            new TurnCompleteController(),
            new HintController(),
            new HardItemManager(),
            new StartItemController(),
            new BlockPreviewIconController(),
            manager,
        });
        return manager;
    }
}
