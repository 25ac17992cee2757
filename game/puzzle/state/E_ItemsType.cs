namespace Gildbrook.Game.Puzzle.State;

public enum E_ItemsType
{
    NONE = 0,
    SINGLEHAMMER = 1,
    CROSSHAMMER = 2,
}
