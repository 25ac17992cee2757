using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Sound;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Classic.Tests;

/// <summary>
/// Writes down what a player notices around the board: the music, the windows with their buttons and numbers, the small
/// host, the moves and the first goal. A test compares a whole way with the expected lines.
/// </summary>
internal sealed class Journal : Component, IFrameStep
{
    private readonly List<string> _lines = [];
    private PopupBase? _popup;
    private string _host = "";
    private string _moves = "";
    private string _goal = "";

    private Journal(Listener listener)
    {
        listener.MusicStarted += _lines.Add;
        listener.SoundStarted += Sounds.Add;
    }

    /// <summary>All sounds except music.</summary>
    public List<string> Sounds { get; } = [];

    /// <summary>Makes an app like <see cref="SmallLevel.MakeApp"/>, whose journal goes on from scene to scene.</summary>
    public static App MakeApp(out Journal journal)
    {
        var listener = new Listener();
        App app = SmallLevel.MakeApp(speaker: listener);
        app.Scenes.Add(new SceneObject("Journal") { (journal = new Journal(listener)) }).Keep();
        return app;
    }

    /// <summary>Returns the lines since the last call.</summary>
    public string[] Take()
    {
        string[] lines = [.. _lines];
        _lines.Clear();
        return lines;
    }

    /// <summary>Returns the buttons that the player sees, in the order in which they were added.</summary>
    public static string ButtonsIn(IEnumerable<Button> buttons) =>
        string.Join(' ', buttons.Where(static button => button.Object.IsActive).Select(static button => button.Object.Name));

    /// <summary>
    /// Returns the pictures around the board with their places. They are the same after a detour that leaves nothing behind,
    /// such as a window that was closed.
    /// </summary>
    public static string[] Display(App app) =>
    [
        .. app.Scenes.FindAll<Image>().Where(static image => image.IsRunning).Select(image =>
            $"{image.PictureName} {app.CentreOf((Box)image.Object):0}"),
    ];

    /// <summary>Returns the numbers of all pictures on the screen, from back to front.</summary>
    public static int[] Draw(App app)
    {
        var list = new DrawList();
        app.Screen.Draw(list);
        return [.. list.Quads.ToArray().Where(IsOnScreen).Select(static quad => quad.Picture)];
    }

    private static bool IsOnScreen(Quad quad) =>
        quad.Place.Translation is { X: > 0 and < Screen.Width, Y: > 0 and < Screen.Height };

    void IFrameStep.FrameStep(float seconds)
    {
        PopupBase? popup = PopupManager.Instance.GetActivePopup();
        if (popup != _popup && popup is not null)
            _lines.Add(Describe(popup));
        _popup = popup;
        Figure? host = App.Scenes.FindAll<Figure>().FirstOrDefault(static figure => figure.Object.Parent is LevelHost);
        Note(ref _host, host?.Object.Parent switch
        {
            LevelHost place when !host.Object.IsActive || place.At.Y <= -place.Size.Y => "host leaves",
            LevelHost => $"host {host.ClipName}",
            _ => "",
        });
        Label[] labels = [.. App.Scenes.FindAll<Label>()];
        Note(ref _moves, labels.FirstOrDefault(static label => label.Object.Name == "Heart")?.Text ?? "");
        Note(ref _goal, labels.FirstOrDefault(static label => label.Object.Parent is GoalView) is { } goal
            ? goal.Text.Length > 0 ? $"goal {goal.Text}" : "goal met"
            : "");
    }

    private static string Describe(PopupBase popup)
    {
        string name = popup.GetType().Name;
        // The shop's packages have tests of their own.
        if (popup is StorePopup)
            return name;

        IEnumerable<string> numbers = popup.Object.GetAll<Label>()
            .Where(static label => label.Object.IsActive)
            .SelectMany(static label => label.Text.Split(' '))
            .Where(static word => word.Any(char.IsDigit));
        return string.Join(' ', [$"{name}:", ButtonsIn(popup.Object.GetAll<Button>()), .. numbers]);
    }

    private void Note(ref string last, string now)
    {
        if (last == now)
            return;

        last = now;
        if (now.Length > 0)
            _lines.Add(now);
    }

    private sealed class Listener : ISpeaker
    {
        /// <summary>Raised with the name and the volume.</summary>
        public event Action<string>? MusicStarted;

        public event Action<string>? SoundStarted;

        public SoundFacts? Find(string name) => IsMusic(name)
            ? new SoundFacts(name, Length: 2, Category: SoundDesk.Music, Loops: name.StartsWith("BGM_", StringComparison.Ordinal))
            : new SoundFacts(name, Length: 0.5f);

        public int Start(SoundFacts sound, float volume, bool loops)
        {
            if (IsMusic(sound.Name))
                MusicStarted?.Invoke(FormattableString.Invariant($"{sound.Name} {volume}"));
            else
                SoundStarted?.Invoke(sound.Name);
            return 0;
        }

        public void SetVolume(int voice, float volume)
        {
        }

        public void Stop(int voice)
        {
        }

        private static bool IsMusic(string name) =>
            name.StartsWith("BGM_", StringComparison.Ordinal) || name.Contains("jingle", StringComparison.Ordinal);
    }
}
