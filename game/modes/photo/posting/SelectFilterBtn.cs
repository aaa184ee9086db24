/*
 * Pairs one colour filter with a small view of the chosen photo and hands each tap to onBtnClick.
 * SetSelect belongs to the owner, since a tap alone does not move the mark.
 */
namespace Hemline;

/// <summary>A filter in the strip, shown on the chosen photo.</summary>
public sealed class SelectFilterBtn : KivoScrollDragButton
{
    [Bind]
    Node m_SelectObj = null!;

    [Bind]
    RawPicture m_ContentImage = null!;

    [Bind]
    Label number = null!;

    public Action<SelectFilterBtn>? onBtnClick;

    public Filter? Filter { get; private set; }
    public bool IsSelect => m_SelectObj.Active;

    public void SetData(int index, Picture photo)
    {
        Filter = GameInstaFilterData.FilterDataDic[index].GenerateFilterMaterial();
        m_ContentImage.Filter = Filter;
        // Indexes start at 0 and labels at 1: index 4 shows 5, the number its look-up table has
        // too.
        number.Value = $"{index + 1}";
        OnlyChangeSprite(photo);
    }

    public void OnlyChangeSprite(Picture photo) => m_ContentImage.Picture = photo;

    public void SetSelect(bool isSelected) => m_SelectObj.Active = isSelected;

    protected override void OnClick()
    {
        base.OnClick();
        onBtnClick?.Invoke(this);
    }
}
