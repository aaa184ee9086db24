namespace Hemline;

/// <summary>What stands in for an ad between scenes: a page of a magazine, each time with another dress and another word of advice.</summary>
public sealed class DesktopPoster : DesktopPanel
{
    const string Counter = "publisher_posters";

    /// <summary>One for each advice, "poster_1" and so on.</summary>
    public List<Picture> dresses = [];

    [Bind]
    Image dress = null!;

    [Bind]
    Label advice = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        int page = (int)((uint)Settings.GetInt(Counter) % dresses.Count);
        Settings.Set(Counter, page + 1);
        dress.Picture = dresses[page];
        advice.Text = $"poster_{page + 1}";
    }
}
