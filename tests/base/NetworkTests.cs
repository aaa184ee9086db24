/*
 * Runs the game's network code against sockets on the loopback address, so that refusals, endless
 * replies, pauses and hang-ups really happen. A test takes either the small HTTP server below,
 * which answers from a function of the requested path, or a raw TcpListener where the reply has to
 * be broken, slow or unfinished. Replies come in real time on other threads while the game moves
 * in frames that the test steps, so waiting for the game goes through Await.
 */
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Hemline.Spare;

namespace Tests;

public class NetworkTests
{
    const int Stopped = 0;

    /// <summary>Answers every request alike, and keeps what was asked.</summary>
    sealed class Server : IDisposable
    {
        readonly HttpListener listener = new();
        public readonly List<string> Asked = [],
            Bodies = [];

        public Server(Func<string, (int Status, string Body)> answer)
        {
            // HttpListener wants a port in its prefix, so a TcpListener on port 0 lets the system
            // pick a free one and gives it back at the end of this block, before the prefix is
            // bound.
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}/";
            }
            listener.Prefixes.Add(Address);
            listener.Start();
            _ = Task.Run(async () =>
            {
                while (listener.IsListening)
                {
                    var context = await listener.GetContextAsync();
                    // The body goes in before the path: a test that has seen Asked grow can read
                    // the body at the same index.
                    Bodies.Add(new StreamReader(context.Request.InputStream).ReadToEnd());
                    Asked.Add(context.Request.RawUrl!);
                    var (status, body) = answer(context.Request.RawUrl!);
                    context.Response.StatusCode = status;
                    // Latin1 turns the characters 0 to 255 into the same single bytes, so a zip
                    // file survives the trip through a string.
                    context.Response.Close(Encoding.Latin1.GetBytes(body), false);
                }
            });
        }

        public string Address { get; }

        public void Dispose() => listener.Close();
    }

    /// <summary>Real answers take real time, however fast the frames go.</summary>
    static void Await(Run run, Func<bool> holds) =>
        run.Until(
            () =>
            {
                // One millisecond of sleep per check gives the other threads time to answer. The
                // limit of 600 runs on the world's clock, as Until compares World.RealTime.
                Thread.Sleep(1);
                return holds();
            },
            600
        );

    /// <summary>
    /// The level "12a" is no number, so the first report must send nothing. The second one, sent
    /// after it, marks the moment to look: once a request has arrived, it has to be the revive
    /// report alone, with the level written as the number 12.
    /// </summary>
    [Fact]
    public void A_report_names_the_player_first_and_needs_a_level_that_is_a_number()
    {
        using var server = new Server(_ => (200, "fine"));
        using var run = new Run().Boot();
        GameApplication.Configure(
            "connection",
            $$"""{"server":"{{server.Address}}","syncType":"Off"}"""
        );
        var reports = run.Get<AnalyticsService>().Reports;
        reports.LevelReport("12a", true, true, true, 1);
        reports.ReviveReport("12", true, true, false, false, 2, 1);
        Await(run, () => server.Asked.Count > 0);
        // Put back before the assertions, so that a failing one leaves no address behind for the
        // next test.
        GameApplication.Configure("connection", null);
        Assert.Equal(["/analytics/reviveReport"], server.Asked);
        Assert.Matches(
            """^{"playerId":"0",.*"platform":"Android","level":12,.*"nothingUsed":true,"ReviveCounter":2""",
            server.Bodies[0]
        );
    }

    /// <summary>
    /// The start asks for /version and is refused, and the first Retry is refused as well. If the
    /// server relents, a second Retry asks a third time; otherwise the player goes on without
    /// asking, which leaves two requests.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refusing_server_holds_the_start_until_the_player_goes_on(bool relents)
    {
        bool refuses = true;
        using var server = new Server(_ =>
            (
                200,
                refuses
                    ? """{"error":{"code":17,"title":"New clothes","message":"here"}}"""
                    : "fine"
            )
        );
        using var run = new Run();
        GameApplication.Configure(
            "connection",
            $$"""{"server":"{{server.Address}}","syncType":"Off"}"""
        );
        run.Open(static _ => { });

        Button? Choice(string caption) =>
            run.Host.World.Root.Below<Button>().Find(b => b.Value == caption);
        Await(run, () => Choice("Retry") is not null);
        Assert.Equal(
            "New clothes",
            run.Host.World.First<UiGeneralDialog>()!.Node.FirstBelow<SewnLabel>()!.Value
        );
        run.Step(300);
        Assert.Null(IocRoot.Current);

        var first = Choice("Retry")!;
        first.Click!();
        // The old button has to be gone first, or Choice could find it again and take the old
        // dialog for the new one.
        Await(run, () => first.IsGone && Choice("Retry") is not null);
        refuses = !relents;
        Choice(relents ? "Retry" : "Continue without handshake")!.Click!();
        Await(run, () => IocRoot.Current is not null);
        GameApplication.Configure("connection", null);
        Assert.Equal(Enumerable.Repeat("/version", relents ? 3 : 2), server.Asked);
    }

    /// <summary>
    /// Only the first case delivers a usable bundle. "swerve" has the six letters of "served", so
    /// the archive keeps its layout but the entry no longer fits its checksum; 404 and a closed
    /// server bring no archive. These three end with the game's own "{}".
    /// </summary>
    [Theory]
    [InlineData(200, "served", "served")]
    [InlineData(200, "swerve", "{}")]
    [InlineData(404, "served", "{}")]
    [InlineData(Stopped, "", "{}")]
    public void A_resource_comes_from_its_bundle_or_else_from_the_game(
        int status,
        string arrives,
        string expected
    )
    {
        const string Path = "Framework/Config/gameConfig";
        using var packed = new MemoryStream();
        // Disposing the archive writes its directory, so this has to happen before ToArray, which
        // still works on the closed stream. Without compression the word stands in the file as
        // plain bytes, where Replace can find it.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry("inner", CompressionLevel.NoCompression).Open())
            entry.Write("served"u8);
        using var server = new Server(url =>
            url == "/more.zip"
                ? (status, Encoding.Latin1.GetString(packed.ToArray()).Replace("served", arrives))
                : (
                    200,
                    $$"""[{"assetbundle_set":[{"path":"more","asset_set":[{"path":"{{Path}}","name":"inner"}]}]}]"""
                )
        );
        using var run = new Run();
        run.Open(node =>
        {
            var assets = node.Add<AssetManager>();
            assets.assetServerAddress = assets.bundleServerAddress = new Uri(
                server.Address
            ).Authority;
        });
        Await(run, () => IocRoot.Current is not null);
        if (status == Stopped)
            server.Dispose();

        string? found = null;
        run.Application.AssetManager.LoadResources<string>([Path], all => found = all[Path]);
        Await(run, () => found is not null);

        Assert.Equal(expected, found!.Trim());
    }

    [Fact]
    public void A_lost_connection_is_announced_once_and_its_return_once()
    {
        using var run = new Run().Boot();
        var check = run.Get<NetworkCheck>();
        run.Step(2);
        var told = new List<bool>();
        run.Get<NetworkConnectionChangedSignal>().AddListener(told.Add);

        Device.IsOnline = false;
        run.Step(900);
        Device.IsOnline = true;
        run.Step(900);

        Assert.Equal([false, true], told);
        Assert.True(check.HasInternetConnection());
    }

    [Fact]
    public void A_reply_without_an_end_shows_that_somebody_answers_and_fills_no_memory()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Chatter returns when its client hangs up, and only then is the next one accepted. Touch
        // must therefore drop its endless reply before Get can be answered.
        Task.Run(() =>
        {
            while (true)
                Chatter(listener.AcceptTcpClient());
        });
        string address = $"http://{listener.LocalEndpoint}/";
        Web.IsPrompt = true;

        Assert.NotEmpty(Web.Touch(address).Bytes);
        // The limit is 1,048,576 bytes, reached after 16 blocks of 65,536, so Get must give up
        // with an error.
        Assert.NotNull(Web.Get(address, longest: 1 << 20).Error);

        static void Chatter(TcpClient client)
        {
            using (client)
                try
                {
                    client.GetStream().Write("HTTP/1.1 200 OK\r\n\r\n"u8);
                    while (true)
                        client.GetStream().Write(new byte[1 << 16]);
                }
                catch (IOException) { }
        }
    }

    [Fact]
    public void A_download_tells_how_far_it_is_and_can_be_stopped()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var bundle = new AssetBundleUriLoadRequest(
            new("slow", [], null!),
            $"http://{listener.LocalEndpoint}/"
        );
        bundle.MoveNext();
        using var client = listener.AcceptTcpClient();
        client.GetStream().Write("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nha"u8);

        Assert.True(SpinWait.SpinUntil(() => bundle.Progress == .75f, 60_000));
        bundle.Abort();
        Assert.True(bundle.IsDone);
        client.ReceiveTimeout = 60_000;
        while (client.GetStream().ReadByte() >= 0) { } // until the game hangs up
    }

    /// <summary>
    /// The bytes come a second apart, three seconds in all, which is longer than the patience of 2.
    /// The download succeeds because the wait starts anew with each arrival.
    /// </summary>
    [Timed]
    public void A_slow_download_goes_on_as_long_as_something_arrives()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var reply = Web.Get($"http://{listener.LocalEndpoint}/", patience: 2);
        using var client = listener.AcceptTcpClient();
        client.GetStream().Write("HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\n"u8);
        for (int i = 0; i < 3; i++)
        {
            Thread.Sleep(1000);
            client.GetStream().Write("!"u8);
        }

        Assert.True(SpinWait.SpinUntil(() => reply.IsDone, 60_000));
        Assert.Equal((null, "!!!"), (reply.Error, reply.Text));
    }

    [Fact]
    public void A_reply_without_a_header_comes_from_no_server_and_is_asked_for_again()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        int asked = 0;
        Task.Run(async () =>
        {
            for (; ; asked++)
            {
                // Disposed at the end of each pass; with no length announced, this hang-up is what
                // ends the reply.
                using var client = await listener.AcceptTcpClientAsync();
                await client.GetStream().ReadAtLeastAsync(new byte[1 << 12], 1);
                await client.GetStream().WriteAsync("HTTP/1.1 200 OK\r\n\r\nfine"u8.ToArray());
            }
        });
        using var run = new Run().Boot();
        GameApplication.Configure(
            "connection",
            $$"""{"server":"http://{{listener.LocalEndpoint}}/"}"""
        );
        (RequestResult, string)? end = null;
        run.Application.StartRoutine(
            new ConnectionHandler().SendRequest(
                ServerRequest.GetServerTime(),
                (result, text) => end = (result, text)
            )
        );
        Await(run, () => end is not null);
        GameApplication.Configure("connection", null);
        // Status 200 does not help: without a header the result is a failure after three attempts,
        // though the text is still handed on.
        Assert.Equal((RequestResult.CantReachServer, "fine"), end);
        Assert.Equal(3, asked);
    }

    [Fact]
    public void Log_lines_reach_a_server_one_by_one()
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var run = new Run();
        ServerLoggerProvider.SetServerAddress(
            "127.0.0.1",
            ((IPEndPoint)listener.LocalEndpoint).Port
        );
        var node = new Node(run.Host.World, run.Host.World.Kept) { Active = false };
        var provider = node.Add<ServerLoggerProvider>();
        provider.sendTimeout = Timeout.Infinite;
        node.Active = true;
        CoreLogger.LogWarning("Tasks", "two\nlines");
        // ReadToEnd returns once the other side has closed, so the provider ends before the
        // reading. The system holds the connection and its data meanwhile, though it is accepted
        // later.
        provider.Node.Destroy();
        run.Step();

        using var client = listener.AcceptTcpClient();
        string[] lines = new StreamReader(client.GetStream())
            .ReadToEnd()
            .Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        listener.Stop();
        Assert.Contains("+node|GameApplication|OrvellLog", lines);
        // A line break would split the entry in two, so it arrives as a space.
        Assert.EndsWith("|Tasks|warning|0:two lines", lines[^1]);
    }
}
