using Gildbrook.Contract.League;
using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Lobby.League;

/// <summary>
/// A scrollable list of the members of a league. The player's row is drawn above the others and always stays in the
/// visible part. When its place changes, it moves through the other rows, which make room.
/// </summary>
internal sealed class LeagueTable : Box
{
    private const float RowPitch = 123;
    private const float MinSeconds = 0.7f;
    private const float MaxSeconds = 2.4f;
    private const float SecondsPerPlace = 0.14f;
    private const float LiftedScale = 1.03f;
    private const float LiftSeconds = 0.2f;

    private static readonly ParticleDesign _sparks = new("fx_spark", "fx_star")
    {
        Burst = 40, Length = 1, Life = (0.4f, 0.9f), Area = new Vector2(LeagueRankingItem.Width, 60), Speed = (80, 420), Drag = 3,
        Rotation = (0, 360),
        Spin = (-200, 200), Size = (0.4f, 1), SizeOverLife = [(0.4f, 1), (1, 0)], IsGlow = true,
    };

    private readonly Scroller _scroller = new();
    private readonly RecycledList<LeagueRankingItem> _list;
    private readonly LeagueRankingItem _own;
    private List<LeagueRankMemberData> _others = [];
    private LeagueRewardInfo[] _rewards = [];
    private LeagueRankMemberData? _player;

    /// <summary>The player's place from 0. A fraction while the row is moving.</summary>
    private float _place;

    /// <param name="showReward">Called with the row whose box was clicked.</param>
    public LeagueTable((float X, float Y) at, float height, Action<LeagueRankingItem> showReward)
        : base("Table", at, size: (LeagueRankingItem.Width, height))
    {
        _list = new RecycledList<LeagueRankingItem>(RowPitch, () => new LeagueRankingItem(showReward), FillRow);
        _own = new LeagueRankingItem(showReward) { Anchor = Anchor.Top, IsShown = false };
        Add(new Mask());
        Add(_scroller);
        Add(new Box("Members", anchor: Anchor.FillTop, pivot: (0.5f, 1)));
        Add(_list);
        Add(_own);
        Add(new Keeper(this));
    }

    /// <summary>Index of the player's row in the table at the moment.</summary>
    private int Slot => _player is null ? int.MaxValue : (int)MathF.Floor(_place);

    /// <param name="place">The place from 0 at which the player is displayed first. Null for the actual one.</param>
    public void Show(LeagueRankData ranking, int? place = null)
    {
        _rewards = ranking.rewardInfo;
        _player = ranking.rankInfo.Find(static member => member.IsPlayer);
        _others = [.. ranking.rankInfo.Where(member => member != _player)];
        _own.IsShown = _player is not null;
        _list.Count = ranking.rankInfo.Count;
        if (_player is null)
            return;

        _place = Math.Clamp(place ?? ranking.rankInfo.IndexOf(_player), 0, _others.Count);
        _own.Show(_player, Slot, _player.expected_league_result, FindReward(Slot));
        _list.Refresh();
        ScrollToPlayer();
    }

    /// <summary>Moves the player's row visibly to another place.</summary>
    public void Move(int place)
    {
        float seconds = Math.Clamp(Math.Abs(place - _place) * SecondsPerPlace, MinSeconds, MaxSeconds);
        _scroller.Stop();
        _scroller.TakesPointer = false;
        _own.TweenScale(LiftedScale, LiftSeconds);
        this.TweenValue(() => _place, SetPlace, place, seconds).Delay(LiftSeconds).Ease(Ease.InOutCubic).OnEnd(Land);
    }

    private void SetPlace(float place)
    {
        (int slot, int nearest) = (Slot, (int)MathF.Round(_place));
        _place = place;
        int now = (int)MathF.Round(place);
        if (Slot != slot || now != nearest)
            _list.Refresh();
        if (now != nearest)
        {
            _own.ShowPlace(now, FindReward(now));
            App.Sound.Play(SoundNames.SFX_FINALE_MOVE_COUNT);
        }

        ScrollToPlayer();
    }

    private void Land()
    {
        _scroller.TakesPointer = true;
        _own.TweenScale(1, LiftSeconds).Ease(Ease.OutBack);
        App.Sound.Play(SoundNames.SFX_MEDAL_ABSORB);
        _own.Burst(_sparks);
    }

    private void ScrollToPlayer() =>
        _scroller.Offset = Math.Clamp(((_place + 0.5f) * RowPitch) - (Size.Y / 2), 0, _scroller.MaxOffset);

    private void FillRow(LeagueRankingItem row, int slot)
    {
        row.IsShown = slot != Slot;
        if (!row.IsShown)
            return;

        LeagueRankMemberData member = _others[slot < Slot ? slot : slot - 1];
        bool isStillAbove = slot == Slot + 1 && _place - Slot >= 0.5f;
        int place = isStillAbove ? Slot : slot;
        row.Show(member, place, member.expected_league_result, FindReward(place));
    }

    private LeagueRewardInfo? FindReward(int place) => place < _rewards.Length ? _rewards[place] : null;

    /// <summary>Places all rows. The row next to the player's slides into the gap as far as the player's has moved.</summary>
    private void PlaceRows()
    {
        if (_player is null)
            return;

        int makingRoom = Slot + 1 - _list.First;
        if (makingRoom >= 0 && makingRoom < _list.Rows.Count)
            _list.Rows[makingRoom].At = new Vector2(0, -((Slot + 1.5f) * RowPitch) + ((_place - Slot) * RowPitch));

        float y = _scroller.Offset - ((_place + 0.5f) * RowPitch);
        _own.At = new Vector2(0, Math.Clamp(y, (LeagueRankingItem.Height / 2) - Size.Y, -LeagueRankingItem.Height / 2));
    }

    /// <summary>Added after the list, so that its positions override those of the list.</summary>
    private sealed class Keeper(LeagueTable table) : Component, ILateStep
    {
        public void LateStep(float seconds) => table.PlaceRows();
    }
}
