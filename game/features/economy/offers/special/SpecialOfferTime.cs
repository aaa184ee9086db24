namespace Hemline;

/// <summary>A button with a countdown at the top right of the home screen.</summary>
public interface ITopRightTimeButton
{
    void ChangeContent(bool show);
}

/// <summary>The tag beside the special offer's button: it names the pack, and counts the small one's time down.</summary>
public sealed class SpecialOfferTime : GameView, ITopRightTimeButton
{
    [Bind]
    Node _content = null!,
        _specialSmall = null!,
        _specialBig = null!;

    public static SpecialOfferTime? Create(InherentControl hud) =>
        KivoLoad.Instantiate<SpecialOfferTime>(
            nameof(SpecialOfferTime),
            hud.RightButtons.Node,
            KivoLoad.TransStayOption.Local
        );

    public void Launch()
    {
        ChangeContent(SpecialOffers.IsOn);
        _specialBig.Active = SpecialOffers.IsBig;
        _specialSmall.Active = !_specialBig.Active;
    }

    public void ChangeContent(bool show) => _content.Active = show;

    protected override void OnUpdate()
    {
        if (IsRegistered)
            Launch();
    }

    void OnButtonClick() => SpecialOffers.OnButtonClick();
}
