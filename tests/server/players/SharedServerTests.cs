namespace Gildbrook.Server.Tests.Players;

/// <summary>On a shared server many players choose the same names.</summary>
public sealed class SharedServerTests : ServerTest
{
    protected override bool IsShared => true;

    [Fact]
    public void A_name_alone_opens_nobody_elses_account()
    {
        string first = LogInAt("device-1");
        string second = LogInAt("device-2");
        Assert.NotEqual(first, second);
        Assert.NotEqual(first, LogInAt("device-3", "a guess"));
        Assert.Equal((first, second), (LogInAt("device-1"), LogInAt("device-2")));
    }

    [Fact]
    public void A_password_opens_an_account_on_another_device_and_can_be_added_later()
    {
        string id = LogInAt("device-1");
        Assert.Equal(id, LogInAt("device-1", "marmalade"));
        Assert.Equal(id, LogInAt("device-2", "marmalade"));
        Assert.NotEqual(id, LogInAt("device-3", "Marmalade"));
        Assert.NotEqual(id, LogInAt("device-3"));
        // Another player in the same household, with their own password.
        Assert.NotEqual(id, LogInAt("device-1", "honey"));
        Assert.Equal(id, LogInAt("device-1", "marmalade"));

        Server.Dispose();
        Assert.DoesNotContain("marmalade", File.ReadAllText(DatabaseFile), StringComparison.Ordinal);
    }

    private string LogInAt(string device, string? word = null)
    {
        (Device, PlayerId) = (device, "");
        return LogIn("Wilma", word).myInfo.tr_uid;
    }
}
