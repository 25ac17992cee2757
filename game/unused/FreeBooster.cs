using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Unused;

/// <summary>Offers a random booster for an ad. It is revealed afterwards.</summary>
internal sealed class FreeBooster : Box
{
    private const float ShownSeconds = 1.1f;

    private static readonly BOOSTER_IID[] _all = Enum.GetValues<BOOSTER_IID>();

    private readonly PlateButton _button;
    private readonly Action<BOOSTER_IID> _take;
    private readonly Action _onEnd;

    /// <param name="onEnd">Called when the booster was shown, or when the ad was closed early.</param>
    public FreeBooster((float X, float Y) at, Action<BOOSTER_IID> take, Action onEnd)
        : base("FreeBooster", at)
    {
        (_take, _onEnd) = (take, onEnd);
        Add(
            _button = AdButton.Make(
                "Ad",
                RewardAd.BoosterAtStart,
                LocalizationText.Show("Slide_Free_Booster"),
                RewardADResult,
                width: 480));
    }

    /// <summary>Shows the goals of a level with the offer below them.</summary>
    public static void ShowWithGoals(IEnumerable<GoalCount> goals, bool isHard, Action onClosed)
    {
        PopupManager.Instance.ShowPopup<PopUpLevelStartSlidePopUp>(Build).SetPopupClosedAction(onClosed);

        SceneObject Build()
        {
            SceneObject slide = PopUpLevelStartSlidePopUp.Build(goals, isHard);
            slide.Add(new FreeBooster(
                at: (0, -330), GameState.Instance.TakeBooster, slide.Get<PopUpLevelStartSlidePopUp>()!.CloseIfOpen));
            return slide;
        }
    }

    private void RewardADResult(bool isEarned)
    {
        if (!isEarned)
        {
            _onEnd();
            return;
        }

        BOOSTER_IID booster = _all[App.Current.RulesRandom.Next(_all.Length)];
        _take(booster);
        _button.Hide();
        var icon = new Box("Booster", size: (190, 190))
        {
            new Image(ItemPictures.Of((int)booster)) { KeepsShape = true, TakesPointer = false },
        };
        Add(icon);
        icon.Pop(0.4f);
        icon.Burst(Bursts.Sparks);
        App.Current.Sound.Play(SoundNames.SFX_GET_ITEM);
        this.TweenNothing(ShownSeconds).OnEnd(_onEnd);
    }
}
