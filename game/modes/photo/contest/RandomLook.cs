namespace Hemline;

/// <summary>Makes somebody up for the player to vote on: random clothes, face and colours.</summary>
static class RandomLook
{
    /// <param name="requests">Her outfit meets them; without any it is any complete one.</param>
    public static void Give(
        GameGLDControl game,
        KivoRoleEntity role,
        List<RequestBean>? requests = null
    )
    {
        var looks = game.CharacterUnit;
        role.Dress.AddDressItem(game.BrandUnit.GetRandomSuitByRequests(requests));
        looks.DealRoleDress(role, true, true);
        looks.SetFace(role, Chance.Range(1, 11));
        looks.SetEyecolor(role, Chance.Range(1, 19));
        looks.SetLipstickColor(role, Chance.Range(1, 19));
        looks.SetEyelash(role, Chance.Range(1, 9));
        looks.SetEyeshadow(role, Chance.Range(0, 19));
        looks.ChangeHairColor(role, Chance.Range(1, 21));
    }
}
