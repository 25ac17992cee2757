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
    /// Creation time of a request that must arrive, in UTC ticks. Not sent with other requests. Two copies of a
    /// player's folder continue with the same indices, and this field tells their requests apart.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public long madeAt;

    public NetMessage() : this(default, "")
    {
    }
}
