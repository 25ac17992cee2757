using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.PiggyBank;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>
/// Celebrates a won level: jewels jump into the pig, the coins are counted, and the player may get more. A click skips
/// ahead.
/// </summary>
public sealed class PopupLevelReward : Component
{
    /// <summary>Drawing order above the level and below popups.</summary>
    private const int Order = 5;
    private const float ShadeAlpha = 0.7f;
    private const int CoinThrows = 10;
    private const float SecondsBetweenCoins = 0.03f;
    private const float CoinFlightSeconds = 0.6f;

    /// <summary>Position of the bend in the coins' path, as a fraction of it.</summary>
    private const float CoinBend = 0.3f;

    /// <summary>Height by which the coins start above Rosalind's head, since she stands in front of their origin.</summary>
    private const float CoinRise = 270;
    private const float CountSeconds = 1;

    /// <summary>Volume of the fanfare, which joins the last bars of the jingle for the win.</summary>
    private const float FinaleVolume = 0.6f;

    private const float Width = 1040;

    /// <summary>Height of the window before the buttons appear.</summary>
    private const float LowHeight = 560;
    private const float FullHeight = 800;

    /// <summary>
    /// Distance by which the stage is raised for the buttons. It is larger when there are buttons for more coins.
    /// </summary>
    private const float RaisedStage = 107;
    private const float HighStage = 172;
    private const float RaiseSeconds = 0.3f;
    private const float ButtonWidth = 430;

    /// <summary>
    /// Max time between clicks that skip ahead. A click that follows so quickly on another one must not buy coins that have
    /// just been offered.
    /// </summary>
    private const float SkipPause = 0.8f;

    /// <summary>
    /// Max distance between clicks that skip ahead. Players who have moved the pointer to a button want to press it.
    /// </summary>
    private const float SkipReach = 50;

    private readonly LevelReward _reward;
    private readonly Action _onContinue;
    private readonly Image _shade = new(Picture.White) { Tint = Theme.Veil.Fade(0) };
    private readonly Box _mainGroup = new("Reward", anchor: Anchor.Fill, isShown: false);
    private readonly Box _buttonGroup = new("Buttons", anchor: Anchor.Fill, isShown: false);
    private readonly Fade _buttonFade = new() { Alpha = 0 };
    private readonly WindowFrame _frame = new("Window", LocalizationText.Show("Reward_Title"), (Width, LowHeight));
    private readonly RewardStage _stage;
    private readonly Box _skipHint;
    private readonly AdSign _adSign = new(at: (352, 112));
    private readonly PlateButton _btnShowAd;
    private readonly PlateButton _btnCoin2X;
    private readonly PopupTween _tween;
    private readonly UIPiggyBank? _piggyBank;
    private int _target;
    private bool _isSkipped;
    private double _skipTime;
    private Vector2 _skipPlace;

    private PopupLevelReward(LevelReward reward, Action onContinue)
    {
        (_reward, _onContinue, _target) = (reward, onContinue, reward.Coins);
        _piggyBank = UIPiggyBank.Find(reward.Level);
        _stage = new RewardStage(reward);
        _btnShowAd = new PlateButton(
            "AdCoins",
            Plate.Secondary,
            LocalizationText.Show("Reward_Button_Ad"),
            OnBtnShowAd,
            width: ButtonWidth)
        { Sign = "icon_ad" };
        _btnCoin2X = new PlateButton(
            "DoubleCoins",
            Plate.Secondary,
            LocalizationText.Show("Reward_Button_Double"),
            OnBuyCoinByJewel,
            width: ButtonWidth)
        {
            Price = DefineValues.ADD_COIN_LEVEL_SUCCESS_JEWEL_PRICE,
        };

        _frame.Content.Add(_stage);
        _frame.Content.Add(_buttonGroup);
        _buttonGroup.Add(_buttonFade);
        _buttonGroup.Add(new ButtonRow(gap: 24, y: 112) { _btnShowAd, _btnCoin2X });
        _buttonGroup.Add(new PlateButton(
            "Continue",
            Plate.Primary,
            LocalizationText.Show("Common_Button_Continue"),
            OnBtnContinue,
            at: (0, 40),
            width: ButtonWidth,
            anchor: Anchor.Bottom));
        _buttonGroup.Add(_adSign);

        var rosalind = new WindowHost("rosalind_proud", x: -690);
        var barnaby = new WindowHost("barnaby_proud", x: 690);
        _mainGroup.Add(new Button(Skip) { GivesWay = false, TakesQuickClicks = true });
        _mainGroup.Add(new FestiveLight());
        _mainGroup.Add(rosalind);
        _mainGroup.Add(barnaby);
        _mainGroup.Add(_frame);
        _tween = new PopupTween { MainBG = _frame, CharFemale = rosalind, CharMale = barnaby };
        _skipHint = new Box("Skip", at: (0, 40), size: (700, 44), Anchor.Bottom)
        {
            new Label(LocalizationText.Show("Reward_Skip"), 28, outline: Theme.OnDark),
        };
    }

    /// <param name="onContinue">Called when the player leaves the screen.</param>
    public static void Show(LevelReward reward, Action onContinue)
    {
        var screen = new PopupLevelReward(reward, onContinue);
        var shade = new Box("Shade", anchor: Anchor.Fill)
        {
            screen._shade,
            new Button(screen.Skip) { GivesWay = false, TakesQuickClicks = true },
        };
        // Added inside the screen, so that a click on the pig also skips ahead.
        if (screen._piggyBank is not null)
            shade.Add(screen._piggyBank);
        App.Current.Scenes.Add(new Canvas("Reward", Order)
        {
            shade,
            screen._skipHint,
            screen._mainGroup,
            screen._tween,
            screen,
        });
    }

