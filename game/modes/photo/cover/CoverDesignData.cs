using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>What the stages of a magazine cover share while the studio is open.</summary>
public sealed class CoverDesignData
{
    public static readonly Vector3 PlayerShotPosOffset = CoverStudio.At(-3.66f, 0, -1.15f),
        CameraShotPosOffset = CoverStudio.At(-3.82f, 1.4f, 2.9f),
        CameraNormalPos = CoverStudio.At(0, 1.47f, 4.75f);

    /// <summary>The seconds from the start of each pose to its first shot.</summary>
    public static readonly float[] PoseDelayTime = [1, 1, 1.5f, 2, 1.5f, 2];

    /// <summary>The inks of the cover lines. <see cref="CoverDesignColorData"/> names them by their places.</summary>
    public static readonly SKColor[] HairColorList =
    [
        new(0xFFFFFFFF),
        new(0xFFFFE1B6),
        new(0xFFE6268D),
        new(0xFFFFFFFF),
        new(0xFF0A0A0A),
        new(0xFFFEE933),
    ];

    public readonly Signal<EditorItem> OnEditorItemClickSignal = new();

    /// <summary>A stage sends its own node to be replaced by the stage that <see cref="GameGlobalData.CurCoverMode"/> names.</summary>
    public readonly Signal<Node> CoverChangeState = new();

    /// <summary>The shots of the pose that was picked last.</summary>
    public readonly List<Picture> ShotPhotoSprites = [];
    public Picture? SelectSprites;
    public bool IsTakingShot,
        IsTitleTracked;

    /// <summary>The cover's background, from 1 to 6. With 0 the cover gets no lines.</summary>
    public int SelectBgIndex = 1;

    /// <summary>The model who poses in the photo corner.</summary>
    public KivoRoleEntity? curRole;

    /// <summary>The spotlight on the model who is about to be chosen.</summary>
    public Node? LightObj;
}
