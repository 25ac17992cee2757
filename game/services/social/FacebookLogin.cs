using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Social;

/// <summary>Connects the player to an account of the social network.</summary>
public sealed class FacebookLogin : Singleton<FacebookLogin>
{
    private const string AccountKey = "social_account";

    private readonly TLog _log = new("FacebookLogin", true);

    public bool IsLoggedIn => App.Preferences.Has(AccountKey);

    /// <summary>The first name; empty without an account.</summary>
    public string UserName => App.Preferences.GetText(AccountKey);

    public void FBLogin(Action<bool>? onLoginCallback) => SocialLoginWindow.Open(name =>
    {
        if (name is null)
        {
            _log.Log("User cancelled login");
        }
        else
        {
            App.Preferences.SetText(AccountKey, name);
            DataManager.MyInfo.fb_user_name = name;
        }

        onLoginCallback?.Invoke(name is not null);
    });

    public void FBLogout()
    {
        App.Preferences.Delete(AccountKey);
        DataManager.MyInfo.fb_user_name = "";
    }
}
