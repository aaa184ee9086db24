using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Makes the two photos of a vote: made-up models in random outfits pose before a venue, far from the scene and on a layer of their own.
/// It does one thing a frame, so that the screen goes on moving meanwhile.
/// </summary>
public sealed class ContestPhotoFactoryView : GameView
{
    const float IMAGE_WIDTH = 348,
        IMAGE_HEIGHT = 523;

    /// <summary>The shoot's own look at a venue, for couples who spread their arms. The backdrops end right above and below it.</summary>
    const float CoupleView = 32,
        CoupleTilt = 5.1f;
    const int Venues = 7;

    [Inject]
    CovershootData covershootData = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Camera m_PhotoCam = null!;

    /// <summary>A model of one photo: her controller, her clip, and how far she stands to the side.</summary>
    sealed record Sitter(string Controller, string Clip, float Side = 0);

    public void CreatePhotoHandler(Action? finished) => StartRoutine(CreatePhotos(finished));

    /// <summary>Puts a new pair in place of the last one.</summary>
    public IEnumerator CreatePhotos(Action? finished = null)
    {
        Photos.Free(covershootData.votePhotoTextureList);
        double began = World.RealTime;
        yield return GlobalData.isDoubleDateContest ? TakePhotosDD() : TakePhotos();
        Log.Plain($"Photo: total time:{World.RealTime - began:0.##}");
        Resources.UnloadUnused(); // five votes show ten models, each in clothes of her own
        finished?.Invoke();
    }

    /// <summary>Two models in two poses of one venue. Without a mission's venue the second stands before the next one.</summary>
    IEnumerator TakePhotos()
    {
        var left = GlobalData.CurMissionBean?.ConfigBean?.VenueType ?? VenueType.None;
        var right = left;
        if (left == VenueType.None)
        {
            left = (VenueType)Chance.Range(0, Venues);
            right = (VenueType)(((int)left + 1) % Venues);
        }
        List<GameCovershootPoseData> poses = [.. covershootData.GetPoseItemlist(left)];
        foreach (var venue in new[] { left, right })
        {
            var pose = Chance.Of(poses);
            poses.Remove(pose);
            yield return TakePhoto(venue, [new(left.GetVenueAnimator(), pose.m_AnimName)]);
        }
    }

    /// <summary>Two couples, each with a pose and a venue of its own.</summary>
    IEnumerator TakePhotosDD()
    {
        m_PhotoCam.View = CoupleView;
        m_PhotoCam.Node.Turn.X = CoupleTilt;
        for (int photo = 0; photo < 2; photo++)
        {
            var pose = Chance.Of(covershootData.m_DoubleDatePoseItemlist);
            yield return TakePhoto(
                (VenueType)Chance.Range(0, Venues),
                [
                    new("animator_dd_left", pose.m_AnimName, 1),
                    new("animator_dd_right", pose.m_AnimName2, -1),
                ]
            );
        }
    }

    IEnumerator TakePhoto(VenueType venue, Sitter[] sitters)
    {
        var set = new Node(World, Node) { Name = "set", Layer = Node.Layer };
        try
        {
            KivoLoad.Instantiate(venue.GetVenueDbResPath(), set)?.SetLayer(Node.Layer);
            set.FirstBelow<Light>()?.Reaches = m_PhotoCam.Sees;
            var (from, to) = covershootData.GetRangeByAnimName(sitters[0].Clip);
            float moment = Chance.Range(from, to);
            foreach (var sitter in sitters)
            {
                yield return null;
                yield return Seat(sitter, set, moment);
            }
            set.SetLayer(Node.Layer);
            yield return null;
            yield return Wait.FrameEnd;
            float height = Device.Screen.Y;
            var whole = SKRect.Create((int)(height * IMAGE_WIDTH / IMAGE_HEIGHT), height);
            var photo = KVShot.GetScreenShotWithRect(whole, m_PhotoCam, TextureFormat.RGB24);
            covershootData.votePhotoTextureList.Add(KVTool.TextureToSprite(photo));
        }
        finally
        {
            set.Live()?.Destroy();
        }
    }

    IEnumerator Seat(Sitter sitter, Node set, float moment)
    {
        string config = GameGlobalData.GetRoleConfigID(GameRoleID.temp)!;
        var role = roleControl.CreateTempRole(config, sitter.Side < 0 ? "temp2" : "temp", set)!;
        role.Node.Position = ShootModels.Aside * sitter.Side;
        role.CastShade();
        yield return null;
        RandomLook.Give(GLDControl, role, RandomLook.Outfit(GLDControl));
        role.Animation.SetAnimatorController(sitter.Controller);
        role.Animation.animator.Play(sitter.Clip, 0, moment);
        role.Animation.animator.Speed = 0;
        yield return null;
        role.Dress.ClearClothTransformMotion();
    }
}
