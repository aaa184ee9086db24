namespace Hemline;

/// <summary>A button that stands for one photo of a popup. The popup says for which, and may change that.</summary>
public sealed class SelectPhotoBtn : KivoUINormalButton
{
    public int selfPhotoIndex;
    public bool isMainImage;
    public Graphic? m_Frame;
    public Action<SelectPhotoBtn>? onBtnClick;

    protected override void OnClick()
    {
        base.OnClick();
        onBtnClick?.Invoke(this);
    }
}
