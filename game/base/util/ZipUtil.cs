using System.IO.Compression;

namespace Hemline;

/// <summary>Zip archives on the disk. What cannot be done is logged, and answered with false or null.</summary>
public static class ZipUtil
{
    /// <summary>Files that are there already are replaced. It stops at an entry that names a place outside the folder.</summary>
    public static bool Unzip(string archive, string folder) =>
        Try(archive, () => ZipFile.ExtractToDirectory(archive, folder, overwriteFiles: true));

    /// <summary>Packs the files side by side, without their folders.</summary>
    public static bool Zip(string archive, params IEnumerable<string> files) =>
        Try(
            archive,
            () =>
            {
                File.Delete(archive);
                using var zip = ZipFile.Open(archive, ZipArchiveMode.Create);
                foreach (string file in files)
                    zip.CreateEntryFromFile(file, Path.GetFileName(file));
            }
        );

    /// <summary>Packs all that the folder holds, and answers the archive's path.</summary>
    public static string? ZipDirectoryContents(string archive, string folder) =>
        Try(
            archive,
            () =>
            {
                File.Delete(archive);
                ZipFile.CreateFromDirectory(folder, archive);
            }
        )
            ? archive
            : null;

    static bool Try(string archive, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception fault) when (Files.IsOfDisk(fault) || fault is InvalidDataException)
        {
            Log.Error($"{archive}: {fault.Message}");
            return false;
        }
    }
}
