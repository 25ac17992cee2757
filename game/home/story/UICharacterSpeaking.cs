using Gildbrook.Contract.Home;
using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Home.Story;

/// <summary>Shows a line with its speaker. The other host stays visible.</summary>
public sealed class UICharacterSpeaking : Box
{
    private const byte RightSide = 2;
    private const float CharacterX = 686;
    private const float PopSeconds = 0.2f;

    /// <summary>Width of the balloon's tail, beside the area for the text.</summary>
    private const float TailWidth = 44;

    /// <summary>Height in the room below which a thing is hard to show above the balloon.</summary>
    private const float LowThings = -150;

    /// <summary>Half the distance between the hosts.</summary>
    private const float FreeWidth = 390;

    /// <summary>Position of the balloon at the bottom when the left host speaks.</summary>
    private static readonly Vector2 _low = new(120, -200);

    /// <summary>Position of the balloon at the top, beside the listener's face.</summary>
    private static readonly Vector2 _high = new(30, 200);

    private static readonly Color _listening = new(0.76f, 0.7f, 0.74f);

    private readonly SpeakingHost _left = new(-CharacterX);
    private readonly SpeakingHost _right = new(CharacterX);
    private readonly Image _messageBG = new("dialogue_balloon") { TakesPointer = false };
    private readonly Label _messageText = new("", 46, Theme.Ink)
    {
        Weight = FontWeight.Bold,
        Wraps = true,
        SmallestSize = Theme.SmallestSize,
    };
    private readonly Label _speakerName = new("", 42, outline: Theme.OnTeal) { SmallestSize = Theme.SmallestSize };
    private readonly Box _balloon = new("Balloon", size: (1060, 300), isShown: false);
    private readonly Box _text;
    private readonly Box _name;
    private Sequence? _inSequence;

    public UICharacterSpeaking()
        : base("Speaking", anchor: Anchor.Fill)
    {
        _text = new Box("Text", size: (900, 196)) { _messageText };
        _name = new Box("Name", size: (360, 100), anchor: Anchor.Top)
        {
            new Image("dialogue_name") { TakesPointer = false }, new Box("Text", at: (0, 2), size: (280, 60)) { _speakerName },
        };
        _balloon.Add(_messageBG);
        _balloon.Add(_text);
        _balloon.Add(_name);
        Add(_left);
        Add(_right);
        Add(_balloon);
    }

    /// <summary>The part of the screen that the hosts and the balloon leave free, relative to its middle.</summary>
    public Rect FreeView => _balloon.At.Y > 0
        ? new Rect(new Vector2(-FreeWidth, -330), new Vector2(FreeWidth, 0))
        : new Rect(new Vector2(-FreeWidth, 20), new Vector2(FreeWidth, 320));

    /// <param name="onShown">Called when the whole line is visible.</param>
    public void SetInfo(CutsceneScript line, Action onShown)
    {
        bool isRight = line.pos == RightSide;
        (SpeakingHost speaker, SpeakingHost listener) = isRight ? (_right, _left) : (_left, _right);
        _speakerName.Text = TranslateCharacterName(line.characterName);
        _messageText.Text = TranslateCharacterName(LocalizationText.Show(line.textKey));
        _messageBG.IsMirrored = !isRight;
        float side = isRight ? 1 : -1;
        _balloon.At = (line.Things.Any(static thing => thing.Y < LowThings) ? _high : _low) * new Vector2(-side, 1);
        _text.At = new Vector2(-side * TailWidth / 2, -16);
        _name.At = new Vector2(side * 190, -20);

        speaker.Speak($"character_{line.characterType}");
        listener.Listen(_listening);
        _balloon.Show();
        _balloon.StopTweens();
        _balloon.LocalScale = new Vector3(0.7f, 0.4f, 1);
        _inSequence?.Stop();
        _inSequence = new Sequence(_balloon).Append(_balloon.TweenScale(1, PopSeconds).Ease(Ease.OutBack))
            .AppendPause(PopSeconds)
            .OnEnd(onShown);
    }

    public void Close()
    {
        _inSequence?.Stop();
        _balloon.StopTweens();
        _balloon.TweenScale(0, PopSeconds).Ease(Ease.InQuad).OnEnd(_balloon.Hide);
        _left.Leave();
        _right.Leave();
    }

    /// <summary>Replaces the hosts' original names, with which rooms are written, by those of the current language.</summary>
    private static string TranslateCharacterName(string text)
    {
        foreach (string host in (ReadOnlySpan<string>)["character_m_key", "character_f_key"])
        {
            if (LocalizationText.Show($"{host}_old") is { Length: > 0 } old)
                text = text.Replace(old, LocalizationText.Show(host), StringComparison.Ordinal);
        }

        return text;
    }
}
