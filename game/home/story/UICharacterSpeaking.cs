using Gildbrook.Contract.Home;
using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Story;

/// <summary>Who speaks, and what. The other host stays and listens.</summary>
public sealed class UICharacterSpeaking : Box
{
    private const byte RightSide = 2;
    private const float CharacterX = 700;
    private const float CharacterY = 0;
    private const float BalloonX = 120;
    private const float PopSeconds = 0.2f;
    private const float TailSide = 110;

    private static readonly Color _listening = new(0.76f, 0.7f, 0.74f);

    private readonly Speaker _left = new(-CharacterX);
    private readonly Speaker _right = new(CharacterX);
    private readonly Image _messageBG = new("dialogue_balloon") { TakesPointer = false };
    private readonly Label _messageText = new("", 36, Theme.Ink) { Weight = FontWeight.Bold, Wraps = true, Align = TextAlign.Left, SmallestSize = Theme.SmallestSize };
    private readonly Label _speakerName = new("", 42, outline: Theme.OnTeal) { SmallestSize = Theme.SmallestSize };
    private readonly Box _balloon = new("Balloon", at: (0, -200), size: (1060, 300), isShown: false);
    private readonly Box _text;
    private readonly Box _name;
    private Sequence? _inSequence;

    public UICharacterSpeaking()
        : base("Speaking", anchor: Anchor.Fill)
    {
        _text = new Box("Text", size: (850, 190)) { _messageText };
        _name = new Box("Name", size: (360, 100), anchor: Anchor.Top) { new Image("dialogue_name") { TakesPointer = false }, new Box("Text", at: (0, 2), size: (280, 60)) { _speakerName } };
        _balloon.Add(_messageBG);
        _balloon.Add(_text);
        _balloon.Add(_name);
        Add(_left);
        Add(_right);
        Add(_balloon);
    }

    /// <param name="onShown">The line stands there whole.</param>
    public void SetInfo(CutsceneScript line, Action onShown)
    {
        bool isRight = line.pos == RightSide;
        (Speaker speaker, Speaker listener) = isRight ? (_right, _left) : (_left, _right);
        _speakerName.Text = TranslateCharacterName(line.characterName);
        _messageText.Text = TranslateCharacterName(LocalizationText.Show(line.textKey));
        _messageBG.IsMirrored = !isRight;
        float side = isRight ? 1 : -1;
        _balloon.At = new Vector2(-side * BalloonX, _balloon.At.Y);
        _text.At = new Vector2(-side * (TailSide / 2 - 10), -16);
        _name.At = new Vector2(side * 190, -20);

        speaker.Speak($"character_{line.characterType}");
        listener.Listen(_listening);
        _balloon.Show();
        _balloon.StopTweens();
        _balloon.LocalScale = new Vector3(0.7f, 0.4f, 1);
        _inSequence?.Stop();
        _inSequence = new Sequence(_balloon).Append(_balloon.TweenScale(1, PopSeconds).Ease(Ease.OutBack)).AppendPause(PopSeconds).OnEnd(onShown);
    }

    public void Close()
    {
        _inSequence?.Stop();
        _balloon.StopTweens();
        _balloon.TweenScale(0, PopSeconds).Ease(Ease.InQuad).OnEnd(_balloon.Hide);
        _left.Leave();
        _right.Leave();
    }

    /// <summary>Rooms are written with the names that the hosts had at first; each language may call them otherwise now.</summary>
    private static string TranslateCharacterName(string text)
    {
        foreach (string host in (ReadOnlySpan<string>)["character_m_key", "character_f_key"])
        {
            if (LocalizationText.Show($"{host}_old") is { Length: > 0 } old)
                text = text.Replace(old, LocalizationText.Show(host), StringComparison.Ordinal);
        }

        return text;
    }

    /// <summary>A host at one side, in front of the bars. The picture ends where the screen does.</summary>
    private sealed class Speaker : Box
    {
        private const float Away = 700;

        private readonly Image _characterImage = new() { TakesPointer = false };
        private readonly Box _figure;
        private readonly float _restX;

        public Speaker(float x)
            : base("Speaker", at: (x, CharacterY), isShown: false)
        {
            _restX = x;
            _figure = new Box("Figure", at: (0, -540), size: (660, 990), pivot: (0.5f, 0)) { _characterImage };
            Add(_figure);
        }

        public void Speak(string picture)
        {
            _characterImage.PictureName = picture;
            _characterImage.Tint = Color.White;
            if (!IsShown)
                Enter();
            _figure.StopTweens();
            _figure.LocalScale = new Vector3(1.03f, 0.95f, 1);
            _figure.TweenScale(1, 0.5f).Ease(Ease.OutElastic);
        }

        public void Listen(Color tint)
        {
            _characterImage.Tint = tint;
            _figure.StopTweens();
            _figure.TweenScale(0.94f, 0.2f);
        }

        public void Leave()
        {
            this.StopTweens();
            this.TweenAt(new Vector2(_restX + (MathF.Sign(_restX) * Away), At.Y), 0.5f).Ease(Ease.InQuad).OnEnd(Hide);
        }

        private void Enter()
        {
            Show();
            this.StopTweens();
            At = new Vector2(_restX + (MathF.Sign(_restX) * Away), At.Y);
            this.TweenAt(new Vector2(_restX, At.Y), 0.35f).Ease(Ease.OutBack);
        }
    }
}
