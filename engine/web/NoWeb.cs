namespace Gildbrook.Engine.Web;

/// <summary>Behaves like a computer without a connection.</summary>
public sealed class NoWeb : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.FromException<HttpResponseMessage>(new HttpRequestException(HttpRequestError.ConnectionError, "There is no connection."));
}
