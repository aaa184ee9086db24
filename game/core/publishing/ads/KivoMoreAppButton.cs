/*
 * Holds a button at hidePosVec until a check, made about once a second, finds the more-apps ad
 * ready, then slides it to showPosVec. Apart from that, a routine begun in Start fades from one
 * icon to the next for as long as it runs. Both depend on Start, which sets the hidden position
 * and fills the icon list.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>Waits out of sight until the publisher's other games can be shown, then slides in and goes through their icons.</summary>
public sealed class KivoMoreAppButton : KivoUINormalButton
{
    const string IconPathPrefix = "icon_moreapps_";
    const int IconNumLimit = 10;
    const float Slide = .5f,
        Blend = .25f;

    public List<Picture> iconTexturesList = [];
    public Vector2 showPosVec = new(-61, 50),
        hidePosVec = new(-61, -110);

    [Bind]
    Image mIconRawTexture = null!;

    bool mIsNeedShow = true,
        hideIfNotReady = true;
    double checkTime;

    protected override void Start()
    {
        base.Start();
        Node.Box!.Offset = hidePosVec;
        // Pictures set beforehand win. Otherwise numbers 0 to 9 are tried, and OfType drops those
        // that gave null, so gaps do no harm.
        if (iconTexturesList.Count == 0)
            iconTexturesList =
            [
                .. Enumerable
                    .Range(0, IconNumLimit)
                    .Select(n => Resources.Load<Picture>(IconPathPrefix + n))
                    .OfType<Picture>(),
            ];
        if (iconTexturesList.Count > 0)
            StartRoutine(DisplayImage());
        else
            Log.Error("KivoAppShelfFadeDisplay -> DisplayImage : icon Textures num is 0");
    }

    protected override void OnUpdate()
    {
        // Once hideIfNotReady is false this returns every time, so the slide in starts only once.
        if (!mIsNeedShow || !hideIfNotReady || World.Time <= checkTime)
            return;
        checkTime = World.Time + 1;
        // Without an AdsControl the comparison is null != true, which counts as not ready.
        hideIfNotReady = KivoMainController.AdsControl?.IsMoreAppsReady() != true;
        if (!hideIfNotReady)
            Tween.Anchored(Node, showPosVec, Slide).Ease(Ease.ElasticOut);
    }

    public void OnMoreAppsButtonShowOrHide(bool show)
    {
        mIsNeedShow = show;
        if (!show)
            Tween.Anchored(Node, hidePosVec, Slide).Ease(Ease.BackIn);
    }

    protected override void OnClick() => KivoMainController.AdsControl?.showMoreApps();

    IEnumerator DisplayImage()
    {
        var fade = KivoLoad.GetOrAddComponent<Fade>(mIconRawTexture.Node);
        mIconRawTexture.Picture = iconTexturesList[Chance.Range(0, iconTexturesList.Count)];
        for (int next = 0; ; next = (next + 1) % iconTexturesList.Count)
        {
            yield return Wait.Seconds(Chance.Range(1f, 3f));
            Tween.Alpha(fade, 0, Blend);
            yield return Wait.Seconds(Blend);
            mIconRawTexture.Picture = iconTexturesList[next];
            Tween.Alpha(fade, 1, Blend);
            // Together with the wait at the loop's top, an icon stands 2 to 6 seconds between
            // fades; the first, random one only 1 to 3.
            yield return Wait.Seconds(Blend + Chance.Range(1f, 3f));
        }
    }
}
