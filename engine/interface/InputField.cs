using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// One line of text that the player can edit. A click starts the editing. Enter, the back key or a click elsewhere ends
/// it.
/// </summary>
public sealed class InputField : Component, IPointerSurface, IPressable, IFrameStep
{
    private const double BlinkTime = 0.5;

    /// <summary>Min distance between the caret and the ends of the visible part.</summary>
    private const float CaretRoom = 6;

    private readonly Label _label;
    private readonly Label _hint;
    private readonly Label _caret;
    private readonly Box _line;
    private readonly Box _caretBox;
    private readonly Box _window;
    private string _text = "";
    private int _caretPlace;
    private double _blinkStart;

    public InputField(string hint = "", float size = 32, Color? color = null, float margin = 28)
    {
        Color ink = color ?? Color.White;
        _label = new Label("", size, ink) { Align = TextAlign.Left, Weight = FontWeight.Bold };
        _hint = new Label(hint, size, ink.Fade(0.5f)) { Align = TextAlign.Left, Weight = FontWeight.Bold };
        _caret = new Label("|", size, ink) { IsVisible = false };
        _line = new Box("Line", anchor: Anchor.Fill) { _label };
        _caretBox = new Box("Caret") { _caret };
        _line.Add(_caretBox);
        _window = new Box("Window", size: (-2 * margin, 0), anchor: Anchor.Fill)
        {
            new Mask(),
            _line,
            new Box("Hint", anchor: Anchor.Fill) { _hint },
        };
    }

    /// <summary>Raised after each change by the player.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised once when the editing ends.</summary>
    public event Action<string>? Ended;

    /// <summary>Raised after <see cref="Ended"/> when Enter ended the editing.</summary>
    public event Action<string>? Entered;

    public int MaxLength { get; init; } = int.MaxValue;

    /// <summary>Decides which characters may be typed. Null accepts all that the font can show.</summary>
    public Func<char, bool>? Accepts { get; init; }

    /// <summary>Whether the player can type without clicking the field first. Use it only for a window's single field.</summary>
    public bool StartsWhenTyping { get; init; }

    public bool IsInteractable => true;

    public bool TakesPointer => true;

    public bool IsEdited => App.Keys.Owner == this;

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            _caretPlace = Math.Min(_caretPlace, value.Length);
            if (IsAdded)
                ShowText();
        }
    }

    public bool Covers(Vector2 worldPoint) => ((Box)Object).Contains(worldPoint);

    public void OnPressed() => BeginEditing(FindPlace(_line.ToLocal(App.Screen.PointerInWorld).X));

    public void OnReleased(bool isClick)
    {
    }

    public void FrameStep(float seconds)
    {
        if (StartsWhenTyping && App.Keys.Owner is null && (App.Keys.Typed.Length > 0 || App.Keys.Command == KeyCommand.Erase))
            BeginEditing();
        if (!IsEdited)
            return;

        if (App.Pointer.WasPressed && !Covers(App.Screen.PointerInWorld))
        {
            EndEditing();
            return;
        }

        Type(App.Keys.Typed);
        if (App.Keys.TakeCommand() is { } command)
            Obey(command);
        _caret.IsVisible = IsEdited && (int)((App.Clock.RealTime - _blinkStart) / BlinkTime) % 2 == 0;
    }

    /// <summary>Starts the editing without a click, with the caret at the end.</summary>
    public void BeginEditing() => BeginEditing(_text.Length);

    public void EndEditing()
    {
        if (!IsEdited)
            return;

        App.Keys.Owner = null;
        ShowText();
        Ended.Raise(_text, App.Current.Log);
    }

    protected override void OnDisabled() => EndEditing();

    private protected override void OnAdded()
    {
        Object.Add(_window);
        ShowText();
    }

    private void BeginEditing(int caretPlace)
    {
        if (App.Keys.Owner is InputField other && other != this)
            other.EndEditing();
        App.Keys.Owner = this;
        _caretPlace = caretPlace;
        ShowText();
    }

    private void Type(string letters)
    {
        string before = _text;
        foreach (char letter in letters)
        {
            if (_text.Length < MaxLength && CanShow(letter) && Accepts?.Invoke(letter) != false)
                _text = _text.Insert(_caretPlace++, letter.ToString());
        }

        RaiseChanged(before);
    }

    /// <summary>Characters that the font lacks would be shown as question marks, and half of an emoji could be erased.</summary>
    private bool CanShow(char letter) => !char.IsControl(letter) && App.Options.Fonts.Get(_label.Weight).Has(letter);

    private void Obey(KeyCommand command)
    {
        string before = _text;
        switch (command)
        {
            case KeyCommand.Erase when _caretPlace > 0:
                _text = _text.Remove(--_caretPlace, 1);
                break;
            case KeyCommand.Delete when _caretPlace < _text.Length:
                _text = _text.Remove(_caretPlace, 1);
                break;
            case KeyCommand.Left:
                MoveCaret(_caretPlace - 1);
                break;
            case KeyCommand.Right:
                MoveCaret(_caretPlace + 1);
                break;
            case KeyCommand.Home:
                MoveCaret(0);
                break;
            case KeyCommand.End:
                MoveCaret(_text.Length);
                break;
            case KeyCommand.Enter:
                EndEditing();
                Entered.Raise(_text, App.Current.Log);
                break;
            case KeyCommand.Back:
                EndEditing();
                break;
        }

        RaiseChanged(before);
    }

    private void MoveCaret(int place)
    {
        _caretPlace = Math.Clamp(place, 0, _text.Length);
        ShowText();
    }

    private void RaiseChanged(string before)
    {
        if (_text == before)
            return;

        ShowText();
        Changed.Raise(_text, App.Current.Log);
    }

    private int FindPlace(float x)
    {
        int place = 0;
        while (place < _text.Length && (_label.PlaceOf(place).X + _label.PlaceOf(place + 1).X) / 2 < x)
            place++;
        return place;
    }

    /// <summary>Updates the label and scrolls a text longer than the field, so that the caret stays visible.</summary>
    private void ShowText()
    {
        _label.Text = _text;
        _hint.IsVisible = _text.Length == 0 && !IsEdited;
        _caret.IsVisible = IsEdited;
        _blinkStart = App.Clock.RealTime;
        Vector2 caret = _label.PlaceOf(_caretPlace);
        _caretBox.LocalPosition = new Vector3(caret.X, 0, 0);
        Rect view = _window.Rect;
        float shownAt = _line.At.X + caret.X;
        float slide = Math.Max(view.Min.X + CaretRoom - shownAt, 0) + Math.Min(view.Max.X - CaretRoom - shownAt, 0);
        _line.At = new Vector2(IsEdited ? Math.Min(_line.At.X + slide, 0) : 0, 0);
    }
}
