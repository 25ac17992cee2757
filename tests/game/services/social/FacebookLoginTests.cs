using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Tests.Services.Social;

public sealed class FacebookLoginTests
{
    [Theory]
    [InlineData(false, "", 1)]
    [InlineData(true, "tea with marmalade", 1)]
    [InlineData(true, "marmalade", 3)]
    public void Only_a_shared_server_asks_for_a_password_and_a_short_one_needs_a_second_click(bool isShared, string password, int clicks)
    {
        using var game = new ShippedApp();
        if (isShared)
            NetworkDefines.NET_SERVER_ADDR = "http://localhost:5280";
        FacebookLogin.Instance.FBLogin(null);
        game.Run(1);
        InputField? field = game.App.Scenes.Find<InputField>();
        Assert.Equal(isShared, field is not null);
        field?.Text = password;
        for (int click = 0; click < clicks; click++)
        {
            Assert.False(FacebookLogin.Instance.IsLoggedIn);
            game.App.Click("Wilma");
            if (click > 0 || FacebookLogin.Instance.IsLoggedIn)
                continue;

            // Another short password needs its own second click.
            field!.BeginEditing();
            game.App.Keys.Type('s');
            game.Run(0.1);
        }

        Assert.Equal(("Wilma", isShared ? 64 : null), (FacebookLogin.Instance.UserName, FacebookLogin.Instance.PasswordHash?.Length));
        Assert.DoesNotContain("marmalade", game.App.Options.DataFiles.ReadText("preferences.json"), StringComparison.Ordinal);

        // The password of one account says nothing about the next one.
        FacebookLogin.Instance.FBLogin(null);
        game.App.Click("Philippa");
        Assert.Equal(("Philippa", null), (FacebookLogin.Instance.UserName, FacebookLogin.Instance.PasswordHash));
        Assert.Empty(game.Errors);
    }
}
