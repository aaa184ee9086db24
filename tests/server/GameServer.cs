/*
 * Runs a small Kestrel web server on the loopback address, with its state in memory. The
 * constructor puts Serve in front of the routes, lets the route classes map themselves onto one
 * shared World, starts listening, and then tells the World its address. A request passes through
 * Serve, which logs it, lets a trouble answer it, or else waits for the turn and calls the route.
 * Commands enter through the public Do, which takes the same turn, so a command and a route do not
 * touch the World at once.
 */
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;

namespace StandIn;

/// <summary>The least game server that tests and developers need. It listens on this computer alone, and forgets everything when it ends.</summary>
public sealed class GameServer : IDisposable
{
    const string Help =
        "down | lose PATH | fail PATH | stall PATH | cut PATH | huge PATH | moved PATH ADDRESS | answer PATH TEXT | status PATH NUMBER | heal | "
        + "parameter ID TYPE VALUE | country CODE | owner NETWORK ID | gift | heard TEXT | unheard TEXT | forget";

    readonly WebApplication app;
    readonly World world = new();
    readonly Troubles troubles = new();
    /// <summary>
    /// Guarded by a lock on the list itself and not by the turn, because Serve adds to it before it
    /// takes the turn.
    /// </summary>
    readonly List<string> heard = [];

    /// <summary>One request or command is served at a time.</summary>
    readonly SemaphoreSlim turn = new(1);

    /// <param name="port">0 takes a free one.</param>
    public GameServer(int port = 0)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, port));
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<Microsoft.Extensions.Hosting.IHostLifetime, Unattended>();
        app = builder.Build();
        app.Use(Serve);
        new Accounts(world).Map(app);
        new Tournaments(world).Map(app);
        new Teams(world).Map(app);
        Paintings.Map(app);
        // Task.Run takes the start off the caller's synchronisation context, so blocking here
        // cannot deadlock with a continuation that needs the same thread.
        Task.Run(() => app.StartAsync()).Wait();
        // Can be read after the start and not before: with port 0 the system picks the port, and
        // Urls then holds the real one.
        Address = app.Urls.Single() + "/";
        world.Found(Address);
    }

    public string Address { get; }

    /// <summary>Each request so far, as "METHOD PATH?QUERY BODY".</summary>
    public List<string> Heard
    {
        get
        {
            lock (heard)
                return [.. heard];
        }
    }

    /// <summary>Does a command, and answers null or what is wrong.</summary>
    public string? Do(string command)
    {
        turn.Wait();
        try
        {
            return Do(command.Split(' ', 2)[0], command.Split(' ', 2).ElementAtOrDefault(1) ?? "");
        }
        finally
        {
            turn.Release();
        }
    }

    public void Dispose()
    {
        // Requests that a stall still holds are released before the server is torn down.
        troubles.Heal();
        Task.Run(() => app.DisposeAsync().AsTask()).Wait();
    }

    /// <summary>
    /// Expects the turn to be held already. A SemaphoreSlim is not re-entrant, so calling the
    /// public Do from here would wait forever.
    /// </summary>
    string? Do(string verb, string rest)
    {
        // At most three pieces, and a case must match their number: "parameter a b c d" gets the
        // value "c d", while "owner x" fits no case and ends in the default.
        switch (verb, rest.Split(' ', 3))
        {
            case ("parameter", [var id, var type, var value]):
                world.SetParameter(id, type, value);
                return null;
            case ("country", [var code]):
                world.Country = code;
                return null;
            case ("owner", [var network, var id]):
                world.CopyNewestPlayer().Identities[network] = id;
                return null;
            case ("gift", _):
                world.SendGiftToNewestPlayer();
                return null;
            case ("heard", _):
                return Heard.Exists(line => line.Contains(rest))
                    ? null
                    : $"it heard last: {Heard.LastOrDefault()}";
            case ("unheard", _):
                return Heard.Find(line => line.Contains(rest)) is { } line
                    ? $"it heard: {line}"
                    : null;
            case ("forget", _):
                lock (heard)
                    heard.Clear();
                return null;
            default:
                return troubles.Order(verb, rest) ? null : Help;
        }
    }

    async Task Serve(HttpContext context, RequestDelegate next)
    {
        var request = context.Request;
        string body = await new StreamReader(request.Body).ReadToEndAsync();
        // Reading has used up the body, so the route gets a new stream over the same text.
        request.Body = new MemoryStream(Encoding.UTF8.GetBytes(body));
        lock (heard)
            heard.Add(
                $"{request.Method} {request.Path}{request.QueryString} {body.ReplaceLineEndings(" ")}".TrimEnd()
            );
        // This comes before the turn is taken: a stalled request waits here without holding the
        // turn, so the command "heal" that frees it can still get in.
        if (await troubles.Strike(context))
            return;
        await turn.WaitAsync();
        try
        {
            await next(context);
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>The web server is to leave Ctrl+C to the program that runs it.</summary>
    sealed class Unattended : Microsoft.Extensions.Hosting.IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
