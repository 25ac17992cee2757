using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Framework;

public sealed class SceneControllerTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<string> _entered = [];

    public SceneControllerTests()
    {
        foreach (EnumSceneNames scene in Enum.GetValues<EnumSceneNames>())
            _app.Scenes.Register($"{scene}", () => _entered.Add($"{scene}"));
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void The_first_of_two_requests_wins_and_the_current_scene_is_not_loaded_again()
    {
        SceneController.SwitchScene(EnumSceneNames._1_Login);
        Assert.False(SceneController.IsSwitching);

        AddController();
        SceneController.SwitchScene(EnumSceneNames._1_Login);
        SceneController.SwitchScene(EnumSceneNames._2_Lobby);
        Assert.True(SceneController.IsSwitching);
        _app.Tick(20);
        SceneController.SwitchScene(EnumSceneNames._1_Login);
        _app.Tick(20);
        Assert.Equal(["_1_Login"], _entered);
        Assert.Equal((EnumSceneNames._1_Login, false), (SceneController.ThisSceneName, SceneController.IsSwitching));
    }

    [Fact]
    public void A_reload_waits_for_the_running_switch()
    {
        AddController();
        SceneController.SwitchScene(EnumSceneNames._1_Login);
        SceneController.ReloadScene(EnumSceneNames._1_Login);
        _app.Tick(20);
        SceneController.ReloadScene(EnumSceneNames._1_Login);
        _app.Tick(20);
        Assert.Equal(["_1_Login", "_1_Login", "_1_Login"], _entered);
        Assert.False(SceneController.IsSwitching);
    }

    [Fact]
    public void Scenes_go_on_changing_after_a_listener_has_failed()
    {
        AddController();
        SceneController.Switched += static () => throw new InvalidOperationException("disk");
        SceneController.SwitchScene(EnumSceneNames._1_Login);
        _app.Tick(20);
        SceneController.SwitchScene(EnumSceneNames._2_Lobby);
        _app.Tick(20);
        Assert.Equal(["_1_Login", "_2_Lobby"], _entered);
    }

    private void AddController() =>
        _app.Scenes.Add(new SceneObject("DoNotDestroyObjects_Init") { new DoNotDestroyObjects(), new SceneController() });
}
