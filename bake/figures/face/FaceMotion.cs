using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>What a point of the face hangs on.</summary>
public enum Hold
{
    AboveMouth,
    BelowMouth,
    Skull,
    Jaw,

    /// <summary>The dark behind the teeth, which must stay inside the cheeks.</summary>
    Throat,
}

/// <summary>
/// Where a face's points go. Every change is a smooth field over the face at rest, in face space, so that skin, lashes and brows move
/// together and changes may be added up.
/// </summary>
public static class FaceMotion
{
    const float MouthY = FaceLines.MouthY,
        MouthWidth = FaceLines.MouthWidth;

    public static Vector3 Move(Vector3 rest, Hold hold, FaceState face)
    {
        if (hold == Hold.Skull)
            return rest;
        if (hold == Hold.Throat)
            return new(
                rest.X * (0.94f - 0.25f * face.Round + 0.2f * face.Jaw),
                rest.Y - 15 * face.Open * (rest.Y < MouthY ? 0.9f : 0.15f),
                rest.Z
            );
        bool left = rest.X >= 0;
        var at = rest with { X = Abs(rest.X) };
        var move = OpenMouth(at, hold, face) - RoundTheTeeth(at);
        if (hold != Hold.Jaw)
        {
            // nothing of the face may pull at the back of the head
            float front = Step(5, 35, at.Z);
            if (front > 0)
            {
                move +=
                    (
                        Nose(at, face)
                        + Aged(at) * face.Age
                        + Lips(at, hold, face)
                        + Brows(at, face)
                        + EyeShape(at, face)
                    ) * front;
                move = Lids(at, move, front, face, left ? face.BlinkL : face.BlinkR);
            }
            move += Bones(at, face);
        }
        return new(rest.X + move.X * (left ? 1 : -1), rest.Y + move.Y, rest.Z + move.Z);
    }

    /// <summary>The head's field is flat in front; lips lie on the arch of the teeth, with their corners further back.</summary>
    static Vector3 RoundTheTeeth(Vector3 at)
    {
        float side = at.X / MouthWidth;
        return new(
            0,
            0,
            4.5f
                * side
                * side
                * Exp(-Pow(Max(0, at.X - 17) / 9, 2))
                * Bell(0, at.Y, 0, MouthY, 12)
                * Step(30, 55, at.Z)
        );
    }

    static Vector3 OpenMouth(Vector3 at, Hold hold, FaceState face)
    {
        if (face.Open == 0)
            return default;
        float share = hold == Hold.Jaw ? 1 : JawShare(at, hold);
        float corner =
            at.Y > -48 ? -0.9f * Step(14, 20, at.X) * Bell(at.X, at.Y, 20, MouthY, 9) : 0;
        return new Vector3(corner, -15 * share, -3.5f * share) * face.Open;
    }

    /// <summary>How far a point goes with the lower jaw: lips part in the middle and stay together at the corners.</summary>
    static float JawShare(Vector3 at, Hold hold)
    {
        float line = FaceLines.Mouth(Min(at.X, MouthWidth));
        float low = Step(line + 20, line - 20, at.Y);
        float corner = Pow(Min(1, at.X / MouthWidth), 3.2f);
        float share =
            hold == Hold.AboveMouth
                ? Mix(0, Min(low, 0.5f), corner)
                : Mix(1, Max(low, 0.5f), corner);
        return share * Step(-84, -62, at.Y) * (1 - Step(30, 62, at.X) * 0.55f);
    }

    static Vector3 Nose(Vector3 at, FaceState face)
    {
        float x = at.X,
            y = at.Y,
            tip = Bell(x, y, 0, 11, 6);
        return new(
            Step(0, 7, x)
                * (
                    face.NoseWide * 4.6f * Bell(x, y, 9, 8, 8)
                    + face.NoseBig * 1.4f * Bell(x, y, 5, 16, 10)
                ),
            face.NoseUp * 2.6f * tip - face.NoseLong * 5.2f * Bell(x, y, 0, 9, 9),
            face.NoseUp * 1.2f * tip
                + face.Bridge * 4.4f * Bell(x * 1.4f, y, 0, 33, 10)
                + face.NoseBig * 0.26f * Max(0, at.Z - 81) * Bell(0, y, 0, 18, 14) * Step(-6, 4, y)
        );
    }

