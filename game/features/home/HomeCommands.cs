using System.Globalization;

namespace Hemline;

/// <summary>These are the commands of developers and tours for the home screen.</summary>
sealed class HomeCommands : DeveloperBindings
{
    static HomeCameraController Cameras =>
        HomeCameraController.Instance ?? throw new FormatException("this is not the shop");

    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Camera", _ => Tell(Cameras.MainCamera.Node));
        DeveloperCommands.Add(
            "Shot",
            words =>
                Shot([
                    .. words.Select(static word => float.Parse(word, CultureInfo.InvariantCulture)),
                ])
        );
        DeveloperCommands.Add("Sway", words => Sway(Cameras, words is not ["off"]));
        DeveloperCommands.Add("Accept", words => Array.ForEach(words, Accept)); // Accept Q1M1 Q2M1
        DeveloperCommands.Add("Post", words => Post(Number(words[0])));
        DeveloperCommands.Add("Clothe", words => Clothe(context, [.. words])); // Clothe casual_dress_002_002 casual_shoes_002_002
    }

    /// <summary>Where it stands, in decimetres, and where it looks.</summary>
    static void Tell(Node camera)
    {
        static int Whole(float value) => (int)MathF.Round(value);
        var at = camera.WorldPosition * 10;
        Log.Plain(
            $"camera at {Whole(at.X)} {Whole(at.Z)}, turned {Whole(KivoMath.WrapAngle(camera.Turn.Y - 180))}."
        );
    }

    /// <summary>Puts the camera there: its place, then how far it looks down and round.</summary>
    static void Shot(float[] n) => Cameras.MoveTo(new(n[0], n[1], n[2]), new(n[3], n[4], 0), 0);

    /// <summary>The player's character wears these pieces from now on.</summary>
    static void Clothe(GameContext context, List<string> outfit)
    {
        Game.CharacterUnit.SelectEmployeeBean.roleCurDressIds = outfit;
        Game.SaveState();
        if (context.Binder.Get<KivoRoleControl>().CurRole is { } her)
            Game.CharacterUnit.ResetEmployeeDress(her);
    }

    /// <summary>Keeps the camera moving, for measuring.</summary>
    static void Sway(HomeCameraController cameras, bool on)
    {
        Tween.Cancel(cameras);
        if (on)
            Tween.Value(cameras, 2.5f, -2.5f, 1, x => cameras.RotateCamera(x, 0)).PingPong();
    }

    /// <summary>Takes an order as after a call that was put off; its avatar flies in at the next return home.</summary>
    static void Accept(string id)
    {
        var mission = NewOrder(id);
        mission.State = MissionState.Accepted;
        mission.TimerID = Game.TimerUnit.GetIdleMissionTimerID();
        mission.isLater = true;
        Game.MissionUnit.AddNewMission(mission);
    }

    /// <summary>A photo that gains so many likes whenever the player was away.</summary>
    static void Post(int likes)
    {
        var photo = new GameGLDRolePhoneBean
        {
            PhoneId = $"post{GameGlobalData.Now.Ticks}",
            addLikePre = likes,
        };
        if (GameGlobalData.Instance?.roleAvatar is { } portrait)
            File.WriteAllBytes(GameGLDRoleProfileUnit.PhotoFile(photo.PhoneId), portrait.Png());
        Game.RoleProfileUnit.AddPhoneBean(photo, save: true);
    }
}
