using System.Globalization;
using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Input;

namespace Gildbrook.Desktop.Scripts;

/// <summary>Inputs at the number of a picture, one a line. Places are measured from the upper left corner of a picture of 1920 × 1080.</summary>
public sealed class InputScript
{
    private readonly App _app;
    private readonly Action<string> _saveScreenshot;
    private readonly Queue<(int Frame, string[] Words)> _steps;

    public InputScript(string file, App app, Action<string> saveScreenshot)
    {
        _app = app;
        _saveScreenshot = saveScreenshot;
        _steps = new Queue<(int, string[])>(File.ReadLines(file)
            .Select(static line => line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(static words => words.Length > 0)
            .Select(static words => (int.Parse(words[0], CultureInfo.InvariantCulture), words[1..]))
            .OrderBy(static step => step.Item1));
    }

    public void Play(int frame)
    {
        while (_steps.TryPeek(out (int Frame, string[] Words) step) && step.Frame <= frame)
        {
            _steps.Dequeue();
            Do(step.Words);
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
            case "click":
                Add(PointerAction.Press, Place(words, 1));
                Add(PointerAction.Release, Place(words, 1));
                break;
            case "drag":
                Add(PointerAction.Press, Place(words, 1));
                Add(PointerAction.Move, Place(words, 3));
                Add(PointerAction.Release, Place(words, 3));
                break;
            case "key":
                _app.Keys.Add(Enum.Parse<KeyCommand>(words[1], ignoreCase: true));
                break;
            case "type":
                foreach (char letter in string.Join(' ', words[1..]))
                    _app.Keys.Type(letter);
                break;
            case "screenshot":
                _saveScreenshot(words[1]);
                break;
            default:
                throw new InvalidDataException($"A script can't {words[0]}.");
        }
    }

    private void Add(PointerAction action, Vector2 place) => _app.Pointer.Add(new PointerEvent(action, place));
}
