using System.Net;

namespace Gildbrook.Game.Tests.Data.Network;

/// <summary>A server that says the same to everything.</summary>
internal sealed class FixedAnswer(int status, string body) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(body) });
}
