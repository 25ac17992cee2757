using Gildbrook.Contract.Home;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Slots;

/// <summary>Invites to furnish a slot, with its price.</summary>
public sealed class SlotIcon : Box
{
    private const float FaceSize = 132;
    private const float SwayScale = 1.06f;
    private const float SwaySeconds = 0.8f;

    private readonly Box _face;

    public SlotIcon(DecorationItemSlot slot, string name, Action click)
        : base("Icon", isShown: false)
    {
        _face = new Box(name, size: (FaceSize, FaceSize))
        {
            new Image(GlobalFunctions.GetSlotTypeImageName(slot.slotCategory)),
            new Button(click),
            new PriceLabel(slot.price) { At = new Vector2(0, -76) },
        };
        Add(_face);
    }

    /// <summary>Pops up, then sways gently for as long as it waits.</summary>
    public void Appear()
    {
        if (IsShown)
            return;

        Show();
        this.StopTweens();
        LocalScale = new Vector3(0, 0, 1);
        this.TweenScale(1, 0.35f).Ease(Ease.OutBack)
            .OnEnd(() => this.TweenScale(SwayScale, SwaySeconds).Ease(Ease.InOutSine).Repeat(0, swings: true));
    }
}
