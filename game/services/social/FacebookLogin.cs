using System.Security.Cryptography;
using System.Text;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Social;

/// <summary>Connects the player to a social network account.</summary>
public sealed class FacebookLogin : Singleton<FacebookLogin>
{
    private const string AccountKey = "social_account";
    private const string WordKey = "social_word";

    /// <summary>Number of hash rounds. A high number makes guessing passwords slow.</summary>
    private const int WordRounds = 200_000;

    private readonly TLog _log = new("FacebookLogin", true);

    public bool IsLoggedIn => App.Preferences.Has(AccountKey);

    /// <summary>The first name, or empty without an account.</summary>
    public string UserName => App.Preferences.GetText(AccountKey);

    /// <summary>Hash of the account's password, or null without one. The password itself is not stored.</summary>
    public string? Word => App.Preferences.GetText(WordKey) is { Length: > 0 } word ? word : null;

    /// <param name="onLoginCallback">Called with whether the player has logged in.</param>
    public void FBLogin(Action<bool>? onLoginCallback)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            onLoginCallback?.Invoke(false);
            return;
        }

        SocialLoginWindow.Open((name, word) =>
        {
            if (name is null)
                _log.Log("User cancelled login");
            else
                Remember(name, word);
            onLoginCallback?.Invoke(name is not null);
        });
    }

    /// <summary>Logs in as another player. The game then restarts.</summary>
    public void ChangePlayer() => FBLogin(static isLoggedIn =>
    {
        if (isLoggedIn)
            SceneController.ResetAndRestartGame();
    });

    public void FBLogout()
    {
        App.Preferences.Delete(AccountKey);
        App.Preferences.Delete(WordKey);
        DataManager.MyInfo.fb_user_name = "";
    }

    private void Remember(string name, string word)
    {
        App.Preferences.SetText(AccountKey, name);
        App.Preferences.Delete(WordKey);
        if (word.Length > 0)
            App.Preferences.SetText(
                WordKey,
                Convert.ToHexStringLower(
                    Rfc2898DeriveBytes.Pbkdf2(
                        word,
                        Encoding.UTF8.GetBytes($"gildbrook {name}"),
                        WordRounds,
                        HashAlgorithmName.SHA256,
                        32)));
        DataManager.MyInfo.fb_user_name = name;
    }
}
