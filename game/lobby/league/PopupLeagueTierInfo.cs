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
    private const float StreetWidth = 1280;
    private const float NameWidth = 205;

    /// <summary>Height of the marker, which is at the upper edge of the street, above the roofs.</summary>
    private const float MarkerY = 167;
    private const float JumpHeight = 40;
    private const float MoveSeconds = 0.8f;

    private readonly WindowFrame _frame;

    /// <summary>Has space for the marker above the street and for the names below it.</summary>
    private readonly Box _houses = new("Houses", size: (StreetWidth, 460));
    private readonly Label _descText = Theme.Message("");
    private readonly Box _marker = new("You", size: (104, 104));
    private LeagueStreet _street = null!;
    private int _from;
    private int _to;

    private PopupLeagueTierInfo() => _frame = new WindowFrame("Window", "", width: 1500, Close);

    public static SceneObject Build()
    {
        var popup = new PopupLeagueTierInfo();
        popup._frame.Content.Add(popup._houses);
        popup._frame.Content.Add(new Box("Text", size: (1240, 116)) { popup._descText });
        popup._frame.Content.Add(new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Ingame_finale_OK"), popup.Close));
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
        float half = (_street.FindHouse(_from) + _street.FindHouse(_to)) / 2;
        _from = _to;
        _marker.TweenPath([new Vector3(half, MarkerY + JumpHeight, 0), new Vector3(_street.FindHouse(_to), MarkerY, 0)], MoveSeconds)
            .Ease(Ease.InOutQuad)
            .OnEnd(() => Land(isUp));
    }

    /// <summary>Ends the move. Only a higher tier is celebrated.</summary>
    private void Land(bool isUp)
    {
        _street.Crests[_to].TweenPunchScale(0.25f, 0.5f, swings: 1);
        if (!isUp)
            return;

        App.Sound.Play(SoundNames.SFX_MEDAL_ABSORB);
        _street.Crests[_to].Burst(Bursts.Sparks);
    }

    private void Show(string term, int from, int to, int openTiers)
    {
        (_from, _to) = (Math.Clamp(from, 0, TierPictures.Count - 1), Math.Clamp(to, 0, TierPictures.Count - 1));
        _frame.Title.Text = LocalizationText.Show($"{term}_Title");
        _descText.Text = LocalizationText.Show($"{term}_Description");
        _street = new LeagueStreet(StreetWidth, openTiers) { At = new Vector2(0, 12) };
        for (int tier = 0; tier < TierPictures.Count; tier++)
        {
            _street.Add(new Box("Name", at: (_street.FindHouse(tier), -46), size: (NameWidth, 44), Anchor.Bottom)
            {
                new Label(TierPictures.Name(tier), Theme.HeadingSize, Theme.Ink) { SmallestSize = Theme.SmallestSize },
            });
        }

        _marker.Add(new Image(ProfilePictures.FindOwn()) { TakesPointer = false });
        _marker.At = new Vector2(_street.FindHouse(_from), MarkerY);
        _street.Add(_marker);
        _houses.Add(_street);
    }
}
