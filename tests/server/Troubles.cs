namespace StandIn;

/// <summary>What the server has been told to do wrong. A trouble strikes every request whose method and path hold its word, until all are healed.</summary>
sealed class Troubles
{
    volatile (string Word, Func<HttpContext, Task<bool>> Strike)[] all = [];
    TaskCompletionSource healed = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>False for a verb that names no trouble.</summary>
    public bool Order(string verb, string rest)
    {
        var (word, text) = (rest.Split(' ', 2)[0], rest.Split(' ', 2).ElementAtOrDefault(1) ?? "");
        if (verb == "heal")
        {
            Heal();
            return true;
        }
        var stalled = healed.Task;
        Func<HttpContext, Task<bool>>? strike = verb switch
        {
            "down" => Drop,
            "lose" => LoseReply,
            "stall" => _ => stalled.ContinueWith(static _ => false),
            "fail" => static context => Answer(context, "the server has a bad day", status: 500),
            "answer" => context => Answer(context, text),
            "huge" => static context =>
                Answer(context, $$"""{"padding":"{{new string('x', 20 << 20)}}"}"""),
            "status" => context => Name(context, text),
            "cut" => Cut,
            "moved" => context => Redirect(context, text),
            _ => null,
        };
        if (strike is not null)
            all = [(word, strike), .. all];
        return strike is not null;
    }

    /// <summary>Stalled requests are served now.</summary>
    public void Heal()
    {
        all = [];
        healed.SetResult();
        healed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    /// <summary>True when a trouble has answered the request. The word "POST/players/1" means that method and path.</summary>
    public async Task<bool> Strike(HttpContext context)
    {
        foreach (var (word, strike) in all)
            if ($"{context.Request.Method}{context.Request.Path}".Contains(word))
                return await strike(context);
        return false;
    }

    static Task<bool> Drop(HttpContext context)
    {
        context.Abort();
        return Task.FromResult(true);
    }

    /// <summary>The request is served, and the connection ends before the reply leaves.</summary>
    static Task<bool> LoseReply(HttpContext context)
    {
        context.Response.OnStarting(() => Drop(context));
        return Task.FromResult(false);
    }

    static async Task<bool> Answer(HttpContext context, string text, int status = 200)
    {
        context.Response.StatusCode = status;
        await context.Response.WriteAsync(text);
        return true;
    }

    static Task<bool> Name(HttpContext context, string status)
    {
        context.Response.Headers["QXSTATUS"] = status;
        return Answer(context, "{}");
    }

    static Task<bool> Redirect(HttpContext context, string address)
    {
        context.Response.Redirect(address, permanent: true);
        return Task.FromResult(true);
    }

    /// <summary>Promises more bytes than it sends.</summary>
    static Task<bool> Cut(HttpContext context)
    {
        context.Response.ContentLength = 1000;
        return Answer(context, """{"playerData":{"gameGLDState":{""");
    }
}
