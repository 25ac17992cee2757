using Gildbrook.Game.Content;
using Gildbrook.Game.Data.League;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Lobby.League;

/// <summary>Shows the six houses of the league and the player's tier. After a league, the player moves visibly.</summary>
public sealed class PopupLeagueTierInfo : DefaultPopup
{
    private const float Pitch = 212;
    private const float FirstX = -2.5f * Pitch;
    private const float PictureY = 84;
    private const float MarkerY = 220;
    private const float JumpHeight = 90;
    private const float MoveSeconds = 0.8f;

    private readonly WindowFrame _frame;
    private readonly Label _descText = Theme.Body("");
    private readonly Box[] _houses = new Box[TierPictures.Count];
    private readonly Box _marker = new("You", at: (0, MarkerY), size: (104, 104));
    private int _from;
    private int _to;

    private PopupLeagueTierInfo() => _frame = new WindowFrame("Window", "", (1500, 860), Close);

    public static SceneObject Build()
    {
        var popup = new PopupLeagueTierInfo();
        popup._frame.Content.Add(new Box("Text", at: (0, -120), size: (1000, 96)) { popup._descText });
        popup._frame.Content.Add(new PlateButton(
            "Okay",
            Plate.Primary,
            LocalizationText.Show("Ingame_finale_OK"),
            popup.Close,
            at: (0, 62),
            anchor: Anchor.Bottom));
        return new Box("PopupLeagueTierInfo") { popup._frame, popup };
    }

    /// <summary>Shows the player's tier, with the last change if it has not been seen yet.</summary>
    public void Set(LeagueInfo league) =>
        Show("League_Tier_Info", league.myLeagueType - league.LastMove, league.myLeagueType, league.GetLeagueMaxGrade());

    /// <param name="tier">Tier in which the player has played.</param>
    /// <param name="move">Tier change: -1, 0 or 1.</param>
    public void SetResult(int tier, int move, int openTiers) =>
        Show(
            move switch { > 0 => "League_Result_TierUp", < 0 => "League_Result_TierDown", _ => "League_Result_TierStay" },
            tier,
            tier + move,
            openTiers);

    protected override void PlayedIn()
    {
        if (_from == _to)
        {
            _marker.TweenPunchScale(0.15f, 0.4f, swings: 1);
            return;
        }

        bool isUp = _to > _from;
        float half = (X(_from) + X(_to)) / 2;
        _from = _to;
        _marker
            .TweenPath([new Vector3(half, MarkerY + JumpHeight, 0), new Vector3(X(_to), MarkerY, 0)], MoveSeconds)
            .Ease(Ease.InOutQuad)
            .OnEnd(() => Land(isUp));
    }

    /// <summary>Ends the move. Only a higher tier is celebrated.</summary>
    private void Land(bool isUp)
    {
        _houses[_to].TweenPunchScale(0.25f, 0.5f, swings: 1);
        if (!isUp)
            return;

        App.Sound.Play(SoundNames.SFX_MEDAL_ABSORB);
        _houses[_to].Burst(Bursts.Sparks);
    }

    private void Show(string term, int from, int to, int openTiers)
    {
        (_from, _to) = (Math.Clamp(from, 0, TierPictures.Count - 1), Math.Clamp(to, 0, TierPictures.Count - 1));
        _frame.Title.Text = LocalizationText.Show($"{term}_Title");
        _descText.Text = LocalizationText.Show($"{term}_Description");
        _frame.Content.Add(new Box("Street", at: (0, 70), size: (1310, 260)) { new Image("panel_well") });
        for (int tier = 0; tier < TierPictures.Count; tier++)
        {
            Box house = TierPictures.Make(tier, 150, openTiers);
            house.At = new Vector2(X(tier), PictureY);
            _houses[tier] = house;
            _frame.Content.Add(house);
            _frame.Content.Add(new Box("Name", at: (X(tier), -28), size: (Pitch - 12, 40))
            {
                new Label(TierPictures.Name(tier), 30, Theme.Ink) { SmallestSize = 20 },
            });
        }

        _marker.Add(new Image(ProfilePictures.FindOwn()) { TakesPointer = false });
        _marker.At = new Vector2(X(_from), MarkerY);
        _frame.Content.Add(_marker);
    }

    private static float X(int tier) => FirstX + (tier * Pitch);
}
