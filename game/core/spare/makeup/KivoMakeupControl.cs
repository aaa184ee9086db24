/*
 * Turns touch signals into make-up on a face. Init builds one executor per paint layer,
 * SetCategoryData picks the one for the category's layer, and SetItemData hands it the item. The
 * paint, paint-end and clear signals then act on that current executor alone; without one they
 * change no texture. Init must run before SetCategoryData, which only looks executors up, and it
 * drops the current choice, so a category has to be chosen again afterwards.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>Puts make-up on a face by touch. Each paint layer has one executor, which all categories of that layer share.</summary>
public class KivoMakeupControl : GameView
{
    /// <summary>Hears of every point that painted, by its item: "Lipstick_3".</summary>
    public Action<string>? OnPaintCallback;

    readonly Dictionary<KivoMakeupPaintLayer, KivoMakeupControlExecutorBase> controlExecutorDic =
    [];

    [Inject]
    KivoMakeupPaintSignal makeupPaintSignal = null!;

    [Inject]
    KivoMakeupPaintEndSignal makeupPaintEndSignal = null!;

    [Inject]
    MakeupClearSignal makeupClearSignal = null!;

    [Inject]
    protected IKivoMakeupData MakeupData = null!;

    protected KivoMakeupCategoryData? m_CurrCategoryData;
    KivoMakeupControlExecutorBase? currControlExecutor;
    KivoMakeupItemData? currItemData;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(makeupPaintSignal, OnPaint);
        Listen(makeupPaintEndSignal, OnPaintEnd);
        Listen(makeupClearSignal, OnClear);
    }

    /// <summary>
    /// The first category that yields an executor decides its kind for the whole layer, so the
    /// order of the list counts. A second call without Clear keeps the executors that are there,
    /// still bound to the body they were made for.
    /// </summary>
    public virtual void Init(KivoRoleBody body)
    {
        foreach (var category in MakeupData.GetCategoryList())
            if (
                !controlExecutorDic.ContainsKey(category.PaintLayer)
                && CreateExecutor(category, body) is { } executor
            )
                controlExecutorDic[category.PaintLayer] = executor;
        currControlExecutor = null;
    }

    /// <summary>The answer is null when she has no mesh for the category's layer.</summary>
    protected virtual KivoMakeupControlExecutorBase? CreateExecutor(
        KivoMakeupCategoryData category,
        KivoRoleBody body
    )
    {
        var layer = category.PaintLayer;
        if (body.GetRenderer(RendererOf(layer)) is not { } mesh)
            return null;
        string property = MakeupData.GetMaterialProperty(layer);
        if (category.PaintData is not KivoMakeupCategoryPaintData_PaintTexture paint)
            return new KivoMakeupControlChange(mesh, property);
        bool useUV2 = layer == KivoMakeupPaintLayer.Head_Layer2;
        var executor = paint.paintBlendColor
            ? new KivoMakeupControlPaintBlendColor(mesh, property, null, useUV2)
            : new KivoMakeupControlPaint(mesh, property, null, useUV2);
        executor.PaintKit!.SetMixMode(
            layer == KivoMakeupPaintLayer.EyeLash ? KVPaintMode.NonMixOrigin : KVPaintMode.MixOrigin
        );
        return executor;
    }

    /// <summary>
    /// Layers not named here, such as Head_Layer2, share the head's mesh and its one collider; the
    /// executor that added the collider is the one that removes it.
    /// </summary>
    static KivoRoleRendererID RendererOf(KivoMakeupPaintLayer layer) =>
        layer switch
        {
            KivoMakeupPaintLayer.EyeLash => KivoRoleRendererID.Eyelash,
            KivoMakeupPaintLayer.EyeBrow => KivoRoleRendererID.EyeBrow,
            KivoMakeupPaintLayer.Eye => KivoRoleRendererID.EyeBall,
            _ => KivoRoleRendererID.Head,
        };

    public void SetCategoryData(KivoMakeupCategoryData? category)
    {
        m_CurrCategoryData = category;
        // Forgotten so that an item chosen earlier passes the check in SetItemData again; until an
        // item is set, OnPaintCallback stays silent.
        currItemData = null;
        currControlExecutor = category is null
            ? null
            : controlExecutorDic.GetValueOrDefault(category.PaintLayer);
        // Categories of one layer share a paint kit, and the executor itself moves the kit to
        // another canvas layer only for an item of a new category. Without this step a clear could
        // wipe the former category's layer.
        if (category?.PaintData is KivoMakeupCategoryPaintData_PaintTexture paint)
            currControlExecutor?.PaintKit?.SetCurrentCanvasLayer(paint.paintLayerId);
    }

    public void SetItemData(KivoMakeupItemData? item)
    {
        if (item == currItemData)
            return;
        currItemData = item;
        currControlExecutor?.OnCategoryItemChanged(item);
    }

    /// <summary>Takes the colliders off the face. The make-up stays.</summary>
    public void Clear()
    {
        foreach (var executor in controlExecutorDic.Values)
            executor.Clear();
        controlExecutorDic.Clear();
        currControlExecutor = null;
    }

    /// <summary>The current category decides what is painted, not the signal's.</summary>
    void OnPaint(Vector2 screen, KivoMakeupCategory _)
    {
        if (currControlExecutor?.OnPaint(screen) != true)
            return;
        PlayPaintEffect();
        if (currItemData is { } item)
            OnPaintCallback?.Invoke($"{item.Category}_{item.m_Index}");
    }

    void OnPaintEnd(KivoMakeupCategory _)
    {
        if (currControlExecutor?.OnPaintEnd() == true)
            PlayPaintEndEffect();
    }

    /// <summary>
    /// The signal's category picks only the way of clearing; what gets cleared belongs to the
    /// current executor. For eyebrows and eye colour only a texture-swapping executor reacts, by
    /// putting its first texture back. Otherwise just the current canvas layer is reset. The face
    /// effect plays in either case.
    /// </summary>
    protected virtual void OnClear(KivoMakeupCategory category)
    {
        if (category is KivoMakeupCategory.Eyebrow or KivoMakeupCategory.Eyecolor)
            (currControlExecutor as KivoMakeupControlChange)?.ResetTexture();
        else
            currControlExecutor?.ClearPatting();
        PlayFaceEffect();
    }

    protected virtual void PlayFaceEffect() { }

    protected virtual void PlayPaintEffect() { }

    protected virtual void PlayPaintEndEffect() { }
}