    protected override void OnStarted()
    {
        _shade.TweenAlpha(ShadeAlpha, 0.3f);
        StartRoutine(ProcessPopup());
    }

    private IEnumerator<Wait> ProcessPopup()
    {
        if (_piggyBank is not null)
        {
            Routine feeding = StartRoutine(_piggyBank.Play());
            yield return Wait.Until(() => _isSkipped || !feeding.IsRunning);
            feeding.Stop();
            _piggyBank.Destroy();
        }

        _isSkipped = false;
        _mainGroup.Show();
        App.Sound.Play(SoundNames.SFX_REWARD_STAR_1);
        _tween.ShowPopup(_stage.Unroll);
        yield return Pause(0.7f);

        for (int i = 0; i < CoinThrows && !_isSkipped; i++)
        {
            ThrowCoin(isFirst: i == 0);
            yield return Wait.Seconds(SecondsBetweenCoins);
        }

        yield return Pause(CoinFlightSeconds + CountSeconds);
        App.Sound.Play(SoundNames.SFX_FINALE, FinaleVolume);
        _stage.Rest(_target);
        ShowButtons();
    }

    private void Skip()
    {
        _isSkipped = true;
        _skipTime = App.Clock.Now;
        _skipPlace = App.Pointer.Position;
    }

    /// <summary>Returns true when a click belongs to those that skip ahead.</summary>
    private bool IsStillSkipping()
    {
        if (App.Clock.Now > _skipTime + SkipPause || Vector2.Distance(App.Pointer.Position, _skipPlace) > SkipReach)
            return false;

        Skip();
        return true;
    }

    /// <summary>Waits, but ends early when the player clicks.</summary>
    private Wait Pause(float seconds)
    {
        double end = App.Clock.Now + seconds;
        return Wait.Until(() => _isSkipped || App.Clock.IsReached(end));
    }

    private void ThrowCoin(bool isFirst)
    {
        Vector2 from = _mainGroup.ToWorld(_mainGroup.ToLocal(_reward.From) + new Vector2(0, CoinRise));
        CommonEffectManager.Instance.AddSpinCoinThrowFromSlide(from, _stage.CoinsPlace, CoinBend, () =>
        {
            App.Sound.Play(SoundNames.SFX_COIN_COLLECT);
            if (_isSkipped)
                return;

            if (isFirst)
                _stage.Count(_target, CountSeconds);
            _stage.Bump();
        });
    }

    private void ShowButtons()
    {
        _skipHint.Hide();
        _btnShowAd.IsShown = _reward.CanGrow && _reward.Ad.IsOffered;
        _btnCoin2X.IsShown = _reward.CanGrow && ClearCoinBoost.HasJewels;
        _frame.TweenValue(() => _frame.Size.Y, height => _frame.Size = new Vector2(Width, height), FullHeight, RaiseSeconds);
        MakeRoomForButtons();
        // Enables the button after a delay, so that a second click to skip ahead doesn't press it.
        Object.TweenNothing(RaiseSeconds / 2).OnEnd(() =>
        {
            _buttonGroup.Show();
            _buttonFade.TweenAlpha(1, 0.4f);
            if (_reward.AnnouncesAd)
                _adSign.Appear();
        });
    }

    private void MakeRoomForButtons() =>
        _stage.TweenLocalY(_btnShowAd.IsShown || _btnCoin2X.IsShown ? HighStage : RaisedStage, RaiseSeconds);

    private void OnBtnShowAd()
    {
        if (IsStillSkipping())
            return;

        EnableOffers(false);
        ClearCoinBoost.WatchAd(_reward.Ad, _reward.Level, _target, coins => Grow(_btnShowAd, coins));
    }

    private void OnBuyCoinByJewel()
    {
        if (IsStillSkipping())
            return;

        EnableOffers(false);
        ClearCoinBoost.PayJewels(_reward.Level, _target, coins => Grow(_btnCoin2X, coins));
    }

    /// <summary>Only one offer is handled at a time, because jewels also double the coins that an ad has added.</summary>
    private void EnableOffers(bool areEnabled) =>
        _btnShowAd.Button.IsInteractable = _btnCoin2X.Button.IsInteractable = areEnabled;

    /// <summary>Shows the additional coins, unless the player has left the screen meanwhile.</summary>
    private void Grow(PlateButton button, int coins)
    {
        if (this.IsMissing())
            return;

        EnableOffers(true);
        if (coins == 0)
            return;

        button.Hide();
        _adSign.Fall();
        if (_reward.GrowsOnce)
            LeaveSoon();
        else
            MakeRoomForButtons();
        _stage.Grow(_target, _target + coins, CountSeconds);
        _target += coins;
        App.Sound.Play(SoundNames.SFX_GET_COINS);
    }

    /// <summary>Hides the buttons while the coins are counted, then continues by itself.</summary>
    private void LeaveSoon()
    {
        _buttonFade.TakesPointer = false;
        _buttonFade.TweenAlpha(0, RaiseSeconds);
        _stage.TweenLocalY(0, RaiseSeconds);
        Object.TweenNothing(CountSeconds + RaiseSeconds).OnEnd(_onContinue);
    }

    private void OnBtnContinue()
    {
        _buttonFade.TakesPointer = false;
        _onContinue();
    }
}
