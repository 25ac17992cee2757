using Gildbrook.Game.Content;

namespace Gildbrook.Classic.Tutorials;

/// <summary>Rosalind with a balloon that holds her words.</summary>
internal sealed class TutorialHost : Box
{
    private const float EnterSeconds = 0.3f;
    private const float Below = -960;

    /// <summary>Her place, from the middle of the screen.</summary>
    private static readonly Vector2 _place = new(-700, -130);

    private readonly Label _text = Theme.Body("");
    private readonly Box _balloon;
    private readonly Box _rosalind = new("Rosalind", at: (_place.X, Below), size: (560, 840))
    {
        new Image("character_rosalind_happy") { KeepsShape = true, TakesPointer = false },
    };

    public TutorialHost()
        : base("Host", size: (Screen.Width, Screen.Height))
    {
        Add(_rosalind);
        Add(_balloon = new Box("Balloon", size: (940, 230))
        {
            new Image("panel_balloon") { TakesPointer = false },
            new Box("Text", at: (0, 18), size: (820, 150)) { _text },
        });
    }

    /// <param name="height">The place of the balloon, from the middle of the screen.</param>
    public void Say(string term, float height)
    {
        _text.Text = LocalizationText.Show(term);
        _balloon.LocalPosition = new Vector3(0, height, 0);
        _balloon.Pop(0.3f);
        if (_rosalind.LocalPlace == _place)
            return;

        // The small Rosalind beside the board leaves first.
        _rosalind.StopTweens();
        _rosalind.TweenAt(_place, EnterSeconds).Delay(EnterSeconds / 2);
    }
}
