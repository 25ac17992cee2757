using Gildbrook.Contract.Calls;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Payment;
using Gildbrook.Game.Services.Ads;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>No moves left: five more for jewels, or once in a run three for an ad.</summary>
public sealed class PopupIngameOutOfMoves : PopUpForIngame
{
    private const int BoughtMoves = 5;
    private const int AdMoves = 3;

    /// <summary>Most of the board stays in sight, so that players see how near they are.</summary>
    private const float LowY = -220;
    private const float WindowX = 60;
    public const float GoalScale = 1.4f;
    private const float HeadingY = 154;

    private const float SmallScale = 0.6f;
    private const float MoveSeconds = 0.4f;
    private const float FadeSeconds = 0.2f;

    /// <summary>How far the host rises when she comes, and steps to the left when she goes.</summary>
    private const float HostRise = 600;
    private const float HostStep = 700;

    private readonly Box _host = MakeHost("sad");
    private readonly Vector2 _hostPlace;
    private readonly Box _window = new("Low", at: (WindowX, LowY));
    private readonly Fade _fade = new();
    private readonly BalanceCounter _balance = new("Jewels", BalanceCounter.Width / 2, "icon_jewel");
    private readonly PlateButton _buy;
    private Action<int>? _onMoves;

    protected override float OutSeconds => MoveSeconds;

    private PopupIngameOutOfMoves()
    {
        _hostPlace = _host.At;
        // It goes where it stands.
        OutPosition = Vector3.Zero;
        _buy = new PlateButton("Buy", Plate.Primary, LocalizationText.Show("Out_Of_Moves_Buy"), OnClickAddMoves, width: 460) { Price = Price };
    }

    private static int Price => ShippedTables.GetJewelPrice(Enum_JewelUseType.Move5);

    /// <param name="goals">What is left of them, at <see cref="GoalScale"/>.</param>
    /// <param name="ad">For three moves; null where the player has had them.</param>
    /// <param name="note">One more reason to go on: unless it is hidden it stands above the goals.</param>
    /// <param name="tickets">Of the limited-time event, which are lost with the level.</param>
    public static SceneObject Build(GoalRow goals, bool isHard, RewardAd? ad, Box? note = null, int tickets = 0)
    {
        var popup = new PopupIngameOutOfMoves();
        var frame = new WindowFrame("Window", LocalizationText.Show("Out_Of_Moves_Title"), (1100, 560), popup.Close);
        var heading = new Box("Heading", at: (0, HeadingY), size: (860, 60));
        if (note is { IsShown: true })
            heading.Add(note);
        else
            heading.Add(Theme.Body(LocalizationText.Show("Out_Of_Moves_Text")));
        frame.Content.Add(heading);
        frame.Content.Add(new Box("Goals", at: (0, 10)) { goals });
        if (isHard)
            frame.Add(Ribbon.MakeHard((60, -70), Anchor.TopLeft));
        var buttons = new ButtonRow(gap: 30, y: -30);
        if (ad is not null)
            buttons.Add(AdButton.Make("Ad", ad, LocalizationText.Show("Out_Of_Moves_Ad"), popup.OnRewardComplete, width: 420));
        buttons.Add(popup._buy);
        frame.Content.Add(buttons);
        popup._window.Add(frame);
        popup._window.Add(new Box("Balance", at: (380, 365), size: (BalanceCounter.Width, 134)) { popup._balance });
        if (tickets > 0)
        {
            var count = new BalanceCounter("Tickets", BalanceCounter.Width / 2, "icon_ticket");
            count.Show(tickets);
            popup._window.Add(new Box("Tickets", at: (-385, 365), size: (BalanceCounter.Width, 134)) { count });
        }

        return new Box("PopupIngameOutOfMoves") { popup._window, popup._host, popup._fade, popup };
    }

    public override void PlayPopupInAnimation()
    {
        base.PlayPopupInAnimation();
        // The player may come from the shop.
        _balance.Show(DataManager.MyInfo.GetCash());
        _host.At = _hostPlace - new Vector2(0, HostRise);
        _host.TweenAt(_hostPlace, MoveSeconds).Ease(Ease.OutSine);
        _window.LocalScale = new Vector3(SmallScale, SmallScale, 1);
        _window.TweenScale(1, MoveSeconds).Ease(Ease.OutBack);
    }

    public override Sequence PlayPopupOutAnimation()
    {
        Sequence leaving = base.PlayPopupOutAnimation();
        _host.TweenAt(_hostPlace - new Vector2(HostStep, 0), MoveSeconds).Ease(Ease.InBack);
        _window.TweenScale(SmallScale, MoveSeconds).Ease(Ease.InBack);
        _fade.TweenAlpha(0, FadeSeconds).Delay(OutSeconds - FadeSeconds);
        return leaving;
    }

    /// <summary>Call it right after the popup has been shown.</summary>
    /// <param name="onMoves">Gives the moves that were won.</param>
    public void Set(Action<int> onMoves, Action onClose)
    {
        _onMoves = onMoves;
        SetPopupClosedAction(onClose);
    }

    private void OnClickAddMoves() => PaymentManager.Pay(Enum_JewelUseType.Move5, Price, () =>
    {
        DataManager.StatisticInfo.boughtMove = 1;
        AddMoves(BoughtMoves);
    });

    private void OnRewardComplete(bool isEarned)
    {
        if (isEarned)
            AddMoves(AdMoves);
    }

    private void AddMoves(int count)
    {
        _onMoves?.Invoke(count);
        Close();
    }
}
