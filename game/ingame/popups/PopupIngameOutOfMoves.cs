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
    private const float GoalScale = 1.15f;
    private const float GoalsWidth = 520;

    private readonly PlateButton _buy;
    private readonly PlateButton _showAd;
    private Action<int>? _onMoves;

    private PopupIngameOutOfMoves()
    {
        _buy = new PlateButton("Buy", Plate.Primary, LocalizationText.Show("Out_Of_Moves_Buy"), OnClickAddMoves, width: 460) { Price = Price };
        _showAd = AdButton.Make("Ad", RewardAd.MovesAtEnd, LocalizationText.Show("Out_Of_Moves_Ad"), OnRewardComplete, width: 420);
    }

    private static int Price => ShippedTables.GetJewelPrice(Enum_JewelUseType.Move5);

    /// <param name="goals">What is left of them.</param>
    public static SceneObject Build(IEnumerable<GoalCount> goals, bool isHard = false)
    {
        var popup = new PopupIngameOutOfMoves();
        var frame = new WindowFrame("Window", LocalizationText.Show("Out_Of_Moves_Title"), (1100, 560), popup.Close);
        frame.Content.Add(new Box("Text", at: (-210, 110), size: (380, 110)) { Theme.Body(LocalizationText.Show("Out_Of_Moves_Text")) });
        frame.Content.Add(new Box("Goals", at: (190, 110), size: (480, 140)) { new GoalRow(goals, GoalScale, GoalsWidth) });
        if (isHard)
            frame.Add(new Ribbon("Hard", "Level_Hard", at: (60, -70), size: (210, 90), Anchor.TopLeft));
        frame.Content.Add(new ButtonRow(gap: 30, y: -30) { popup._showAd, popup._buy });
        var balance = new BalanceCounter("Jewels", BalanceCounter.Width / 2, "icon_jewel");
        balance.Show(DataManager.MyInfo.GetCash());
        return new Box("PopupIngameOutOfMoves")
        {
            new Box("Low", at: (60, LowY)) { frame },
            MakeHost("sad"),
            new Box("Balance", at: (60 + 380, LowY + 365), size: (BalanceCounter.Width, 134)) { balance },
            popup,
        };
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
