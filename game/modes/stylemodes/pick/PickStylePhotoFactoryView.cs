/*
 * Photographs the run's model once for each outfit and leaves the pictures in
 * PickStyleData.StylePhotos, where the phone's posts find them by outfit index. The phone creates
 * this studio, runs TakePhotos to its end and then destroys it.
 */
using System.Collections;

namespace Hemline;

/// <summary>A studio far from the scene, in which the run's model is photographed in each of its outfits before a random venue.</summary>
public sealed class PickStylePhotoFactoryView : GameView
{
    /// <summary>In canvas units: 295 to 400 of the screen's height.</summary>
    const int PhotoWidth = 566;
    const int Venues = 6;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    PickStyleData PickStyleData = null!;

    [Bind]
    Camera photoCam = null!;

    [Bind]
    Plate venue = null!;

    public IEnumerator TakePhotos()
    {
        var characters = GLDControl.CharacterUnit;
        string config = GameGlobalData.GetRoleConfigID(GameRoleID.Client)!;
        // The figure is made under the studio's own node, so it goes when the studio is destroyed.
        var model = roleControl.CreateTempRole(config, nameof(GameRoleID.Client), Node)!;
        model.Node.Name = PickStyleData.Row.ModelID;
        model.Animation.SetAnimatorController("pickstyle_phoneplayer_animator");
        if (characters.GetClientBeanByID(model.Node.Name) is { } client)
            characters.UpdateClientRole(model, client);
        for (int i = 0; i < PickStyleData.TotalAmount; i++)
        {
            yield return null;
            // The upper bound is exclusive, so this gives venues 1 to 6.
            venue.Picture = $"venue/big_venue{Chance.Range(1, Venues + 1)}";
            model.Dress.ChangeOutfit(PickStyleData.Outfit(i));
            characters.DealRoleDress(model);
            PickStyleData.Pose(model, i);
            yield return null;
            // Pose has cleared the cloth's motion already; this clears it again after a frame with
            // the new clothes on.
            model.Dress.ClearClothTransformMotion();
            yield return null;
            yield return Wait.FrameEnd;
            // Pictures are appended, so picture i belongs to outfit i only if the list was empty
            // at the start.
            PickStyleData.StylePhotos.Add(Photos.TakeStrip(PhotoWidth, photoCam));
        }
    }
}
