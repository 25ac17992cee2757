using Gildbrook.Game.Content;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Services.Social;

public static class ProfilePictures
{
    public const int SocialAccounts = 3;

    /// <summary>The player's, as others see it.</summary>
    public static string FindOwn() => FacebookLogin.Instance is { IsLoggedIn: true, UserName: var name }
        ? FindSocial(name)
        : Find(DataManager.MyInfo.user_pic, DataManager.GetTRUID());

    /// <summary>The one that somebody has in the social network.</summary>
    public static string FindSocial(string name)
    {
        int number = Enumerable.Range(1, SocialAccounts).FirstOrDefault(number => LocalizationText.Show($"Social_Name_{number}") == name, SocialAccounts);
        return $"profile_{number}";
    }

    /// <summary>The chosen picture, counted from 0, or for -1 the one that the last digit of the player's number gives.</summary>
    public static string Find(int chosen, string playerId)
    {
        if (chosen >= 0)
            return $"profile_{chosen + 1}";

        char last = playerId.Length > 0 ? playerId[^1] : '1';
        return char.IsAsciiDigit(last) && last != '0' ? $"profile_{last}" : "profile_10";
    }
}
