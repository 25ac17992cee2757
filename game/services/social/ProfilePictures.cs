namespace Gildbrook.Game.Services.Social;

public static class ProfilePictures
{
    /// <summary>The chosen picture, counted from 0, or for -1 the one that the last digit of the player's number gives.</summary>
    public static string Find(int chosen, string playerId)
    {
        if (chosen >= 0)
            return $"profile_{chosen + 1}";

        char last = playerId.Length > 0 ? playerId[^1] : '1';
        return char.IsAsciiDigit(last) && last != '0' ? $"profile_{last}" : "profile_10";
    }
}
