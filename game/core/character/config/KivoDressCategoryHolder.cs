namespace Hemline;

/// <summary>Everything that is worn in one place.</summary>
public sealed class KivoDressCategoryHolder(string id, KivoDressCoverLayer cover)
{
    public string id { get; } = id;

    /// <summary>Taken over by pieces that say nothing else.</summary>
    public KivoDressCoverLayer CoverLayer => cover;
    public List<KivoDressItemHolder> itemHolders { get; } = [];
}
