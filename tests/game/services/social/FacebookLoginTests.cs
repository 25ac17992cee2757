using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Services.Social;

namespace Gildbrook.Game.Tests.Services.Social;

public sealed class FacebookLoginTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_shared_server_asks_for_a_password_and_it_is_never_saved(bool isShared)
    {
        using var game = new ShippedApp();
        if (isShared)
            NetworkDefines.NET_SERVER_ADDR = "http://localhost:5280";
        FacebookLogin.Instance.FBLogin(null);
        game.Run(1);
        InputField? field = game.App.Scenes.Find<InputField>();
        Assert.Equal(isShared, field is not null);
        field?.Text = "marmalade";
        game.App.Click("Wilma");

        Assert.Equal(("Wilma", isShared ? 64 : null), (FacebookLogin.Instance.UserName, FacebookLogin.Instance.PasswordHash?.Length));
        Assert.DoesNotContain("marmalade", game.App.Options.DataFiles.ReadText("preferences.json"), StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }
}
