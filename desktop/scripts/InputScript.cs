using System.Globalization;
using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Desktop.Scripts;

/// <summary>
/// Plays inputs from a script, one per line. Coordinates count from the upper left corner of a frame of 1920 × 1080.
/// </summary>
public sealed class InputScript
{
    private const int RestFrames = 6;

    private readonly App _app;
    private readonly Action<string> _saveScreenshot;
    private readonly Action<TimeSpan> _passTime;
    private readonly ScriptLines _lines;
    private readonly LevelSolver _solver;

    private Vector2? _lastPlace;
    private int _restFrames;

    /// <summary>Number of frames by which all later steps are delayed.</summary>
    private int _waited;

    /// <param name="passTime">Moves the calendar of game and server.</param>
    public InputScript(ScriptLines lines, App app, Action<string> saveScreenshot, Action<TimeSpan> passTime)
    {
        _app = app;
        _saveScreenshot = saveScreenshot;
        _passTime = passTime;
        _lines = lines;
        _solver = new LevelSolver(app);
    }

    /// <summary>Description of the next step, or null at the end.</summary>
    public string? NextStep => _lines.DescribeNext();

    public void Play(int frame)
    {
        while (!_app.IsQuitting && _lines.TryPeek(frame - _waited, out string[] words))
        {
            try
            {
                if ((words is ["await", var name] && !HasComeToRest(FindButton(name))) || (words[0] == "solve" && _solver.Play()))
                {
                    _waited++;
                    return;
                }

                Do(words);
            }
            catch (Exception exception) when (
                _lines.IsWritten
                && exception is InvalidDataException or FormatException or ArgumentException or IndexOutOfRangeException)
            {
                Console.Error.WriteLine($"{string.Join(' ', words)}: {exception.Message}");
            }

            _lines.Dequeue();
        }
    }

    private static Vector2 Place(string[] words, int first) => new(
        float.Parse(words[first], CultureInfo.InvariantCulture),
        Screen.Height - float.Parse(words[first + 1], CultureInfo.InvariantCulture));

    private void Do(string[] words)
    {
        switch (words[0])
        {
            case "move":
                Add(PointerAction.Move, Place(words, 1));
                break;
            case "press":
                Add(PointerAction.Press, Place(words, 1));
                break;
            case "release":
                Add(PointerAction.Release, Place(words, 1));
                break;
            case "click" when words.Length == 2:
                Click(FindButton(words[1]) ?? throw new InvalidDataException($"There is no button {words[1]} to click."));
                break;
            case "click":
                Click(Place(words, 1));
                break;
            case "await" or "solve":
                break;
            case "drag":
                Add(PointerAction.Press, Place(words, 1));
                Add(PointerAction.Move, Place(words, 3));
                Add(PointerAction.Release, Place(words, 3));
                break;
            case "scroll":
                Add(PointerAction.Scroll, new Vector2(0, float.Parse(words[1], CultureInfo.InvariantCulture)));
                break;
            case "key":
                _app.Keys.Add(Enum.Parse<KeyCommand>(words[1], ignoreCase: true));
                break;
            case "type":
                foreach (char letter in string.Join(' ', words[1..]))
                    _app.Keys.Type(letter);
                break;
            case "leave" or "return":
                _app.SetFocus(words[0] == "return");
                break;
            case "buttons":
                Console.WriteLine(string.Join(' ', FindButtons().Select(static button => button.Object.Name).Distinct()));
                break;
            case "later":
                _passTime(TimeSpan.FromHours(double.Parse(words[1], CultureInfo.InvariantCulture)));
                break;
            case "quit":
                _app.Quit();
                break;
            case "screenshot":
                _saveScreenshot(words[1]);
                break;
            default:
                throw new InvalidDataException($"A script can't {words[0]}.");
        }
    }

    /// <summary>
    /// Returns true when a button has stopped moving. A click on one that slides in would miss it. Call it once per frame, since
    /// each call counts as one.
    /// </summary>
    private bool HasComeToRest(Vector2? place)
    {
        _restFrames = place is not null && place == _lastPlace ? _restFrames + 1 : 0;
        _lastPlace = place;
        return _restFrames >= RestFrames;
    }

    /// <summary>Returns the middle of the topmost button with this name that can be pressed.</summary>
    private Vector2? FindButton(string name)
    {
        Button? found = FindButtons().LastOrDefault(button => button.Object.Name == name);
        if (found is null)
            return null;

        return _app.Screen.View.WorldToScreen(new Vector2(found.Object.Position.X, found.Object.Position.Y));
    }

    private IEnumerable<Button> FindButtons() =>
        _app.Scenes.FindAll<Button>().Where(static button =>
            button is { Enabled: true, IsInteractable: true, Object.IsActive: true }
            && button.Object.GetAbove<Fade>() is null or { Alpha: > 0, TakesPointer: true });

    private void Click(Vector2 place)
    {
        Add(PointerAction.Press, place);
        Add(PointerAction.Release, place);
    }

    private void Add(PointerAction action, Vector2 place) => _app.Pointer.Add(new PointerEvent(action, place));
}
