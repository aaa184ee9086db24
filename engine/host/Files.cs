namespace Engine;

/// <summary>Where the game reads its content and keeps what the player earned.</summary>
public static class Files
{
    /// <summary>The checkout.</summary>
    public static string Root { get; } = FindRoot();
    public static string Content { get; } = Path.Combine(Root, "content");

    /// <summary>The player's folder; <c>--data</c> names another one.</summary>
    public static string Data { get; set; } = Path.Combine(Home, "hemline");

    /// <summary>The user's application data, whether that folder can be made or not.</summary>
    public static string Home =>
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );

    /// <summary>The player's folder is thrown away after this run, so nothing waits for the disk.</summary>
    public static bool IsFleeting { get; set; }

    public static bool IsOfDisk(Exception fault) =>
        fault is IOException or UnauthorizedAccessException;

    /// <summary>Returns when what was written would outlive a power cut.</summary>
    public static void Sync(FileStream file) => file.Flush(!IsFleeting);

    /// <summary>A text of content/, or null.</summary>
    public static string? Text(string path) =>
        Path.Combine(Content, path) is var file && File.Exists(file)
            ? File.ReadAllText(file)
            : null;

    /// <summary>Called at every step that touches saved progress; a tour may stop the process there.</summary>
    public static Action? Saving { get; set; }

    /// <summary>The old file stays whole until the new one is: a full disk, a kill or a missing right costs nothing. Throws IOException or UnauthorizedAccessException.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string beside = path + ".new";
        try
        {
            Saving?.Invoke();
            using (var file = File.Create(beside))
            {
                file.Write(bytes);
                Sync(file);
            }
            Saving?.Invoke();
            File.Move(beside, path, true);
            Saving?.Invoke();
        }
        catch
        {
            Try(() => File.Delete(beside));
            throw;
        }
    }

    public static void Write(string path, string text) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Writes what the game can do without: false, logged, when the disk refuses.</summary>
    public static bool TryWrite(string path, ReadOnlySpan<byte> bytes)
    {
        try
        {
            Write(path, bytes);
            return true;
        }
        catch (Exception e) when (IsOfDisk(e))
        {
            Log.Error($"{path}: {e.Message}");
            return false;
        }
    }

    /// <summary>Takes their rights to a file or folder from all other users of the machine. Some disks know no rights.</summary>
    public static void MakePrivate(string path) =>
        Try(() =>
        {
            const UnixFileMode Own =
                UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(path, File.GetUnixFileMode(path) & Own);
        });

    /// <summary>
    /// Copies a damaged file to a name of its own, along with those that have its name and one of the endings, and answers the first copy.
    /// Throws when the disk refuses, and then leaves no copy.
    /// </summary>
    public static string Keep(string path, params string[] endings)
    {
        var parts = endings.Prepend("").Where(ending => File.Exists(path + ending)).ToList();
        string stem = $"{path}.damaged-{Clock.Now:yyyyMMdd-HHmmss}";
        string kept = stem;
        for (int other = 2; endings.Prepend("").Any(ending => File.Exists(kept + ending)); other++)
            kept = $"{stem}-{other}";
        try
        {
            parts.ForEach(part => Write(kept + part, File.ReadAllBytes(path + part)));
            return kept + parts[0];
        }
        catch
        {
            parts.ForEach(part => Try(() => File.Delete(kept + part)));
            throw;
        }
    }

    static IDisposable? held;
    static bool isClaiming;

    /// <summary>
    /// False while another process plays from the same folder: each would save over the other's progress. A folder that cannot be written
    /// needs no claim.
    /// </summary>
    public static bool TryClaimData(out IDisposable? claim)
    {
        string mark = Path.Combine(Data, "playing");
        claim = null;
        isClaiming = true;
        try
        {
            Directory.CreateDirectory(Data);
            claim = File.Open(mark, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception e) when (IsOfDisk(e))
        {
            return e is UnauthorizedAccessException || !File.Exists(mark);
        }
        finally
        {
            held = claim;
        }
        return true;
    }

    /// <summary>The player's folder was moved during the game: claims the one that has its place now. False when somebody else plays there.</summary>
    public static bool TryRenewClaim()
    {
        if (!isClaiming)
            return true;
        held?.Dispose();
        return TryClaimData(out _);
    }

    internal static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e) when (IsOfDisk(e)) { }
    }

    static string FindRoot()
    {
        for (
            string? folder = AppContext.BaseDirectory;
            folder is not null;
            folder = Path.GetDirectoryName(folder)
        )
            if (
                Directory.Exists(Path.Combine(folder, "content"))
                && File.Exists(Path.Combine(folder, "Hemline.slnx"))
            )
                return folder;
        return AppContext.BaseDirectory;
    }
}
