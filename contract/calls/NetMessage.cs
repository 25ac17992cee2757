using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Calls;

/// <summary>
/// Fields that every request begins with. The sender fills in its identity, the network code assigns the index.
/// </summary>
public class NetMessage(Enum_NetMessageType messageType, string uri)
{
    public int messageIdx;
    public Enum_NetMessageType messageType = messageType;

    /// <summary>The digits of the sender's version text, read as one number.</summary>
    public int version;

    /// <summary>Path of the call, beginning with "/".</summary>
    public string uri = uri;

    /// <summary>Id of the player. Empty until the server has assigned one.</summary>
    public string tr_uid = "";
    public string device_id = "";
    public string device = "android";

    /// <summary>
    /// Creation time in UTC ticks, sent only with requests that must reach the server. It distinguishes requests with
    /// the same index, which two copies of a player's folder can create.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public long madeAt;

    public NetMessage() : this(default, "")
    {
    }
}
