using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>A tool in its panel, as beside the board. A hand takes it.</summary>
internal sealed class TutorialTool : Box
{
    private const float RestTime = 0.8f;
    private const float PressTime = 0.12f;
    private const float ChosenTime = 1.6f;

    /// <summary>Position of the finger that leaves the tool visible.</summary>
    private static readonly Vector2 _touch = new(36, -30);

    private readonly ToolSlot _slot;
    private readonly Box _hand = new("Hand", size: (TutorialPicture.HandSize, TutorialPicture.HandSize))
    {
        new Image("tuto_hand") { TakesPointer = false },
    };

    public TutorialTool(Enum_ItemIID tool)
        : base("Tool")
    {
        _slot = new ToolSlot("Slot", tool, ItemPictures.Of((int)tool), isAllowed: true, static _ => { });
        _slot.Button.IsInteractable = false;
        Add(new SidePanel("Tools", LocalizationText.Show("Ingame_Tools"), (0, -14), (268, 270))
        {
            new Box("Below the title", at: (0, -16)) { _slot },
        });
        Vector2 place = _touch + (TutorialPicture.Finger * TutorialPicture.HandSize);
        Add(new Box("Finger", at: (place.X, place.Y)) { _hand });
        Add(new Player(this));
    }

    private sealed class Player(TutorialTool picture) : Component
    {
        protected override void OnStarted() => StartRoutine(Play());

        private IEnumerator<Wait> Play()
        {
            while (true)
            {
                picture._slot.IsChosen = false;
                yield return Wait.Seconds(RestTime);
                picture._hand.TweenScale(0.86f, PressTime);
                yield return Wait.Seconds(PressTime);
                picture._slot.IsChosen = true;
                picture._hand.TweenScale(1, PressTime);
                yield return Wait.Seconds(ChosenTime);
            }
        }
    }
}