    /// <summary>
    /// The years: cheeks sink and hang into jowls, a fold runs from the nose round the mouth, lips thin, brows and the nose's tip come
    /// down, and the chin gets a second one.
    /// </summary>
    static Vector3 Aged(Vector3 at)
    {
        float x = at.X,
            y = at.Y;
        return new Vector3(-1.6f, -2.2f, -2.6f) * Bell(x, y, 42, 12, 10)
            + new Vector3(2.2f, -3, 0.9f) * Bell(x, y, 35, -37, 19)
            + new Vector3(0.8f, -2, 3) * Bell(x, y, 31, -6, 8)
            + new Vector3(0, 0, -2.1f) * Bell(x, y, 20, -6, 5)
            + new Vector3(0, (MouthY - y) * 0.26f, -1.4f) * Bell(x * 0.5f, y, 0, MouthY, 7)
            + new Vector3(0, -2, 0) * Bell(x, y, 48, 62, 10)
            + new Vector3(0, -0.4f, 1) * Bell(x * 0.7f, y, 23, 25, 5)
            + new Vector3(0, -1.6f, 0) * Bell(x, y, 0, 9, 8)
            + new Vector3(0, -5, 3) * Bell(x * 0.6f, y, 0, -76, 11);
    }

    static Vector3 Lips(Vector3 at, Hold hold, FaceState face)
    {
        float x = at.X,
            y = at.Y,
            line = FaceLines.Mouth(Min(x, MouthWidth)),
            fromLine = y - line,
            side = Step(0, 7, x);
        var move = Vector3.Zero;

        float full = Bell(x * 0.55f, y, 0, line, 8) * face.LipFull;
        move += new Vector3(0, fromLine * 0.38f, 1.9f * Step(0.2f, 4, Abs(fromLine))) * full;
        move.X += x * 0.19f * face.LipWide * Bell(x * 0.5f, y, 0, MouthY, 11);

        if (face.Smile != 0)
        {
            // the corners go out, up and back round the teeth, and lift the cheeks
            float corner = Min(1, x / MouthWidth);
            float pull =
                Pow(corner, 1.7f)
                * Exp(-Pow(Max(0, x - MouthWidth) / 11, 2))
                * Bell(0, y, 0, MouthY + 1, 10);
            var smile = new Vector3(6.8f * Step(0, 0.75f, corner), 5.6f, -3.8f) * pull;
            smile.Y -= fromLine * 0.24f * Bell(x * 0.45f, y, 0, line, 8);
            smile += new Vector3(1.2f, 2.6f, 2.6f) * Bell(x, y, 38, 5, 12);
            if (hold == Hold.AboveMouth)
                smile.Y += 2.6f * Min(1, face.Open * 3) * Bell(x * 0.6f, y, 0, MouthY + 3, 8);
            move += smile * face.Smile;
        }
        move.X += face.Wide * 4 * side * Bell(x, y, 20, MouthY, 10);
        if (face.Sad != 0)
        {
            move.Y +=
                face.Sad
                * (1.2f * Bell(x, y, 0, MouthY - 6, 9) - 4.2f * Bell(x, y, 20, MouthY, 8) * side);
            move.Z += face.Sad * 0.8f * Bell(x, y, 0, MouthY - 6, 8);
        }
        if (face.Round != 0)
        {
            move.X -= x * 0.42f * face.Round * Bell(x * 0.75f, y, 0, MouthY, 12);
            move.Z += 3.6f * face.Round * Bell(x * 0.8f, y, 0, MouthY, 9);
        }
        if (face.Press != 0)
        {
            move.Y -= fromLine * 0.42f * face.Press * Bell(x * 0.5f, y, 0, MouthY, 7);
            move.Z -= 1.2f * face.Press * Bell(x * 0.6f, y, 0, MouthY, 6);
        }
        return move;
    }

    static Vector3 Brows(Vector3 at, FaceState face)
    {
        float x = at.X,
            y = at.Y;
        return new(
            -face.BrowIn * 1.2f * Bell(x, y, 16, 66, 9),
            face.BrowUp * 5.5f * Bell(x * 0.7f, y, 22, 68, 12)
                + face.BrowIn * (4.4f * Bell(x, y, 14, 66, 10) - 1.2f * Bell(x, y, 46, 66, 9)),
            0
        );
    }

