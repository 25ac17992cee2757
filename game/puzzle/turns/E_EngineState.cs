namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>The states of a level. Unused values are kept so that the others keep their numbers.</summary>
public enum E_EngineState
{
    STANDBY = 0,
    SHOWINGGRAVITY = 1,
    SHOWINGSTARTSLIDE = 2,
    PREDROP = 3,
    TUTORIAL = 4,
    USERTURN = 5,
    POSTSWAP = 6,
    SYSTEM = 7,
    ITEM = 8,
    OUTOFMOVE = 9,
    SHOWINGSHUFFLESLIDE = 10,
    SHUFFLE = 11,
    APPLYPOWERUP = 12,
    APPLYBOOSTER = 13,
    FAKESWAP = 14,
    WAITFORSTABLETOSTARTFINALE = 15,
    PREFINALE = 16,
    POSTFINALE = 17,
    FINALE = 18,
    END = 19,
    WAITFOREXTERNALSIGNAL = 20,
    COMBINE = 21,
    OBSTACELTURN = 22,
    PREUSERTURNOBSTACLETURN = 23,
    SHOWINGNOPOSSIBLEMOVESLIDE = 24,
    SHOWINGQUITPOPUP = 25,
    SHOWINGITEMSHOPPOPUP = 26,
    SHOWINGCOMBOTOASTEFFECT = 27,
}
