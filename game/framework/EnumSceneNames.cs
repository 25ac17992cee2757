namespace Gildbrook.Game.Framework;

/// <summary>The scenes. Each value has the name of its scene.</summary>
public enum EnumSceneNames
{
    _0_Init = 0,
    _1_Login = 1,
    _2_Lobby = 2,
    Ingame = 3,
    _3_GamePlay = 4,
    _2_Lobby_AutoTest = 5,
}
