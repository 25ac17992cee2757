using Gildbrook.Game.Content;

namespace Gildbrook.Classic.Tutorials;

/// <summary>Rosalind, who explains the game to the player, with her speech bubble.</summary>
internal sealed class TutorialHost : Box
{
    private const float EnterSeconds = 0.3f;
    private const float HiddenY = -960;

    /// <summary>Rosalind's position while she speaks, relative to the middle of the screen.</summary>
    private static readonly Vector2 _place = new(-700, -130);

    private readonly Label _text = Theme.Body("");
    private readonly Box _balloon;
    private readonly Box _rosalind = new("Rosalind", at: (_place.X, HiddenY), size: (560, 840))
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

    /// <param name="height">The vertical position of the speech bubble, relative to the middle of the screen.</param>
    public void Say(string term, float height)
    {
        _text.Text = LocalizationText.Show(term);
        _balloon.LocalPosition = new Vector3(0, height, 0);
        _balloon.Pop(0.3f);
        if (_rosalind.LocalPlace == _place)
            return;

        // Rosalind enters with a delay, so that her small picture beside the board can leave first.
        _rosalind.StopTweens();
        _rosalind.TweenAt(_place, EnterSeconds).Delay(EnterSeconds / 2);
    }
}
