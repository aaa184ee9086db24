/*
 * Turns a number and a mode into a tappable picture. A tap dispatches the item itself through the
 * signal in DesignData, and items listen to that same signal to set their own selection mark, so
 * none has to know the others.
 */
namespace Hemline;

public enum EditorMode
{
    None,
    BackGround,
    Title,
    Finish,
}

/// <summary>One background or masthead that the cover's editor offers.</summary>
public sealed class EditorItem : KivoUINormalButton
{
    [Inject]
    CoverDesignData? DesignData;

    [Bind]
    Image _icon = null!;

    [Bind]
    Node _select = null!;

    /// <summary>It counts from 1.</summary>
    public int Id { get; private set; }
    public EditorMode Mode { get; private set; }
    /// <summary>
    /// Number 7 gives logo_007 as a title and coverdesign_007 in the other modes.
    /// </summary>
    public string Sprite => Mode == EditorMode.Title ? $"logo_{Id:D3}" : $"coverdesign_{Id:D3}";

    public static EditorItem Create(int id, EditorMode mode, Node parent)
    {
        var item = KivoLoad.Instantiate<EditorItem>(
            "Prefab_EditorItem",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        // Sprite is built from Id and Mode, so both must be set before SetSprite reads it.
        item.Id = id;
        item.Mode = mode;
        item.Node.Name = mode == EditorMode.Title ? "masthead" : "background";
        item._icon.Form = mode == EditorMode.Title ? ImageForm.Whole : ImageForm.Cover;
        KivoSprite.SetSprite(item._icon, item.Sprite);
        return item;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DesignData?.OnEditorItemClickSignal, clicked => _select.Active = clicked.Id == Id);
    }

    protected override void OnClick()
    {
        base.OnClick();
        DesignData?.OnEditorItemClickSignal.Dispatch(this);
    }
}
