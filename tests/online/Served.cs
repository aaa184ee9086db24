using StandIn;

namespace Tests;

/// <summary>The base of tests in which a game without a window speaks with the stand-in server.</summary>
public abstract class Served : IDisposable
{
    private protected readonly GameServer server = new();
    private protected readonly Run run = new();

    protected Served()
    {
        Web.IsPrompt = true;
        ConnectionSettings.UseServer(server.Address);
    }

    protected ModelSyncService Sync => run.Get<ModelSyncService>();
    protected IGameDB Database => run.Get<IGameDB>();

    public void Dispose()
    {
        run.Dispose();
        server.Dispose();
        GameApplication.Configure("connection", null);
    }

    protected void Tell(string command) => Assert.Null(server.Do(command));

    protected int Heard(string part) => server.Heard.Count(line => line.Contains(part));

    protected int Logged(string part) => run.Log.Count(line => line.Contains(part));

    protected void Pass(double seconds)
    {
        // Measured on the world's own clock; the limit is one second longer, so that the condition
        // decides.
        double end = run.Host.World.RealTime + seconds;
        run.Until(() => run.Host.World.RealTime >= end, seconds + 1);
    }

    protected T Value<T>(Promise<T> promise)
    {
        T value = default!;
        Exception? fault = null;
        promise.Then(given => value = given).Fail(given => fault = given);
        run.Until(() => promise.IsSettled);
        // A refusal surfaces here as an exception, which Refusal relies on.
        return fault is null ? value : throw fault;
    }

    protected string Refusal<T>(Promise<T> promise) =>
        Assert.Throws<ServerFault>(() => Value(promise)).Message;
}
