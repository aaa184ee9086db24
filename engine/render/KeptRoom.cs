using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What one camera sees of all that stands still, with its depth. While neither moves, a frame copies it and draws only the people into
/// it. The picture gets the full light, which a processor cannot pay for in one frame: it grows strip by strip, out of sight.
/// </summary>
sealed class KeptRoom
{
    const ClearBufferMask Everything =
        ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit;

    const int StripPixels = 90_000;

    static readonly Drawing drawing = new();

    Sheet? room,
        fine,
        copied;
    ShadowMap? shadow;
    int seen,
        rowsDone;

    /// <summary>Brings the empty room into a picture. False while something of it moves, and shortly after: then it must be drawn.</summary>
    public bool Restore(Camera camera, Target picture)
    {
        int now = Look(camera, picture.Sheet);
        if (now != seen)
        {
            seen = now;
            copied = null;
            rowsDone = 0;
            shadow = null;
            return false;
        }
        if (rowsDone < picture.Sheet.Height)
        {
            DrawStrip(camera, picture.Sheet);
            return false;
        }
        picture.IsRestored = copied == picture.Sheet;
        if (picture.IsRestored)
            room!.CopyTo(picture.Sheet.Frame, picture.Before, Everything);
        else
            room!.CopyTo(picture.Sheet.Frame, Everything);
        copied = picture.Sheet;
        return true;
    }

    static int Look(Camera camera, Sheet sheet)
    {
        var hash = new HashCode();
        hash.Add(camera.Eye);
        hash.Add(camera.Lens);
        hash.Add(camera.Ground);
        hash.Add(sheet.Width);
        hash.Add(sheet.Height);
        foreach (var model in Scenery.Of(camera.World).Models)
            if (model.Still && camera.Sees.Sees(model.Node))
            {
                hash.Add(model.Node.ToWorld);
                hash.Add(model.Version);
            }
        return hash.ToHashCode();
    }

    void DrawStrip(Camera camera, Sheet sheet)
    {
        if ((room?.Width, room?.Height) != (sheet.Width, sheet.Height))
            Free();
        room ??= new(sheet.Width, sheet.Height, 1, true);
        if (fine is null)
        {
            fine = new(sheet.Width, sheet.Height, 4, true);
            return; // that much memory takes a frame's time
        }
        drawing.Collect(camera, Share.Still);
        if (shadow?.Camera != camera)
        {
            shadow = ShadowMap.Draw(drawing, camera);
            if (Drawing.IsLate)
                shadow = null;
            if (Light.For(camera).Shadow)
                return; // enough for one frame
        }
        int rows = StripPixels / sheet.Width;
        var strip = new Area(0, rowsDone, sheet.Width, rowsDone + rows).Within(
            Drawing.Begin(camera, fine)
        );
        if (!strip.IsEmpty)
        {
            Gpu.Gl.Scissor(
                strip.Left,
                strip.Top,
                (uint)(strip.Right - strip.Left),
                (uint)(strip.Bottom - strip.Top)
            );
            Drawing.Clear(camera);
            drawing.Show(camera, shadow);
            if (Drawing.IsLate)
                return;
            fine.CopyTo(room.Frame, strip, Everything);
        }
        rowsDone += rows;
        if (rowsDone < sheet.Height)
            return;
        fine.Free();
        fine = null;
    }

    public void Free()
    {
        room?.Free();
        fine?.Free();
        room = fine = null;
    }
}
