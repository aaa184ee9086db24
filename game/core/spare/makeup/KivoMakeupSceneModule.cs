using System.Numerics;

namespace Hemline.Spare;

/// <summary>A finger that puts make-up on has reached this point of the screen.</summary>
public sealed class KivoMakeupPaintSignal : Signal<Vector2, KivoMakeupCategory>;

public sealed class KivoMakeupPaintEndSignal : Signal<KivoMakeupCategory>;

public sealed class MakeupClearSignal : Signal<KivoMakeupCategory>;

/// <summary>A module for scenes with a <see cref="KivoMakeupControl"/>.</summary>
public class KivoMakeupSceneModule : KivoSceneModuleBase
{
    protected override void InitSignals()
    {
        Bind<KivoMakeupPaintSignal>();
        Bind<KivoMakeupPaintEndSignal>();
        Bind<MakeupClearSignal>();
    }
}
