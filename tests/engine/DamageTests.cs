/*
 * Feeds cut, altered or inconsistent bytes to the readers of pictures, meshes and baked files and
 * checks how each answers. Pictures give null or blank pixels, meshes throw, and a baked file is
 * still used but marks the bake as due.
 */
using System.Text;

namespace Tests;

public class DamageTests
{
    /// <summary>
    /// Noise hardly compresses, so half of the file ends amid the pixels and not after them. The
    /// fixed seed gives the same picture on each run.
    /// </summary>
    static byte[] Noise()
    {
        var texture = new Texture(64, 64);
        new Random(1).NextBytes(texture.Pixels);
        return texture.Png();
    }

    static byte[] Mesh(params int[] triangles) =>
        new MeshFile { Meshes = [new("a", new Vertex[3], triangles)] }.Write();

    [Fact]
    public void No_half_of_a_picture_is_shown()
    {
        byte[] whole = Noise();
        byte[] cut = whole[..(whole.Length / 2)];

        Assert.NotNull(Pictures.Decode(whole));
        Assert.Null(Pictures.Decode(cut));
        Assert.NotNull(new PackedPicture(whole, 64, 64).Pixels(64, 64));
        Assert.Null(new PackedPicture(cut, 64, 64).Pixels(64, 64));
        Assert.Null(Texture.Decode(cut));
        // This way gives a texture even for a damaged picture, but all its pixels stay zero.
        Assert.All(Texture.DecodeSoon(cut)!.Pixels, value => Assert.Equal(0, value));
    }

    [Fact]
    public void A_mesh_that_is_cut_or_points_beyond_itself_is_refused()
    {
        byte[] whole = Mesh(0, 1, 2);

        Assert.Single(MeshFile.Read(whole).Meshes);
        // There are three vertices, so 2 is the last valid index and 3 the first beyond them.
        Assert.Throws<InvalidDataException>(() => MeshFile.Read(Mesh(0, 1, 3)));
        // Tries each shorter length, from the empty file to one byte missing.
        for (int length = 0; length < whole.Length; length++)
            Assert.Throws<InvalidDataException>(() => MeshFile.Read(whole[..length]));
    }

    [Fact]
    public void A_damaged_file_of_the_game_is_used_as_far_as_it_goes_and_baked_before_the_next_start()
    {
        string root = Directory.CreateTempSubdirectory("baked-").FullName;
        string key = Baked.Key(root);
        string file = Baked.File(key);
        try
        {
            Files.Write(Baked.IndexFile(root), Baked.IndexText([("sofa", key)]));
            Files.Write(Seal.Beside(file), Seal.Of("whole"u8));
            // The seal belongs to "whole". "whale" has the same length, so only its content gives
            // it away. Both texts are loaded as they are, but the second costs the stamp, which is
            // why it is written anew on each turn.
            foreach (string text in (string[])["whole", "whale"])
            {
                Files.Write(file, text);
                Files.Write(Baked.Stamp(root), "");
                Assert.Equal(text, Encoding.UTF8.GetString(new Baked(root).Load("sofa")!));
                Assert.Equal(text == "whole", File.Exists(Baked.Stamp(root)));
            }
        }
        finally
        {
            Directory.Delete(root, true);
            // The path comes from the key alone, so the file and its seal are deleted by
            // themselves as well as the folder.
            File.Delete(file);
            File.Delete(Seal.Beside(file));
        }
    }
}
