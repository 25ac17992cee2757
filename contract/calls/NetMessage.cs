using System.Text.Json.Serialization;

namespace Gildbrook.Contract.Calls;

/// <summary>What every request begins with. The sender fills in who it is; the transport gives the index.</summary>
public class NetMessage(Enum_NetMessageType messageType, string uri)
{
    public int messageIdx;
    public Enum_NetMessageType messageType = messageType;

    /// <summary>The digits of the sender's version text, read as one number.</summary>
    public int version;

    /// <summary>The call's path, beginning with "/".</summary>
    public string uri = uri;

    /// <summary>Empty until the server has given the player an id.</summary>
    public string tr_uid = "";
    public string device_id = "";
    public string device = "android";

    /// <summary>
    /// When a request that must arrive was made, in ticks of UTC; not sent with others. Copies of one player's folder go on with the
    /// same numbers, and this tells their requests apart.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public long madeAt;

    public NetMessage() : this(default, "")
    {
    }
}
