using System.Net;
using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Support;

namespace Gildbrook.Server.Local;

/// <summary>Connects an HttpClient to a server in the same process, without opening a port.</summary>
/// <param name="findServer">Returns the server. Requests wait until it has opened.</param>
/// <param name="clock">Measures <see cref="ServerSwitches.Delay"/>.</param>
/// <param name="isInline">Handles requests within the call instead of on a worker thread.</param>
public sealed class LocalServerHandler(
    Func<Task<GameServer>> findServer, ServerSwitches switches, TimeProvider clock, bool isInline = false) : HttpMessageHandler
{
    public LocalServerHandler(GameServer server, ServerSwitches switches, TimeProvider clock, bool isInline = false)
        : this(() => Task.FromResult(server), switches, clock, isInline)
    {
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        if (switches.Delay > TimeSpan.Zero)
            await Task.Delay(switches.Delay, clock, cancellation);
        if (switches.IsOffline)
            throw new HttpRequestException(HttpRequestError.ConnectionError, "The server is switched off.");

        string path = request.RequestUri!.AbsolutePath;
        if (request.Method == HttpMethod.Get)
            return await SendFile(path, request, cancellation);

        string body = request.Content is null
            ? request.RequestUri.Query.TrimStart('?')
            : await request.Content.ReadAsStringAsync(cancellation);
        // Faults are simulated only for the game's own calls.
        bool isCall = path is not (CommonService.Path or CommonService.CountryPath);
        ServerReply reply = (isCall ? switches.TakeFault() : ServerFault.None) switch
        {
            ServerFault.None => await Ask(path, body, cancellation),
            ServerFault.NoAnswer => await Lose(path, body, cancellation),
            ServerFault fault => ServerReply.Error((int)fault, (Enum_NetErrorCode)fault),
        };
        return new HttpResponseMessage((HttpStatusCode)reply.Status)
        {
            RequestMessage = request,
            Content = new StringContent(reply.Body, Encoding.UTF8, "application/json"),
        };
    }

    private async Task<HttpResponseMessage> SendFile(string path, HttpRequestMessage request, CancellationToken cancellation)
    {
        GameServer open = await findServer().WaitAsync(cancellation);
        if (open.FindFile(path) is not { } file)
            return new HttpResponseMessage(HttpStatusCode.NotFound) { RequestMessage = request };

        byte[] content = isInline ? File.ReadAllBytes(file) : await File.ReadAllBytesAsync(file, cancellation);
        return new HttpResponseMessage(HttpStatusCode.OK) { RequestMessage = request, Content = new ByteArrayContent(content) };
    }

    private async Task<ServerReply> Ask(string path, string body, CancellationToken cancellation)
    {
        GameServer open = await findServer().WaitAsync(cancellation);
        return isInline ? open.Handle(path, body) : await Task.Run(() => open.Handle(path, body));
    }

    private async Task<ServerReply> Lose(string path, string body, CancellationToken cancellation)
    {
        await Ask(path, body, cancellation);
        throw new HttpRequestException(HttpRequestError.ResponseEnded, "The reply was lost.");
    }
}
