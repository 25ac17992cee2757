using System.Net;

namespace Gildbrook.Game.Tests.Data.Network;

/// <summary>A server that sends the same reply to every request.</summary>
internal sealed class FixedAnswer(int status, string body) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(body) });
}
