using System.Text;

namespace Patch2;

// The names of versions, folders and files, on the network and on this machine.
public sealed partial class Apply
{
    public const string HdrFilename = "_hdr_.ulvar";

    const int Patch2VersionId = 0; // the format's version
    const string DataFileExt = ".ulvar";

    /// <summary>Five digits, padded with zeros at the front.</summary>
    public static string FormatVersionId(string? id)
    {
        var digits = string.Concat((id ?? "").Where(char.IsAsciiDigit));
        return digits.PadLeft(ZeroPatchVersionId.Length, '0')[..ZeroPatchVersionId.Length];
    }

    /// <summary>The folder of a patch set below the root of all sets. Ends with a slash, as all folders here.</summary>
    public static string VersionBaseFolder(string project, string platform, string oldId, string newId, string pack) =>
        $"{project}_{platform}/{FormatVersionId(oldId)}_{FormatVersionId(newId)}_{Patch2VersionId:D2}/{pack}/";

    public static string VariantBaseFolder(string versionFolder, int variantId) => $"{versionFolder}{variantId:D2}/";

    public static string FragmentFilename(string variantFolder, int packedFile, int fragment) =>
        $"{variantFolder}{packedFile:D4}_{fragment:D4}{DataFileExt}";

    /// <summary>The version of the set's pack on this machine.</summary>
    public static string GetInstalledVersion(ApplySet set) => FormatVersionId(ReadVersionFromFile(set));

    /// <summary>The text that names the version; empty if there is none.</summary>
    public static string ReadVersionFromFile(ApplySet set)
    {
        try
        {
            PackUpdate.Finish(set.PackFolder);
            var file = $"{set.PackFolder}/{PackUpdate.VersionFile}";
            return File.Exists(file) ? Encoding.UTF8.GetString(PatientFile.Read(file)) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
            return "";
        }
    }

    /// <summary>
    /// Converts a set's names to the form that the applier needs. False if one is missing, or if the pack's name isn't
    /// a plain one.
    /// </summary>
    /// <exception cref="InvalidDataException">The pack's name leads outside the folder of all packs.</exception>
    static bool Validate(ApplyInfo info, ApplySet set)
    {
        string[] names =
        [
            info.ProjectName,
            info.PlatformName,
            set.PatchDataSrcPath,
            set.NewVersionPath,
            set.PatchDataFolder,
        ];
        if (names.Contains("") || PackPath.Of(set.PatchDataFolder) != set.PatchDataFolder)
        {
            Log.Error("[pta] Bad params");
            return false;
        }
        set.PatchDataSrcPath = MyPath.MakePath(MyPath.EnsureEndSeparator(set.PatchDataSrcPath));
        set.NewVersionId = FormatVersionId(set.NewVersionId);
        return true;
    }
}
