using System.Text.Json.Serialization;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;

namespace Gildbrook.Contract.Calls;

public sealed class Net_Login() : NetEvent(false, Enum_NetMessageType.login, "/auth/login")
{
    public string adID = "";
    public string fb_uid = "";
    public string fb_name = "";
    public string apple_uid = "";

    /// <summary>
    /// Hash of a password that lets the owner of an account use it on other devices. Null without a password; the
    /// account then belongs to this device.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? fb_word;

    /// <summary>"on" or "off".</summary>
    public string intro = "";
}

/// <summary>The containers are type parameters, because the game and the server each use their own classes for them.</summary>
public sealed class Net_Login_Result<TUser, TGame> : Net_ResultBase
    where TUser : UserInfoToSave, new()
    where TGame : GameInfoToSave, new()
{
    public TUser data = new();
    public TGame game_spec = new();
}
