using Gildbrook.Game.Content;
using Gildbrook.Game.Data;

namespace Gildbrook.Game.Services.Social;

public static class ProfilePictures
{
    public const int SocialAccounts = 3;

    /// <summary>Returns the player's picture as other players see it.</summary>
    public static string FindOwn() => FacebookLogin.Instance is { IsLoggedIn: true, UserName: var name }
        ? FindSocial(name)
        : Find(DataManager.MyInfo.user_pic, DataManager.GetTRUID());

    /// <summary>Returns the picture for an account in the social network.</summary>
    public static string FindSocial(string name)
    {
        int number = Enumerable
            .Range(1, SocialAccounts)
            .FirstOrDefault(number => LocalizationText.Show($"Social_Name_{number}") == name, SocialAccounts);
        return $"profile_{number}";
    }

    /// <summary>Returns the chosen picture, counted from 0. For -1, the last digit of the player's id selects one.</summary>
    public static string Find(int chosen, string playerId)
    {
        if (chosen >= 0)
            return $"profile_{chosen + 1}";

        char last = playerId.Length > 0 ? playerId[^1] : '1';
        return char.IsAsciiDigit(last) && last != '0' ? $"profile_{last}" : "profile_10";
    }
}
