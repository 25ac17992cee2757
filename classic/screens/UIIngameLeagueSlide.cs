using Gildbrook.Game.Content;
using Gildbrook.Game.Data.League;

namespace Gildbrook.Classic.Screens;

/// <summary>
/// Shows how many league points the level is worth. The first try lights five medals, each further try one fewer.
/// </summary>
internal sealed class UIIngameLeagueSlide : Box
{
    public const int Tries = 5;

    private const float FirstMedalDelay = 0.5f;
    private const float MedalInterval = 0.12f;

    private static readonly Color _unlit = Color.Hex("#6E5A4C");

    public UIIngameLeagueSlide(LeagueInfo league, (float X, float Y) at)
        : base("League", at, size: (900, 130))
    {
        Add(new Image("panel_row") { TakesPointer = false });
        Add(new Box("Text", at: (-190, 0), size: (440, 100))
        {
            Theme.Body(LocalizationText.Show("League_Ingame_Start_Info", league.PointsAtStake)),
        });
        int lit = Tries + 1 - league.TryCount;
        for (int i = 0; i < Tries; i++)
        {
            var medal = new Box("Medal", at: (80 + (i * 78), 4), size: (74, 74))
            {
                new Image("icon_medal") { TakesPointer = false, Tint = i < lit ? Color.White : _unlit },
            };
            Add(medal);
            if (i < lit)
                medal.TweenNothing(FirstMedalDelay + (i * MedalInterval)).OnEnd(() => medal.Bump(0.3f, 0.3f));
        }
    }
}
