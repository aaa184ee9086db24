namespace Hemline.Spare;

/// <summary>
/// A picture that differs by language: its key's text is the picture's name. Labels follow the language by themselves;
/// whatever else must, derives from this.
/// </summary>
public class KivoLocalizeView : GameView
{
    [Inject]
    KivoLanguageUpdateSingal updateSignal = null!;

    public string key = "";
    public bool resetImageSize = true;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(updateSignal, OnLocalize);
    }

    protected override void Start()
    {
        base.Start();
        OnLocalize();
    }

    protected virtual void OnLocalize()
    {
        if (key == "")
            return;
        Node.Get<Label>()?.Text = key;
        if (Node.Get<Image>() is { } image)
            KivoSprite.SetSprite(image, Language.Get(key), resetImageSize);
    }
}

/// <summary>The same, for looks of a game's own.</summary>
public class GameUILocalizeView : KivoLocalizeView;
