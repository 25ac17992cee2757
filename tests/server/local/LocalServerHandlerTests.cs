using System.Net;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;
using Gildbrook.Server.Local;

namespace Gildbrook.Server.Tests.Local;

public sealed class LocalServerHandlerTests : ServerTest
{
    private readonly ServerSwitches _switches = new();
    private readonly HttpClient _client;

    public LocalServerHandlerTests()
    {
        LogIn();
        _client = new HttpClient(new LocalServerHandler(Server, _switches, TimeProvider.System))
        {
            BaseAddress = new Uri("https://game.invalid"),
        };
    }

    [Fact]
    public async Task A_lost_reply_leaves_the_request_counted()
    {
        var request = new Net_ADReward { messageIdx = 15300, device_id = Device, reward_id = 2 };
        _switches.FailNext(ServerFault.NoAnswer);
        await Assert.ThrowsAsync<HttpRequestException>(() => Post(request));

        Assert.Equal(4, RecordJson.Read<Net_ADRewardResult>((await Post(request)).Body)!.data.remain_item);
    }

    [Theory]
    [InlineData(ServerFault.Unauthorized, Enum_NetErrorCode.UnauthorizedError)]
    [InlineData(ServerFault.Quorvel, Enum_NetErrorCode.QuorvelError)]
    [InlineData(ServerFault.Fatal, Enum_NetErrorCode.FatalError)]
    public async Task An_ordered_fault_comes_once_and_changes_nothing(ServerFault fault, Enum_NetErrorCode code)
    {
        var request = new Net_ADReward { messageIdx = 15300, device_id = Device, reward_id = 2 };
        _switches.FailNext(fault);

        (HttpStatusCode status, string body) = await Post(request);

        Assert.Equal((int)code, (int)status);
        Assert.Equal((int)code, RecordJson.Read<NetErrorMessage>(body)!.error);
        Assert.Equal(3, CountItem(2));
        Assert.Equal(HttpStatusCode.OK, (await Post(request)).Status);
    }

    [Fact]
    public async Task Offline_nothing_arrives()
    {
        var request = new Net_ADReward { messageIdx = 15300, device_id = Device, reward_id = 2 };
        _switches.IsOffline = true;
        await Assert.ThrowsAsync<HttpRequestException>(() => Post(request));
        Assert.Equal(3, CountItem(2));

        _switches.IsOffline = false;
        Assert.Equal(HttpStatusCode.OK, (await Post(request)).Status);
    }

    private async Task<(HttpStatusCode Status, string Body)> Post(NetMessage request)
    {
        using HttpResponseMessage reply = await _client.PostAsync(request.uri, new StringContent(RecordJson.Write(request)));
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }
}
