using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Social;

/// <summary>Connects the player to an account of the social network.</summary>
public sealed class FacebookLogin : Singleton<FacebookLogin>
{
    private const string AccountKey = "social_account";

    private readonly TLog _log = new("FacebookLogin", true);

    public bool IsLoggedIn => App.Preferences.Has(AccountKey);

    /// <summary>The first name; empty without an account.</summary>
    public string UserName => App.Preferences.GetText(AccountKey);

    /// <param name="onLoginCallback">Hears whether somebody has logged in.</param>
    public void FBLogin(Action<bool>? onLoginCallback)
    {
        if (GlobalFunctions.IsOffline)
        {
            NoticePopup.ShowConnectionLost();
            onLoginCallback?.Invoke(false);
            return;
        }

        SocialLoginWindow.Open(name =>
        {
            if (name is null)
                _log.Log("User cancelled login");
            else
                Remember(name);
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
        DataManager.MyInfo.fb_user_name = "";
    }

    private void Remember(string name)
    {
        App.Preferences.SetText(AccountKey, name);
        DataManager.MyInfo.fb_user_name = name;
    }
}
