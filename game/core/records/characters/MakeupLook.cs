namespace Hemline;

/// <summary>What the make-up table can change about somebody. 0 is a shade wiped off.</summary>
public sealed record MakeupLook(int Hair, int HairColor, int Eyecolor, int Lipstick, int Eyeshadow)
{
    /// <summary>A stored look is read into it.</summary>
    public MakeupLook()
        : this(0, 0, 0, 0, 0) { }

    public static MakeupLook Of(GameGLDCharacterBean bean) =>
        new(
            bean.HairShape,
            bean.HairColor,
            bean.EyecolorIndex,
            bean.LipstickColorIndex,
            bean.EyeshadowIndex
        );

    public void WriteTo(GameGLDCharacterBean bean) =>
        (
            bean.HairShape,
            bean.HairColor,
            bean.EyecolorIndex,
            bean.LipstickColorIndex,
            bean.EyeshadowIndex
        ) = this;

    /// <summary>Somebody who wears this look gets the other one; only what differs is touched.</summary>
    public void Change(KivoRoleEntity role, MakeupLook to)
    {
        var looks = GameGLDControl.Instance!.CharacterUnit;
        if (to.Eyecolor != Eyecolor)
            looks.SetEyecolor(role, to.Eyecolor);
        if (to.Lipstick != Lipstick)
            looks.SetLipstickColor(role, to.Lipstick);
        if (to.Eyeshadow != Eyeshadow)
            looks.SetEyeshadow(role, to.Eyeshadow);
        if (to.Hair != Hair)
            looks.AddHairToRole(role, to.Hair, to.HairColor);
        else if (to.HairColor != HairColor)
            looks.ChangeHairColor(role, to.HairColor);
    }
}