    static Vector3 EyeShape(Vector3 at, FaceState face)
    {
        float x = at.X - FaceLines.EyeX,
            y = at.Y - FaceLines.EyeY,
            near = 1 - Step(19, 34, Sqrt(x * x + y * y * 1.5f));
        return new Vector3(
                x * 0.16f * face.EyeSize + face.EyeApart * 2.8f,
                y * 0.19f * face.EyeSize + face.EyeTilt * 2.6f * x / 19,
                0
            ) * near;
    }

    static Vector3 Lids(Vector3 at, Vector3 move, float front, FaceState face, float blink)
    {
        float x = at.X - FaceLines.EyeX,
            y = at.Y - FaceLines.EyeY,
            above = y - FaceLines.Upper(x),
            below = FaceLines.Lower(x) - y,
            opening = (FaceLines.Upper(x) - FaceLines.Lower(x)) * (1 + 0.19f * face.EyeSize),
            closing = 0f;
        if (opening <= 0 || (above < -0.3f && below < -0.3f))
            return move;
        if (above > -0.4f)
        {
            float share = 1 - Step(0, 11.5f, above);
            // raised brows open the eyes a little, worried ones let them hang
            float brow =
                0.10f
                * (1 - Step(0, 12, above))
                * (face.BrowUp * (1 - blink) - face.BrowIn * Step(-6, 16, x));
            move.Y += opening * (share * UpperLid(face, x, blink) + brow) * front;
            closing += share;
        }
        if (below > -0.4f)
        {
            float share = 1 - Step(0, 13, below);
            move.Y += opening * share * LowerLid(face, blink) * front;
            closing += share;
        }
        return closing > 0.01f && (above < 12 || below < 12) && Abs(x) < 26
            ? OverTheBall(at, move, x, closing)
            : move;
    }

    static Vector3 OverTheBall(Vector3 at, Vector3 move, float x, float closing)
    {
        float ball = Eye.Front(at.X + move.X, at.Y + move.Y, 1.3f);
        if (at.Z + move.Z < ball)
            move.Z = Mix(move.Z, ball - at.Z, Min(closing, 1) * (1 - Step(15, 22, Abs(x))));
        return move;
    }

    /// <summary>The way of the upper lid in parts of the eye's opening. It meets the lower one where that has risen to.</summary>
    public static float UpperLid(FaceState face, float x, float blink) =>
        (1 - blink)
            * (face.EyeRound * 0.16f - (face.Hood + 0.4f * face.Age) * 0.17f * Step(-16, 14, x))
        - blink * (0.99f - LowerLid(face, blink));

    /// <summary>The lower lid rises with the cheeks, so that laughing eyes become arches.</summary>
    static float LowerLid(FaceState face, float blink) =>
        0.13f * face.Squint + 0.06f * face.Smile + 0.04f * blink + 0.40f * blink * face.Squint;

    static Vector3 Bones(Vector3 at, FaceState face)
    {
        float x = at.X,
            y = at.Y,
            z = at.Z,
            cheek = face.Cheek * 4.5f * Bell(x, y, 42, 13, 14) * Step(5, 35, z),
            jaw =
                face.Jaw
                * 7
                * Step(-66, -38, y)
                * (1 - Step(-18, 22, y))
                * Step(-45, -5, z)
                * Step(6, 34, x),
            // widest at the cheekbones, or she would be a pear; not the ears, the mouth and the neck
            full =
                face.Full
                * 0.095f
                * Step(48, 14, y)
                * Step(-76, -22, y)
                * Step(12, 40, x)
                * Step(-8, 28, z),
            chinZone = Step(25, 55, z);
        return new(
            cheek * 0.45f
                + jaw
                + x * full
                + x * 0.38f * face.ChinWide * Step(-34, -52, y) * Step(-74, -62, y) * chinZone,
            -face.Chin * 7.5f * Step(-30, -54, y) * Step(-78, -62, y) * chinZone,
            cheek * 0.78f + face.Full * 1.8f * Bell(x, y, 37, -6, 18)
        );
    }
}
