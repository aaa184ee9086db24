/*
 * Opens the hair salon for the client of any configured order, and reports on the hair she wears
 * there. HairSalon needs the home in its normal state; it creates the order and the client, hides
 * the characters at home and moves the home state to Delivery. The next change of that state leads
 * to Dismiss, which takes the client away and returns the home to Normal. HairAt works only
 * between the two, while the salon is on the canvas.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Only a few clients want their hair done, so any other can be brought in just for it. Her order is not stored.</summary>
sealed class SalonCheats : Cheats
{
    public override CheatPage Page => CheatPage.Wardrobe;

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(HairSalon),
                "Open the hair salon with the client of",
                Silent(HairSalon),
                new CheatField("order", "Q1M1")
            ),
            new(
                nameof(HairAt),
                "Tell the colour of the salon's hair at",
                HairAt,
                new("x", "450"),
                new("y from below", "570")
            ),
        ];

    static void HairSalon(string[] words)
    {
        // Both refusals come before anything is changed, so a refused cheat leaves the home as it
        // was.
        if (
            InherentControl.Control is null
            || Get<GameGlobalData>().CurHomeSate != HomeState.Normal
        )
            throw new CheatRefusal("ERROR : the salon opens at home only");
        if (Game.MissionUnit.GetMissionConfigBean(words[0]) is not { } row)
            throw new CheatRefusal($"ERROR : no order {words[0]}");
        ClosePanel();
        var order = Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!;
        order.State = MissionState.Ordered; // she comes in her own clothes
        var client = Get<InherentData>().CreateClient(order)!;
        client.Node.Position = ShopTalk.GuestPlace;
        client.Node.Turn = new(0, 35, 0);
        client.Dress.ClearClothTransformMotion();
        Get<GameGlobalData>().CurMission = order;
        // Dismiss shows these two again, so whatever is hidden here must be restored there.
        Get<KivoRoleControl>().CurRole?.Node.Active = false;
        Get<GameGlobalData>().MannequinRole?.Node.Active = false;
        InherentControl.UnLoad(HomeState.None);
        StetControl.UnLoad();
        var states = Get<HomeStateChangeSignal>();
        states.Dispatch(HomeState.Normal, HomeState.Delivery);
        // Listening starts only after the dispatch above, or this very change would send her away.
        // Dismiss dispatches the same signal, so it is handed to a tween and not run inside the
        // handler.
        states.AddOnce((_, _) => Tween.Call(client.Node, 0, () => Dismiss(client)));
        DecorationControl.Load();
    }

    static void Dismiss(KivoRoleEntity client)
    {
        var roles = Get<KivoRoleControl>();
        roles.DestoryMainRole(client.DressRecordKey);
        roles.CurRole?.Node.Active = true;
        Get<GameGlobalData>().MannequinRole?.Node.Active = true;
        Get<InherentData>().ClientRole = null;
        Get<GameGlobalData>().CurMission = null;
        Get<HomeStateChangeSignal>().Dispatch(HomeState.Delivery, HomeState.Normal);
    }

    /// <summary>Names the nearest swatch, and compares the saved picture with the one that she wears.</summary>
    static string HairAt(string[] words)
    {
        if (KivoMainController.Canvas_UI?.FirstBelow<DecorationRoleControl>() is not { } salon)
            throw new CheatRefusal("ERROR : the salon is not open");
        var point = new Vector2(Number(words[0], "ERROR : x"), Number(words[1], "ERROR : y"));
        var map = salon.HairRenderer!.Material.GetTexture(KivoRoleLooks.HairMap)!;
        string path = KVShot.GetTexturePersistentDataPath(
            $"hairsalon_hair_{DecorationRoleControl.GetSaveKeyByRole(salon.Role)}"
        );
        // The comparison is between PNG bytes, so "saved" means that encoding the worn picture now
        // gives exactly the file's content.
        string file =
            !File.Exists(path) ? "not saved"
            : File.ReadAllBytes(path).SequenceEqual(map.Png()) ? "saved"
            : "saved otherwise";
        // A point that meets nothing gives null, which differs from the hair's node and so ends as
        // "no hair".
        var hit = salon.HitAt(point);
        string colour =
            hit?.Collider.Node == salon.HairRenderer.Owner.Node
                ? $"colour {NearestSwatch(map.Sample(hit!.Value.Uv2))}"
                : "no hair";
        return $"{words[0]} {words[1]}: {colour}, {file}, turned {salon.Role.Node.Turn.Y:F0}";
    }

    /// <summary>
    /// The distance covers all four components, alpha included. Swatches are reported from 1, so
    /// index 0 reads as "colour 1"; of two equally near, the first wins.
    /// </summary>
    static int NearestSwatch(Vector4 colour) =>
        HairColorData
            .Instance.Swatches.Index()
            .MinBy(swatch => Vector4.Distance(Texture.ToVector(swatch.Item), colour))
            .Index + 1;
}
