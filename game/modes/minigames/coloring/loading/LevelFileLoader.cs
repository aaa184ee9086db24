/*
 * Turns a picture's packed file into the FileBean of its ColoringPictureBean. LoadManager asks
 * Check once a frame, and each answer depends on how far two fields have come: resourceRequest
 * holds the read, and loadWorker the parse that follows it. The worker builds its result
 * privately, and only Check, on the caller's side, hands it to the picture.
 */
using System.Buffers.Binary;

namespace Hemline;

/// <summary>Loads the file of one picture. It is read and parsed on other threads, while the main one asks once a frame.</summary>
public sealed class LevelFileLoader(ColoringPictureBean levelData)
{
    public enum LoadResult
    {
        InProgress,
        Error,
        Complete,
    }

    Task<byte[]?>? resourceRequest;
    LoadWorker? loadWorker;

    /// <summary>
    /// Without a ConfigBean this is just "_bytes", since adding null to a string adds nothing.
    /// </summary>
    string Path => levelData.ConfigBean?.PictureFile + "_bytes";

    public LoadResult Check()
    {
        // Only the first call starts the read; later ones find the task here and look at it.
        resourceRequest ??= Read(Path);
        if (!resourceRequest.IsCompleted)
            return LoadResult.InProgress;
        if (loadWorker is null)
            return StartWorker();
        // The worker's data and error are read only after Stopped, which its thread sets last.
        if (!loadWorker.Stopped)
            return LoadResult.InProgress;
        if (loadWorker.error is { } error)
            return Fail($"level file with Id {levelData.ConfigID}. Error message: {error}");
        levelData.FileBean = loadWorker.data;
        return LoadResult.Complete;
    }

    static Task<byte[]?> Read(string path) => Task.Run(() => Resources.Bytes(path));

    /// <summary>
    /// Does nothing before the parse has begun. A parse stopped midway still sets data, with
    /// regions missing, so Check must not be asked again; LoadManager drops the operation at once.
    /// </summary>
    public void Cancel() => loadWorker?.Stop();

    LoadResult StartWorker()
    {
        // The test for success keeps Result from rethrowing a failed read's exception. Null bytes
        // end here too.
        if (resourceRequest is not { IsCompletedSuccessfully: true, Result: { } bytes })
            return Fail(
                $"level btyes file from resources. Id: {levelData.ConfigID}, Resource path: {Path}"
            );
        loadWorker = new(bytes);
        loadWorker.StartWorker();
        return LoadResult.InProgress;
    }

    static LoadResult Fail(string what)
    {
        Log.Error("[LevelLoadManager] Error loading " + what);
        return LoadResult.Error;
    }

    /// <summary>Parses a picture's file: numbers of 32 bits without any header. No count is believed beyond the bytes that follow it.</summary>
    public sealed class LoadWorker(byte[] levelFileBytes) : Worker
    {
        const int Word = 4,
            LongestSide = 16384;

        int byteIndex;

        public ColoringPictureFileBean? data;

        protected override void Begin() => byteIndex = 0;

        protected override void DoWork()
        {
            var file = new ColoringPictureFileBean { imageWidth = Int(), imageHeight = Int() };
            Need(
                file is { imageWidth: > 0 and <= LongestSide, imageHeight: > 0 and <= LongestSide },
                "size"
            );
            int colours = Count(words: 3);
            Need(colours >= 0, "count of colours");
            for (int i = 0; i < colours; i++)
                file.colors.Add(new((byte)Int(), (byte)Int(), (byte)Int()));
            // Ten words are the least a region takes: colour, four for bounds, three for its
            // number, and two counts that may be 0.
            int regions = Count(words: 10);
            for (int id = 0; id < regions && !Stopping; id++)
                file.regions.Add(ReadRegion(id, colours));
            data = file;
            // Run repeats DoWork until Stop, so without this the parse would go on past the file's
            // end.
            Stop();
        }

        Region ReadRegion(int id, int colours)
        {
            var region = new Region { id = id, colorIndex = Int() };
            Need(region.colorIndex < colours, "colour");
            var (left, bottom) = (Int(), Int());
            // The file holds width and height, but bounds include their last pixel: left 10 and
            // width 5 give right 14.
            region.bounds = new(left, bottom, left + Int() - 1, bottom + Int() - 1);
            region.numberX = Int();
            region.numberY = Int();
            region.numberSize = Int();
            for (int points = Count(words: 2); points > 0; points--)
                region.points.Add(new(Float(), Float()));
            for (int corners = Count(words: 1); corners > 0; corners--)
                region.triangles.Add(Int());
            Need(region.triangles.Count % 3 == 0, "count of corners");
            Need(region.triangles.TrueForAll(i => i >= 0 && i < region.points.Count), "triangle");
            return region;
        }

        /// <summary>How many things of so many words follow.</summary>
        int Count(int words)
        {
            int count = Int();
            // In long, because a huge count times its words would overflow an int and could pass
            // as small.
            Need((long)count * words * Word <= levelFileBytes.Length - byteIndex, "count");
            return count;
        }

        int Int()
        {
            if (byteIndex + Word > levelFileBytes.Length)
                throw new EndOfStreamException("the file is cut");
            byteIndex += Word;
            return BinaryPrimitives.ReadInt32LittleEndian(levelFileBytes.AsSpan(byteIndex - Word));
        }

        float Float()
        {
            float value = BitConverter.Int32BitsToSingle(Int());
            // NaN fails this comparison as well, so it is refused along with infinity.
            Need(Math.Abs(value) <= LongestSide, "point");
            return value;
        }

        void Need(bool isSound, string what)
        {
            if (!isSound)
                throw new InvalidDataException($"an impossible {what} before byte {byteIndex}");
        }
    }
}
