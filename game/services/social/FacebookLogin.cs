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
    private const string PasswordKey = "social_word";

    /// <summary>Number of hash rounds. A high number makes guessing passwords slow.</summary>
    private const int HashRounds = 200_000;

    private readonly TLog _log = new("FacebookLogin", true);

    public bool IsLoggedIn => App.Preferences.Has(AccountKey);

    /// <summary>The first name, or empty without an account.</summary>
    public string UserName => App.Preferences.GetText(AccountKey);

    /// <summary>Hash of the account's password, or null without one. The password itself is not stored.</summary>
    public string? PasswordHash => App.Preferences.GetText(PasswordKey) is { Length: > 0 } hash ? hash : null;

    /// <param name="onLoginCallback">Called with whether the player has logged in.</param>
    public void FBLogin(Action<bool>? onLoginCallback)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            onLoginCallback?.Invoke(false);
            return;
        }

        SocialLoginWindow.Open((name, password) =>
        {
            if (name is null)
                _log.Log("User cancelled login");
            else
                Remember(name, password);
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
        App.Preferences.Delete(PasswordKey);
        DataManager.MyInfo.fb_user_name = "";
    }

    private void Remember(string name, string password)
    {
        App.Preferences.SetText(AccountKey, name);
        App.Preferences.Delete(PasswordKey);
        if (password.Length > 0)
            App.Preferences.SetText(
                PasswordKey,
                Convert.ToHexStringLower(
                    Rfc2898DeriveBytes.Pbkdf2(
                        password,
                        Encoding.UTF8.GetBytes($"gildbrook {name}"),
                        HashRounds,
                        HashAlgorithmName.SHA256,
                        32)));
        DataManager.MyInfo.fb_user_name = name;
    }
}
