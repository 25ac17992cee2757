using Gildbrook.Desktop.Scripts;
using Gildbrook.Engine;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Desktop.Tests;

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
        var script = new InputScript(_file, _app, static _ => { }, static _ => { });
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
}
