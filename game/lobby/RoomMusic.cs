using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby;

/// <summary>The music of the room that the player is in.</summary>
internal static class RoomMusic
{
    public static string Name => DataManager.IsInCareer ? SoundNames.BGM_Title : SoundNames.BGM_Valentine;

    public static void Play() => App.Current.Sound.PlayMusic(Name);

    /// <summary>The music follows when the jingle has ended.</summary>
    public static void PlayJingle(string name) => Jingle.Play(name, Name);
}
