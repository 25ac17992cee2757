using Gildbrook.Game.Content;

namespace Gildbrook.Classic.Tutorials;

/// <summary>Rosalind and what she says.</summary>
internal sealed class TutorialHost : Box
{
    private readonly Label _text = Theme.Body("");
    private readonly Box _balloon;

    public TutorialHost()
        : base("Host", size: (Screen.Width, Screen.Height))
    {
        Add(new Box("Rosalind", at: (-700, -130), size: (560, 840)) { new Image("character_rosalind_happy") { KeepsShape = true, TakesPointer = false } });
        Add(_balloon = new Box("Balloon", size: (940, 230))
        {
            new Image("panel_balloon") { TakesPointer = false },
            new Box("Text", at: (0, 18), size: (820, 150)) { _text },
        });
    }

    /// <param name="height">Where the balloon stands, from the middle of the screen.</param>
    public void Say(string term, float height)
    {
        _text.Text = LocalizationText.Show(term);
        _balloon.LocalPosition = new Vector3(0, height, 0);
        _balloon.Pop(0.3f);
    }
}
