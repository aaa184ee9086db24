using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>An answer on its way. Routines wait for it; everything below is set once it is done.</summary>
public sealed class WebReply : IPending
{
    readonly CancellationTokenSource ending = new();
    float arrived;

    public bool IsDone { get; internal set; }

    /// <summary>The share of the answer that is here. It leaps at the end when the server does not tell how long its answer is.</summary>
    public float Progress
    {
        get => IsDone ? 1 : arrived;
        internal set => arrived = value;
    }

    /// <summary>Null when the server answered with success.</summary>
    public string? Error { get; internal set; }
    public int Status { get; internal set; }
    public string StatusLine { get; internal set; } = "";
    public byte[] Bytes { get; internal set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Nobody waits for the answer any more: it ends with an error.</summary>
    public void Abort()
    {
        if (!IsDone)
            Error = "aborted";
        ending.Cancel();
    }

    /// <summary>From now on the server may be silent for so long.</summary>
    internal CancellationToken Await(float seconds)
    {
        ending.CancelAfter(TimeSpan.FromSeconds(seconds));
        return ending.Token;
    }
}

/// <summary>Requests that never block a frame.</summary>
public static class Web
{
    /// <summary>No file that the game fetches has more bytes, and an endless reply must not fill the memory.</summary>
    const int Longest = 64 << 20;

    /// <summary>So much of a reply shows that somebody answers.</summary>
    const int Glimpse = 256;

    /// <summary>So much of a reply is taken at a time.</summary>
    const int Part = 1 << 16;

    /// <summary>A server may be silent for so many seconds. As long as an answer arrives, it may take its time.</summary>
    public const float Patience = 30;

    /// <summary>In seconds, for requests that hold their frame. A busy machine must not pass for a server that is silent.</summary>
    const float HeldPatience = 90;

    static readonly Lazy<HttpClient> client = new(static () => new());

    /// <summary>
    /// A request with headers of its own follows no redirection. That would hand its token to another host, and would turn a POST into a GET
    /// whose success passes for a receipt.
    /// </summary>
    static readonly Lazy<HttpClient> directClient = new(static () =>
        new(new SocketsHttpHandler { AllowAutoRedirect = false })
    );

    /// <summary>Scripted runs are faster than the clock. There a request does hold its frame, so that it takes the same game time on every machine.</summary>
    public static bool IsPrompt { get; set; }

    /// <param name="longest">A reply of more bytes than this counts as failed.</param>
    public static WebReply Get(
        string address,
        Dictionary<string, string>? headers = null,
        int longest = Longest,
        float patience = Patience
    ) => Send(HttpMethod.Get, address, null, headers, longest, patience);

    /// <summary>Asks only whether somebody answers: takes the first bytes of the reply, however many follow.</summary>
    public static WebReply Touch(string address) =>
        Send(HttpMethod.Get, address, null, null, longest: null, Patience);

    /// <inheritdoc cref="Get"/>
    public static WebReply Post(
        string address,
        byte[] body,
        Dictionary<string, string>? headers = null,
        int longest = Longest
    ) => Send(HttpMethod.Post, address, body, headers, longest, Patience);

    static WebReply Send(
        HttpMethod method,
        string address,
        byte[]? body,
        Dictionary<string, string>? headers,
        int? longest,
        float patience
    )
    {
        var reply = new WebReply();
        if (address.StartsWith("file://"))
            Read(address["file://".Length..], reply);
        else if (!Device.IsOnline)
        {
            reply.Error = "offline";
            reply.IsDone = true;
        }
        else
        {
            Log.Plain($"a request leaves for {address.Split('?')[0]}", nameof(Web));
            if (IsPrompt)
                patience = HeldPatience;
            var asking = Task.Run(() =>
                Ask(method, address, body, headers, longest, patience, reply)
            );
            if (IsPrompt)
                asking.Wait();
        }
        return reply;
    }

    /// <summary>Answers at once: a run that is faster than the clock must not depend on the disk's pace.</summary>
    static void Read(string path, WebReply reply)
    {
        try
        {
            reply.Bytes = File.ReadAllBytes(path);
            reply.Status = 200;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            reply.Error = e.Message;
        }
        reply.IsDone = true;
    }

    static async Task<byte[]> Read(
        HttpContent content,
        int? longest,
        float patience,
        WebReply reply
    )
    {
        var end = reply.Await(patience);
        using var stream = await content.ReadAsStreamAsync(end);
        byte[] part = new byte[longest is null ? Glimpse : Part];
        int count = await stream.ReadAsync(part, end);
        if (longest is null)
            return part[..count];
        using var whole = new MemoryStream();
        for (; count > 0; count = await stream.ReadAsync(part, end))
        {
            whole.Write(part, 0, count);
            if (Math.Max(whole.Length, content.Headers.ContentLength ?? 0) > longest)
                throw new HttpRequestException($"the answer has more than {longest} bytes");
            reply.Progress = whole.Length / (float?)content.Headers.ContentLength ?? 0;
            reply.Await(patience);
        }
        return whole.ToArray();
    }

    static async Task Ask(
        HttpMethod method,
        string address,
        byte[]? body,
        Dictionary<string, string>? headers,
        int? longest,
        float patience,
        WebReply reply
    )
    {
        try
        {
            using var message = new HttpRequestMessage(method, address);
            if (body is not null || headers?.ContainsKey("Content-Type") == true)
                message.Content = new ByteArrayContent(body ?? [])
                {
                    Headers =
                    {
                        ContentType = new MediaTypeHeaderValue("application/octet-stream"),
                    },
                };
            foreach (var (key, value) in headers ?? [])
                if (
                    !message.Headers.TryAddWithoutValidation(key, value)
                    && message.Content is { } content
                )
                {
                    content.Headers.Remove(key);
                    content.Headers.TryAddWithoutValidation(key, value);
                }
            using var answer = await (headers is null ? client : directClient).Value.SendAsync(
                message,
                HttpCompletionOption.ResponseHeadersRead,
                reply.Await(patience)
            );
            reply.Bytes = await Read(answer.Content, longest, patience, reply);
            reply.Status = (int)answer.StatusCode;
            reply.StatusLine = $"HTTP/{answer.Version} {reply.Status} {answer.ReasonPhrase}";
            foreach (var (key, value) in answer.Headers.Concat(answer.Content.Headers))
                reply.Headers[key] = string.Join(", ", value);
            if (!answer.IsSuccessStatusCode)
                reply.Error = $"{reply.Status} {answer.ReasonPhrase}";
        }
        catch (OperationCanceledException)
        {
            reply.Error ??= $"the server was silent for {patience} seconds";
        }
        catch (Exception e)
        {
            reply.Error = e.Message;
        }
        reply.IsDone = true;
    }
}
