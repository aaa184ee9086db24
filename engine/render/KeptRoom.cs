using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What one camera sees of all that stands still, with its depth. While neither moves, a frame copies it and draws only the people into
/// it. Its edges are finer than in motion, but the light is the same, or shadows would come and go whenever the camera stops. One frame is
/// too short to draw it: it grows strip by strip, out of sight.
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
    int seen,
        rowsDone;

    /// <summary>True when the camera or something of the room has moved since the last frame: the picture is then forgotten.</summary>
    public bool HasChanged(Camera camera, Target picture)
    {
        int now = Look(camera, picture);
        if (now == seen)
            return false;
        seen = now;
        copied = null;
        rowsDone = 0;
        return true;
    }

    /// <summary>Brings the empty room into a picture. False shortly after a change: then it must be drawn.</summary>
    public bool Restore(Camera camera, Target picture)
    {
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

    static int Look(Camera camera, Target picture)
    {
        var hash = new HashCode();
        hash.Add(camera.Eye);
        hash.Add(camera.Lens);
        hash.Add(camera.Ground);
        hash.Add(picture.Size);
        hash.Add(Device.Screen); // no picture is drawn finer than the screen
        Bones? posed = null;
        foreach (var model in Scenery.Of(camera.World).Models)
            if (model.Still && camera.Sees.Sees(model.Node))
            {
                hash.Add(model.Node.ToWorld);
                hash.Add(model.Version);
                if (model.Bones is { } bones && bones != posed)
                    hash.AddBytes(MemoryMarshal.AsBytes(bones.Matrices.AsSpan()));
                posed = model.Bones; // the body, hair and clothes of a figure follow each other
            }
        return hash.ToHashCode();
    }

    void DrawStrip(Camera camera, Sheet sheet)
    {
        int rows = StripPixels / sheet.Width;
        if ((room?.Width, room?.Height) != (sheet.Width, sheet.Height))
        {
            Free();
            room = new(sheet.Width, sheet.Height, 1, true);
            fine = new(sheet.Width, rows, 4, true);
            return; // that much memory takes a frame's time
        }
        drawing.Collect(camera, Share.Still, sheet);
        var window = Drawing.Begin(camera, room!);
        var strip = new Area(0, rowsDone, sheet.Width, rowsDone + rows).Within(window);
        if (!strip.IsEmpty)
        {
            Drawing.Aim(fine!, window.Lower(-rowsDone), strip.Lower(-rowsDone));
            Drawing.Clear(camera);
            drawing.Show(camera, null, strip, isKept: true);
            if (Drawing.IsLate)
                return;
            fine!.CopyTo(room!.Frame, strip.Lower(-rowsDone), strip, Everything);
            Gpu.Settle(); // or the whole picture, which is drawn next, would fetch room for its triangles beside the strip's
        }
        rowsDone += rows;
    }

    public void Free()
    {
        room?.Free();
        fine?.Free();
        room = fine = null;
        drawing.Forget();
    }
}
