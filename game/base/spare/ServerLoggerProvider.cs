using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Hemline.Spare;

public sealed record ServerAddress(string ip, int port)
{
    public override string ToString() => $"{ip}:{port}";
}

/// <summary>Sends every line of the framework's log also to a server, which a developer watches.</summary>
public sealed class ServerLoggerProvider : Component, CoreLogger.ILoggerProvider
{
    const string IP_KEY = "ServerLoggerProvider_IP_KEY",
        PORT_KEY = "ServerLoggerProvider_PORT_KEY",
        Module = nameof(ServerLoggerProvider);

    CoreLogger.ILoggerProvider? before;
    Socket? socket;

    public string defaultIp = "127.0.0.1";
    public int defaultPort = 28777;
    public ServerAddress defaultServer => new(defaultIp, defaultPort);

    /// <summary>Lines also go where they went before.</summary>
    public bool passthrough = true;

    /// <summary>Milliseconds that a line, or the connection, may take.</summary>
    public int sendTimeout = 1000;

    public bool IsConnected => socket?.Connected == true;

    protected override void OnCreated()
    {
        Node.KeepAcrossScenes();
        before = CoreLogger.Provider;
        CoreLogger.Provider = this;
        Connect();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(CoreLogger.Provider, this))
            CoreLogger.Provider = before!;
        Drop();
    }

    public static void SetServerAddress(string ip, int port)
    {
        QXPlayerPrefs.SetValue(IP_KEY, ip);
        QXPlayerPrefs.SetValue(PORT_KEY, port);
    }

    public static bool HasSavedServerAddress => Saved is { ip: not "", port: not 0 };

    static ServerAddress Saved =>
        new(QXPlayerPrefs.GetValue(IP_KEY, ""), QXPlayerPrefs.GetValue(PORT_KEY, 0));

    public ServerAddress GetServerAddress()
    {
        if (HasSavedServerAddress)
            return Saved;
        var configured = GameApplication.GetConfiguration("serverLogger");
        return configured.IsNull
            ? defaultServer
            : new((string)configured["ip"], (int)configured["port"]);
    }

    /// <summary>The same for a socket. Only addresses in numbers have one.</summary>
    public IPEndPoint GetRemoteEndPoint()
    {
        var (ip, port) = GetServerAddress();
        return new(IPAddress.Parse(ip), port);
    }

    Socket? Create()
    {
        CoreLogger.LogDebug(Module, "creating socket...");
        try
        {
            var made = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp)
            {
                SendTimeout = sendTimeout,
            };
            CoreLogger.LogInfo(Module, "socket created");
            return made;
        }
        catch (SocketException fault)
        {
            CoreLogger.LogWarning(
                Module,
                $"failed to create socket: {fault.Message}, stack: {fault.StackTrace} - reverting to previous logger"
            );
            return null;
        }
    }

    void Connect()
    {
        if (Create() is not { } made)
            return;
        try
        {
            var server = GetRemoteEndPoint();
            CoreLogger.LogInfo(Module, $"server is in {server}");
            using var limit = new CancellationTokenSource(sendTimeout);
            made.ConnectAsync(server, limit.Token).AsTask().Wait();
            socket = made;
            foreach (string module in CoreLogger.Modules)
                if (!Send($"+node|{module}|OrvellLog"))
                    before?.Write(
                        CoreLogger.Severity.Warning,
                        Module,
                        $"failed to send registraion of module {module}"
                    );
            Send(Line("debug", Module, "provider set"));
        }
        catch (Exception fault)
            when (fault
                    is SocketException
                        or FormatException
                        or ArgumentException
                        or AggregateException
            )
        {
            made.Dispose();
            Drop();
            before?.Write(
                CoreLogger.Severity.Warning,
                Module,
                $"failed to connect to socket: {(fault.InnerException ?? fault).Message}"
            );
        }
    }

    public void Write(CoreLogger.Severity severity, string module, string text)
    {
        try
        {
            Send(Line(severity.ToString().ToLowerInvariant(), module, text));
        }
        catch (SocketException fault)
        {
            Drop();
            Log.Error($"{Module}: socket.Send fail {(passthrough ? 1 : 2)} {fault.Message}");
        }
        if (passthrough)
            before?.Write(severity, module, text);
    }

    string Line(string severity, string module, string text) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"+log|OrvellLog|{module}|{severity}|{(float)World.Time}:{text}"
        );

    /// <summary>One line each: a break inside a text must not look like a line of its own.</summary>
    bool Send(string line)
    {
        byte[] bytes = Encoding.ASCII.GetBytes(line.ReplaceLineEndings(" ") + "\r\n");
        return socket?.Send(bytes) == bytes.Length;
    }

    void Drop()
    {
        socket?.Dispose();
        socket = null;
    }
}
