using System.Security.Cryptography;
using System.Text;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Social;

/// <summary>Connects the player to an account of the social network.</summary>
public sealed class FacebookLogin : Singleton<FacebookLogin>
{
    private const string AccountKey = "social_account";
    private const string WordKey = "social_word";

    /// <summary>It takes so long to try out words.</summary>
    private const int WordRounds = 200_000;

    private readonly TLog _log = new("FacebookLogin", true);

    public bool IsLoggedIn => App.Preferences.Has(AccountKey);

    /// <summary>The first name; empty without an account.</summary>
    public string UserName => App.Preferences.GetText(AccountKey);

    /// <summary>What stands for the account's word, which is itself kept nowhere. Null without one.</summary>
    public string? Word => App.Preferences.GetText(WordKey) is { Length: > 0 } word ? word : null;

    /// <param name="onLoginCallback">Hears whether somebody has logged in.</param>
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

    /// <summary>The game starts anew for whoever logs in.</summary>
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
                Convert.ToHexStringLower(Rfc2898DeriveBytes.Pbkdf2(word, Encoding.UTF8.GetBytes($"gildbrook {name}"), WordRounds, HashAlgorithmName.SHA256, 32)));
        DataManager.MyInfo.fb_user_name = name;
    }
}
