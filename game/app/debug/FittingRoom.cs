/*
 * Lets a developer dress, pose, light and photograph characters by typed commands. Start registers
 * each command through Order, which runs it and then has Tell write the role's id and clothes on
 * the labels. Most commands work on the one role in the field, which Call replaces. Longer jobs
 * such as parades, pose sheets and timings run as routines, so their command answers before they
 * are over.
 */
using System.Collections;
using System.Globalization;

namespace Hemline;

/// <summary>
/// A scene to look at characters in: <c>do Scene FittingRoom</c>, then
/// <c>Role kivo2</c>, <c>Client NPC3</c>, <c>Wear ID…</c>, <c>TakeOff ID…</c>, <c>Outfit ID…</c>, <c>Look lips 4</c>, <c>Act walk</c>, <c>Step CA_Dressup_like</c>, <c>Turn 90</c>,
/// <c>Near 164 40</c>, <c>Shot NAME</c>; <c>Parade [cuts] [ID…]</c>, <c>ParadeMixed 30</c>, <c>ParadeOutfit NAME ID…</c>; <c>TimeDressing</c>, <c>Crowd 8</c>;
/// <c>Mode ID Opaque|Cutout|Transparent</c>, <c>Sparkle ID</c>; <c>Venue 5</c>, <c>Poses NAME event06_pose [ID…]</c>.
/// </summary>
sealed class FittingRoom : GameView
{
    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Node m_Stand = null!;

    [Bind]
    Camera m_Camera = null!;

    [Bind]
    Light m_Light = null!;

    [Bind]
    Label m_Who = null!,
        m_Worn = null!;

    /// <summary>
    /// Set by Call at the end of Start. Commands look it up when they run, so they follow it
    /// through each replacement.
    /// </summary>
    KivoRoleEntity role = null!;
    Node? venue;

    protected override void Start()
    {
        base.Start();
        Order("Role", words => Call(words[0]));
        Order("Client", words => ShowClient(words[0]));
        Order("Wear", words => role.Dress.AddDressItem(words));
        Order("TakeOff", words => role.Dress.RemoveDressItem(words));
        Order("Outfit", words => role.Dress.ChangeOutfit(words));
        Order("Look", words => Look(words[0], Number(words[1])));
        Order("Act", words => role.Animation.Play(words[0]));
        Order("Step", words => Play(words[0]));
        Order("Turn", words => role.Node.Turn = new(0, Number(words[0]), 0));
        Order("Near", words => LookNear(Number(words[0]), Number(words[1])));
        Order("Parade", words => StartRoutine(NewParade().Each(words)));
        Order("ParadeMixed", words => StartRoutine(NewParade().Mixed(Number(words[0]))));
        Order("ParadeOutfit", words => StartRoutine(NewParade().One(words[0], [.. words[1..]])));
        Order("Crowd", words => LineUp(Number(words[0])));
        Order("Venue", words => ShowVenue(Number(words[0])));
        Order("Poses", words => StartRoutine(TakePoses(words[0], words[1], words[2..])));
        Order(
            "Mode",
            words =>
                MaterialSamples.Show(
                    Meshes(words[0]),
                    Enum.Parse<ZQShaderRenderingMode>(words[1]),
                    words[2..]
                )
        );
        // Only the first of the item's meshes gets the effect.
        Order("Sparkle", words => KivoSkinnedMeshEffect.Create(Meshes(words[0])[0]));
        Order("Shot", words => Shoot(words[0]));
        Order(
            "TimeDressing",
            _ => StartRoutine(new DressingTimes(roleControl, GLDControl, m_Stand).Run())
        );
        // The game's own role is hidden, so that it does not stand in the picture beside the one
        // made here.
        roleControl.CurRole?.Node.Active = false;
        // Has to come before Tell, which reads the role.
        Call("kivo");
        Tell();
    }

    /// <summary>
    /// Gives the meshes of a piece she wears now; an id that is not on her ends the command with an
    /// exception.
    /// </summary>
    List<ModelPart> Meshes(string id) =>
        role.Dress.GetDressItem(id)?.ItemRenderers
        ?? throw new ArgumentException($"she wears no {id}");

    /// <summary>
    /// Finds the step as a public field of GameAnimatorData by its exact name, then reads it from a
    /// new instance. The controller is set before the step is played on it.
    /// </summary>
    void Play(string step)
    {
        var field =
            typeof(GameAnimatorData).GetField(step) ?? throw new ArgumentException($"no {step}");
        role.Animation.SetAnimatorController(GameAnimatorData.Controller);
        role.Animation.Play(field.GetValue(new GameAnimatorData()) as KVAnimationData);
    }

    /// <summary>
    /// A new parade for each command, so that no two share one object.
    /// </summary>
    Parade NewParade() => new(roleControl, GLDControl, Node);

