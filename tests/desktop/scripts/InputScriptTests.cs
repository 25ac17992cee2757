using Gildbrook.Desktop.Scripts;
using Gildbrook.Engine;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Desktop.Tests.Scripts;

public sealed class InputScriptTests : IDisposable
{
    private readonly string _file = Path.GetTempFileName();
    private readonly App _app = new();

    public void Dispose()
    {
        _app.Dispose();
        File.Delete(_file);
    }

    [Fact]
    public void A_script_waits_for_a_button_and_clicks_its_middle()
    {
        File.WriteAllText(_file, "1 await Late\n2 click Late\n");
        var script = new InputScript(new ScriptLines(File.ReadLines(_file)), _app, static _ => { }, static _ => { });
        int clicks = 0;
        for (int frame = 1; frame <= 30; frame++)
        {
            if (frame == 10)
                _app.Scenes.Add(new Canvas { new Box("Late", at: (400, -300), size: (100, 60)) { new Button(() => clicks++) } });
            script.Play(frame);
            _app.Advance(1 / 60.0);
        }

        Assert.Equal(1, clicks);
        Assert.Null(script.NextStep);
    }

    [Fact]
    public void Lines_typed_by_a_player_run_at_once_and_invalid_ones_do_not_end_the_script()
    {
        var clicks = new List<int>();
        int frame = 0;
        _app.Scenes.Add(new Canvas { new Box("Here", at: (400, -300), size: (100, 60)) { new Button(() => clicks.Add(frame)) } });
        var script = new InputScript(
            new ScriptLines(new StringReader("click Here\nclick There\nsing\n20 click Here\n"), waits: true),
            _app,
            static _ => { },
            static _ => { });
        for (; frame <= 20; frame++)
        {
            script.Play(frame);
            _app.Advance(1 / 25.0);
        }

        Assert.Equal([0, 20], clicks);
    }

    [Fact]
    public void A_script_does_not_wait_for_a_level_below_an_open_popup()
    {
        _app.Scenes.Add(new SceneObject("Engine") { new GameEngine(new NoLevelScreens()) });
        _app.Scenes.Add(PopupCanvas.Make());
        PopupManager.Instance.ShowPopup(static () => PopUpOptionIngame.Build(static () => { }));
        File.WriteAllText(_file, "1 solve\n");
        var script = new InputScript(new ScriptLines(File.ReadLines(_file)), _app, static _ => { }, static _ => { });

        var exception = Assert.Throws<InvalidDataException>(() =>
        {
            for (int frame = 1; frame <= 1000; frame++)
                script.Play(frame);
        });

        Assert.Contains("PopUpOptionIngame", exception.Message, StringComparison.Ordinal);
    }
}
