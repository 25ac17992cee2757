using System.Text.Json;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Support;
using Gildbrook.Engine.Web;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Support;

/// <summary>Sends requests to the common service. Failures are only logged, the player doesn't notice them.</summary>
public static class CommonServiceCall
{
    private static readonly AppState<string> _address = new(static () => "");
    private static readonly TLog _log = new("CommonService", true);

    /// <summary>Address of the service. By default, the game's own server.</summary>
    public static string Address
    {
        get => _address.Value.Length > 0 ? _address.Value : NetworkDefines.NET_SERVER_ADDR + CommonService.Path;
        set => _address.Value = value;
    }

    /// <param name="onAnswer">Called only for a valid reply.</param>
    public static void Send<T>(string address, Action<T> onAnswer, params KeyValuePair<string, string>[] fields)
        where T : class
    {
        if (fields.Length == 0)
            App.Current.Web.Post(address, NetworkDefines.NET_DEFAULT_TIMEOUT, reply => Read(reply, onAnswer));
        else
            App.Current.Web.PostForm(address, fields, NetworkDefines.NET_DEFAULT_TIMEOUT, reply => Read(reply, onAnswer));
    }

    private static void Read<T>(WebReply reply, Action<T> onAnswer)
        where T : class
    {
        if (!reply.IsSuccess)
        {
            _log.Log($"request error : {(reply.HasAnswer ? -1 : 1)}");
            return;
        }

        T? answer = null;
        try
        {
            answer = RecordJson.Read<T>(reply.Text);
        }
        catch (JsonException)
        {
        }

        if (answer is null)
            _log.Log($"recv responseData failed : {reply.Text}");
        else
            onAnswer(answer);
    }
}
