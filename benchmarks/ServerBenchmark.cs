/*
 * Checks that a server loses and doubles nothing when it is killed under load, and prints how fast
 * it replies. Play starts the server and the players, kills and restarts the server twice on the
 * same store, then cancels the players and collects their findings. Each LoadPlayer adds up what
 * its replies promise and compares the sum with a last login. The players share one HttpClient and
 * one bag of reply times.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Simulates two hundred players on a separate server, which is killed twice and restarted. Each player repeats
/// requests without a reply, as the game does, and finally compares the server's record with the replies received.
/// </summary>
internal static class ServerBenchmark
{
    private const int Players = 200;
    private const int Port = 5291;
    private const int MaxMillisecondsBetweenCalls = 1000;

    /// <summary>The item that players earn by watching ads, one for each ad.</summary>
    private const int Item = 2;

    /// <summary>
    /// The load lasts for three of these, one before each kill and one after the last restart:
    /// about 60 seconds.
    /// </summary>
    private static readonly TimeSpan _stretch = TimeSpan.FromSeconds(20);

    public static void Run()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("gildbrook-load-");
        try
        {
            Play(Path.Combine(folder.FullName, "players.db")).GetAwaiter().GetResult();
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static async Task Play(string store)
    {
        // A request that takes over five seconds ends in an OperationCanceledException, which Send
        // treats like a lost connection and repeats.
        using var web = new HttpClient { BaseAddress = new Uri($"http://127.0.0.1:{Port}"), Timeout = TimeSpan.FromSeconds(5) };
        using var end = new CancellationTokenSource();
        var times = new ConcurrentBag<double>();
        Process server = Start(store);
        // The players do not wait until the server is ready. Their first logins are simply
        // repeated until it answers.
        Task<string?>[] players = [.. Enumerable.Range(0, Players).Select(number => new LoadPlayer(web, number, times).Play(end.Token))];
        for (int kills = 0; kills < 2; kills++)
        {
            await Task.Delay(_stretch);
            server.Kill();
            // The new server uses the same port and the same store, so the old process has to be
            // gone first.
            server.WaitForExit();
            server.Dispose();
            server = Start(store);
        }

        await Task.Delay(_stretch);
        // Only stops the players from beginning another action. They still log in once more, so
        // the server is killed only after all of them have ended.
        end.Cancel();
        string[] faults = [.. (await Task.WhenAll(players)).OfType<string>()];
        server.Kill();
        server.Dispose();
        double[] sorted = [.. times.Order()];
        Console.WriteLine(
            $"  {sorted.Length} replies to {Players} players: {sorted[sorted.Length / 2]:0.0} ms in the median, "
            + $"99 % below {sorted[sorted.Length * 99 / 100]:0} ms");
        Console.WriteLine(
            faults.Length == 0 ? "  nothing lost or doubled" : $"  {faults.Length} FAULTS: {string.Join("; ", faults.Take(5))}");
    }

    /// <summary>
    /// The path is relative to the working directory, so the benchmark has to be started from the
    /// folder that contains server, after a release build of the host.
    /// </summary>
    private static Process Start(string store)
    {
        string program = Path.GetFullPath("server/host/bin/Release/net10.0/Gildbrook.Server.Host.dll");
        return Process.Start(
            new ProcessStartInfo("dotnet", [program, "--port", $"{Port}", "--store", store]) { RedirectStandardOutput = true })!;
    }

    private sealed class LoadPlayer(HttpClient web, int number, ConcurrentBag<double> times)
    {
        /// <summary>
        /// Seeded with the player's number, so each player makes the same choices in every run.
        /// </summary>
        private readonly Random _chance = new(number);
        private string _id = "";
        /// <summary>
        /// Rises by one for each request, but not for its repeats.
        /// </summary>
        private int _lastIndex;

        /// <summary>Returns a description of the error found at the end, or null.</summary>
        public async Task<string?> Play(CancellationToken end)
        {
            (int coins, int items, int level) = await LogIn();
            while (!end.IsCancellationRequested)
            {
                // The delay ignores the cancellation, which would otherwise throw here and skip
                // the final comparison.
                await Task.Delay(_chance.Next(MaxMillisecondsBetweenCalls), CancellationToken.None);
                if (_chance.Next(2) == 0)
                {
                    await Send<Net_ADRewardResult>(new Net_ADReward { reward_id = Item });
                    // Counted only once Send has returned, so a request counts once however often
                    // it was sent.
                    items++;
                }
                else
                {
                    await Send<NetLevelStartResult>(new Net_LevelStart { gid = level });
                    // Adds the coins that the reply names, not the 10 that were requested.
                    coins += (
                        await Send<NetLevelEndResult>(
                            new Net_LevelEnd { gid = level, game_result = true, earn_coins = 10 })).data.user_earn_coins;
                    level++;
                }
            }

            (int Coins, int Items, int Level) stored = await LogIn();
            return stored == (coins, items, level) ? null : $"player {number} has {stored} instead of {(coins, items, level)}";
        }

        /// <summary>
        /// Reads the record as the server has it, both for the starting values and for the
        /// comparison at the end. The list must already contain the item.
        /// </summary>
        private async Task<(int Coins, int Items, int Level)> LogIn()
        {
            UserInfo me = (await Send<Net_Login_Result<UserInfoToSave, GameInfoToSave>>(new Net_Login())).data.myInfo;
            _id = me.tr_uid;
            return (me.coin, me.myItemList.Find(static item => item.iid == Item)!.item_cnt, me.current_game_level);
        }

        private async Task<T> Send<T>(NetEvent request)
            where T : Net_ResultBase
        {
            (request.device_id, request.tr_uid, request.messageIdx, request.madeAt) = ($"load-{number}", _id, ++_lastIndex, 1);
            // Written once, before the loop, so that each repeat carries the same messageIdx and
            // can be recognised as the same request.
            string text = RecordJson.Write(request);
            while (true)
            {
                // Starts again with each attempt, so the times do not include failed attempts or
                // the pauses between them.
                long start = Stopwatch.GetTimestamp();
                try
                {
                    using var body = new StringContent(text, Encoding.UTF8, "application/json");
                    using HttpResponseMessage reply = await web.PostAsync(request.uri, body);
                    if (reply.IsSuccessStatusCode && RecordJson.Read<T>(await reply.Content.ReadAsStringAsync()) is { result: true } answer)
                    {
                        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                        return answer;
                    }

                    // A refusal is not repeated: the filter below lets this exception pass, and it
                    // ends the player and thereby the benchmark.
                    throw new InvalidOperationException($"{request.uri} was refused with status {(int)reply.StatusCode}.");
                }
                catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
                {
                    await Task.Delay(100);
                }
            }
        }
    }
}
