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
    /// Made of a word that only the account's owner knows, who can play on elsewhere with it. Left out without one; then the account
    /// belongs to this device.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? fb_word;

    /// <summary>"on" or "off".</summary>
    public string intro = "";
}

/// <summary>Each side reads and writes the containers as its own classes.</summary>
public sealed class Net_Login_Result<TUser, TGame> : Net_ResultBase
    where TUser : UserInfoToSave, new()
    where TGame : GameInfoToSave, new()
{
    public TUser data = new();
    public TGame game_spec = new();
}
