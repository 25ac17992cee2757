using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>
/// Shows a scene that was laid out for a tall screen, fitted to this screen in each available way. A frame marks the
/// layout's edge.
/// </summary>
internal sealed class CameraShow : Component
{
    private const int DesignWidth = 1080;
    private const int DesignHeight = 1440;

    private readonly Canvas _canvas;
    private readonly Label _name = new("", 44, outline: Theme.OnDark);
    private SceneObject? _camera;

    private CameraShow(Canvas canvas) => _canvas = canvas;

    public static void Build()
    {
        App app = App.Current;
        app.Screen.View = View.Pixels with { Centre = Vector2.Zero };
        app.Scenes.Add(new SceneObject("World")
        {
            new SceneObject("Frame") { new Sprite(Picture.White) { Size = new Vector2(DesignWidth, DesignHeight), Tint = Theme.Ink } },
            new SceneObject("Layout")
            {
                new Sprite("character_rosalind_happy") { Size = new Vector2(DesignWidth - 20, DesignHeight - 20) },
            },
        });
        var canvas = new Canvas();
        var show = new CameraShow(canvas);
        canvas.Add(new Box("Name", at: (0, -50), size: (1200, 70), Anchor.Top) { show._name });
        var buttons = new Box("Policies", at: (210, 0), size: (380, 900), Anchor.Left) { new Column { Gap = 6 } };
        foreach (ScalePolicy policy in Enum.GetValues<ScalePolicy>())
            buttons.Add(new PlateButton($"{policy}", Plate.Primary, $"{policy}", () => show.Fit(policy), width: 380));
        canvas.Add(buttons);
        canvas.Add(show);
        app.Scenes.Add(canvas);
    }

    protected override void OnStarted() => Fit(ScalePolicy.EXACT_FIT);

    private void Fit(ScalePolicy policy)
    {
        _camera?.Destroy();
        App.Screen.View = View.Pixels with { Centre = Vector2.Zero };
        _camera = new SceneObject("Camera") { new MultiScaleCamera(DesignWidth, DesignHeight, pixelsToUnits: 1, policy) };
        App.Scenes.Add(_camera);
        _name.Text = $"{policy}";
        StartRoutine(FitCanvas());
    }

    /// <summary>Waits for the next frame, because a camera works only from its first frame on.</summary>
    private IEnumerator<Wait> FitCanvas()
    {
        yield return Wait.Frame;
        _canvas.FitView();
    }
}
