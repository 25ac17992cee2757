using System.Net.Http.Headers;
using System.Text;

namespace Gildbrook.Engine.Web;

/// <summary>
/// Talks to servers. Each request ends exactly once, on the app's thread and never within the call that started it.
/// Requests that are still under way when the app ends tell nobody.
/// </summary>
public sealed class WebClient
{
    /// <summary>Bytes. The longest reply is a list of levels.</summary>
    private const int MaxReplyLength = 32 << 20;

    private readonly App _app;
    private readonly HttpClient _client;
    private readonly List<Exchange> _exchanges = [];

    internal WebClient(App app, HttpMessageHandler handler)
    {
        _app = app;
        _client = new HttpClient(handler, disposeHandler: false)
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = MaxReplyLength,
        };
    }

    /// <param name="seconds">Real time until the request ends without an answer.</param>
    public void Get(string address, double seconds, Action<WebReply> onEnd) =>
        Start(HttpMethod.Get, address, null, seconds, onEnd);

    /// <inheritdoc cref="Get"/>
    public void PostJson(string address, string json, double seconds, Action<WebReply> onEnd)
    {
        var content = new ByteArrayContent(Encoding.UTF8.GetBytes(json));
        content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        Start(HttpMethod.Post, address, content, seconds, onEnd);
    }

    /// <summary>Posts fields in their order, as the form of a page would.</summary>
    /// <inheritdoc cref="Get"/>
    public void PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields, double seconds, Action<WebReply> onEnd) =>
        Start(HttpMethod.Post, address, new FormUrlEncodedContent(fields), seconds, onEnd);

    /// <summary>Runs after the arrivals of a tick, so that a reply that has come is never too late.</summary>
    internal void EndOverdue()
    {
        for (int i = _exchanges.Count - 1; i >= 0; i--)
        {
            if (_app.Clock.RealTime >= _exchanges[i].DueTime)
                End(_exchanges[i], WebReply.None("No answer came in time."));
        }
    }

    internal void StopAll()
    {
        foreach (Exchange exchange in _exchanges)
            exchange.Cancellation.Cancel();
        _exchanges.Clear();
        _client.Dispose();
    }

    private void Start(HttpMethod method, string address, HttpContent? content, double seconds, Action<WebReply> onEnd)
    {
        var exchange = new Exchange(_app.Clock.RealTime + seconds, onEnd);
        _exchanges.Add(exchange);
        _ = Send(method, address, content, exchange);
    }

    private async Task Send(HttpMethod method, string address, HttpContent? content, Exchange exchange)
    {
        WebReply reply;
        try
        {
            using var request = new HttpRequestMessage(method, address) { Content = content };
            using HttpResponseMessage response = await _client.SendAsync(request, exchange.Cancellation.Token).ConfigureAwait(false);
            byte[] body = await response.Content.ReadAsByteArrayAsync(exchange.Cancellation.Token).ConfigureAwait(false);
            reply = new WebReply((int)response.StatusCode, body);
        }
        catch (Exception exception)
        {
            // Handlers of all kinds fail in all kinds of ways, and the caller waits for an end.
            reply = WebReply.None(exception.Message);
        }

        _app.Post(() => End(exchange, reply));
    }

    private void End(Exchange exchange, WebReply reply)
    {
        if (!_exchanges.Remove(exchange))
            return;

        exchange.Cancellation.Cancel();
        try
        {
            exchange.OnEnd(reply);
        }
        catch (Exception exception)
        {
            _app.Log.Exception(exception);
        }
    }

    private sealed record Exchange(double DueTime, Action<WebReply> OnEnd)
    {
        public CancellationTokenSource Cancellation { get; } = new();
    }
}
