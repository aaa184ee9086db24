using System.Collections;
using System.Text;
using SkiaSharp;

namespace Hemline;

/// <summary>A picture on its way. Routines wait for it; then it has a picture or an error.</summary>
public sealed class RemoteImage : IPending
{
    public bool IsDone { get; internal set; }
    public Picture? Picture { get; internal set; }
    public string? Error { get; internal set; }
}

/// <summary>Downloads pictures, and keeps each in a file of the player's folder so that it is downloaded only once.</summary>
public sealed class RemoteImageService(IRoutineRunner routineRunner)
{
    const string Tag = nameof(RemoteImageService);
    const int LongestName = 100,
        LongestFile = 8 << 20,
        LongestSide = 2048;

    static readonly Lock keeping = new();

    readonly string bucketId = (string)
        GameApplication.GetConfiguration("connection")["storageBucketId"];

    public string StorageUrl
    {
        get
        {
            if (bucketId != "")
                return $"{HelmConstants.StorageServer}/{bucketId}";
            Log.Error("Cannot fetch image from storage, bucket Id is not defined", Tag);
            return HelmConstants.StorageServer;
        }
    }

    public RemoteImage LoadRemoteImage(AssetData asset)
    {
        switch (asset.assetType)
        {
            case AssetType.Image:
                return getCachedWWW(asset.value);
            case AssetType.ServerImage:
                return getCachedWWW($"{StorageUrl}/{asset.value}");
            default:
                Log.Error(
                    "Attempting to loading remote image which is not of ServerImage type",
                    Tag
                );
                return getCachedWWW("");
        }
    }

    /// <summary>Only web addresses are followed: they come from other players, and must not name a file of this computer.</summary>
    public RemoteImage getCachedWWW(string url)
    {
        var image = new RemoteImage();
        if (
            Uri.TryCreate(url, UriKind.Absolute, out var address)
            && address.Scheme is "http" or "https"
        )
            routineRunner.StartRoutine(doLoad(image, url, CachePath(url)));
        else
            Fail(image, $"no web address: '{url}'");
        return image;
    }

    /// <summary>The name holds only the first three quarters of an address, 75 bytes at most. Pictures must differ within those.</summary>
    public static string CachePath(string url)
    {
        string name = Convert.ToBase64String(Encoding.UTF8.GetBytes(url))[
            ..Math.Min(LongestName, url.Length)
        ];
        return Path.Combine(Files.Data, name.Replace('/', '_'));
    }

    static IEnumerator doLoad(RemoteImage image, string url, string path)
    {
        bool fromWeb = !File.Exists(path);
        string file = "file://" + path;
        if (!fromWeb)
            Note($"TRYING FROM CACHE {url}  file {file}");
        var reply = Web.Get(fromWeb ? url : file, longest: LongestFile);
        yield return reply;

        // A large picture takes longer than a frame to read and to write.
        var unpacking = Web.IsPrompt
            ? Task.FromResult(Unpack(reply, url, fromWeb ? path : null))
            : Task.Run(() => Unpack(reply, url, fromWeb ? path : null));
        while (!unpacking.IsCompleted)
            yield return null;
        var picture = unpacking.Result;
        if (picture is null)
        {
            if (!fromWeb)
                Forget(path);
            Fail(image, reply.Error ?? $"no picture: {url}");
            yield break;
        }
        if (!fromWeb)
            Note($"SUCCESS CACHE LOAD OF {file}");
        image.Picture = picture;
        image.IsDone = true;
    }

    /// <summary>Only what is a picture is kept.</summary>
    static Picture? Unpack(WebReply reply, string url, string? keptAs)
    {
        var picture = reply.Error is null ? Decode(reply.Bytes, url) : null;
        if (picture is not null && keptAs is not null)
            Keep(url, keptAs, reply.Bytes);
        return picture;
    }

    /// <summary>A small file can claim a picture that would fill the memory, so its size is read first.</summary>
    static Picture? Decode(byte[] bytes, string url)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        return codec is { Info: { Width: <= LongestSide, Height: <= LongestSide } }
            ? Pictures.Decode(bytes, url)
            : null;
    }

    static void Keep(string url, string path, byte[] bytes)
    {
        lock (keeping) // two views may ask for one picture
        {
            Note($"SAVING DOWNLOAD  {url} to {path}");
            if (Files.TryWrite(path, bytes))
                Note($"SAVING DONE  {url} to {path}");
        }
    }

    static void Forget(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception fault) when (Files.IsOfDisk(fault))
        {
            Log.Warning(fault.Message, Tag);
        }
    }

    static void Fail(RemoteImage image, string error)
    {
        Note($"WWW ERROR {error}");
        image.Error = error;
        image.IsDone = true;
    }

    static void Note(string text) => Log.Plain($"{Tag} - {text}", Tag);
}