    /// <summary>Puts her into a venue, before the camera of the photo shoot.</summary>
    void ShowVenue(int number)
    {
        // Only one venue stands at a time. The light and the labels are switched off for it, and
        // no command here switches them on again.
        venue.Live()?.Destroy();
        m_Light.Enabled = false;
        m_Who.Node.Active = false;
        m_Worn.Node.Active = false;
        venue = KivoLoad.Instantiate($"db/venue{number}", m_Stand);
        // The aim is cleared before the camera is placed by hand. From z 4.7, a turn of 180
        // degrees faces it back towards the stand.
        m_Camera.Aim = null;
        m_Camera.View = 32;
        m_Camera.Node.Position = new(0, 1.25f, 4.7f);
        m_Camera.Node.Turn = new(5.1f, 180, 0);
    }

    /// <summary>Shows so many centimetres about a height, from where the make-up's camera stands.</summary>
    void LookNear(int height, int high)
    {
        const float far = 2.2f;
        m_Camera.Aim = null;
        // The angle is height over distance, in radians, which is close enough for small views.
        // Near 164 40 gives .4 / 2.2 = .18 radians, about 10.4 degrees, with the camera 1.64 up.
        m_Camera.View = float.RadiansToDegrees(high / 100f / far);
        m_Camera.Node.Position = new(0, height / 100f, far);
        m_Camera.Node.Turn = new(0, 180, 0);
    }

    /// <summary>
    /// Her own role is hidden while the sheets are taken on the same stand, and shown once the
    /// inner routine has ended.
    /// </summary>
    IEnumerator TakePoses(string name, string clips, string[] outfit)
    {
        role.Node.Active = false;
        yield return new PoseSheets(roleControl, GLDControl, m_Stand, m_Camera).Take(
            name,
            clips,
            outfit
        );
        role.Node.Active = true;
    }

    void Shoot(string name)
    {
        // The picture is released when the method ends, after it has been saved and its size
        // logged. A save that reports failure logs nothing here.
        using var picture = KVShot.GetScreenShotWithWidth(512, m_Camera, TextureFormat.RGB24);
        if (KVShot.SaveTextureToPersistentDataPath(picture, name))
            Log.Plain($"{name}.png is {picture.Width} by {picture.Height}");
    }

    /// <summary>
    /// Reads digits the same way whatever language the machine is set to; a word that is no whole
    /// number throws.
    /// </summary>
    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    void Order(string name, Action<string[]> run) =>
        DeveloperCommands.Add(
            name,
            words =>
            {
                // A command can still be called once this view is gone, and would then work on
                // destroyed nodes, so it answers with a message instead.
                if (IsGone)
                    return "that works in the scene FittingRoom only";
                run(words);
                // Runs after each command, so that the labels match the role. A command that
                // throws skips it.
                Tell();
                return null;
            }
        );

    void Call(string roleId)
    {
        // The old role goes first, so that two never stand in the same spot. On the first call
        // there is none, and nothing is destroyed.
        role.Live()?.Node.Destroy();
        role = roleControl.CreateTempRole(roleId, "Fitting", m_Stand, true)!;
    }

    void ShowClient(string id)
    {
        // The bare client role is made first and then given the looks of the client asked for.
        // With an unknown id the exception comes after the swap, so the bare role remains.
        Call("client");
        GLDControl.CharacterUnit.UpdateClientRole(
            role,
            GLDControl.CharacterUnit.GetClientBeanByID(id)
                ?? throw new ArgumentException($"no client {id}")
        );
    }

    /// <summary>So many clients side by side, for the bench.</summary>
    void LineUp(int count)
    {
        role.Node.Active = false;
        foreach (
            var (place, client) in GLDControl.CharacterUnit.GetAllClients().Take(count).Index()
        )
        {
            var her = roleControl.CreateTempRole("client", client.ClientID, m_Stand, false)!;
            GLDControl.CharacterUnit.UpdateClientRole(her, client);
            // Centres the row on the stand, .48 apart. With eight, place 0 stands at -3.5 * .48 =
            // -1.68 and place 7 at 1.68.
            her.Node.Position = new((place - (count - 1) / 2f) * .48f, 0, 0);
            her.Animation.Play("standby02");
        }
    }

    void Look(string what, int number)
    {
        var unit = GLDControl.CharacterUnit;
        // Picks the setter by its word before anything is changed; an unknown word throws with the
        // list of those that work.
        Action<KivoRoleEntity, int> change = what switch
        {
            "hair" => unit.AddHairToRole,
            "colour" => unit.ChangeHairColor,
            "eyes" => unit.SetEyecolor,
            "lashes" => unit.SetEyelash,
            "lids" => unit.SetEyeshadow,
            "lips" => unit.SetLipstickColor,
            "face" => (her, face) => unit.SetFace(her, face),
            _ => throw new ArgumentException("hair, colour, eyes, lashes, lids, lips or face"),
        };
        change(role, number);
    }

    void Tell()
    {
        m_Who.Value = role.RoleHolder.id;
        // Sorted by plain character order, so that the same clothes always read the same.
        m_Worn.Value = string.Join(", ", role.Dress.GetAllDressIds().Order(StringComparer.Ordinal));
    }
}
