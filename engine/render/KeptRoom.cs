using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// What one camera sees of all that stands still, with its depth. While neither moves, a frame copies it and draws only the people into
/// it.
/// </summary>
sealed class KeptRoom
{
    const ClearBufferMask Everything =
        ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit;

    Sheet? room,
        copied;
    int seen,
        drawn;

    /// <summary>Brings the empty room into a picture. False while something of it moves: then it must be drawn.</summary>
    public bool Restore(Camera camera, Target picture)
    {
        int now = Look(camera, picture.Sheet);
        if (now != seen)
        {
            seen = now;
            copied = null;
            return false;
        }
        if (now != drawn || room is null)
            Draw(camera, picture.Sheet);
        drawn = now;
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

    void Draw(Camera camera, Sheet sheet)
    {
        room?.Free();
        room = new(sheet.Width, sheet.Height, 1, true);
        copied = null;
        var fine = new Sheet(sheet.Width, sheet.Height, 4, true);
        Renderer.Draw(camera, fine, Share.Still, RenderQuality.Full);
        fine.CopyTo(room.Frame, Everything);
        fine.Free();
    }

    public void Free() => room?.Free();
}
