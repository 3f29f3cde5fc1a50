using System.Collections;
using System.Text.Json;

// Which version of each pack is installed, which one the server wants, and the updates between them.
public sealed partial class AssetManager
{
    /// <summary>The version of a pack that isn't installed.</summary>
    public const string zeroPatchVersion = Patch2.Apply.ZeroPatchVersionId;

    const char MapSeparator = '|';
    const char VersionSeparator = ':';

    /// <summary>Starts an update of packs to a version. Doesn't download anything yet.</summary>
    /// <param name="cdnRootURL">The address below which the patch sets are.</param>
    public ApplySession OpenPatchSession(
        string cdnRootURL,
        string project,
        string platform,
        string newVersion,
        IEnumerable<string> packIDs
    )
    {
        var named = packIDs.Where(static pack => pack.Length > 0).ToList();
        named.ForEach(pack => DropVersionIfDamaged(pack, platform));
        return new(cdnRootURL, project, platform, newVersion, named);
    }

    /// <summary>Finds out the download size for each pack of the session.</summary>
    public UlvarYieldInstruction<ApplySession> EnumeratePatchHeaders(ApplySession session) =>
        Run(session, session.Apply.DoGetHeaders(session.Info), "PatchHdrs");

    /// <summary>Downloads and applies what the session's packs need. The session has the outcome.</summary>
    public UlvarYieldInstruction<ApplySession> UpdatePatches(ApplySession session) =>
        Run(session, ApplyPatches(session), "PatchApply");

    /// <summary>The installed version of a pack.</summary>
    public static string ReadPatchDataVersion(string packID, string platform, ApplySession? session)
    {
        if (session != null)
            return session.ReadPatchDataVersion(packID);
        var file = $"{ResolveDataPathRoot}{platform}/{packID}/PatchVersion.txt";
        try
        {
            return File.Exists(file)
                ? UlvarJson.ToObject<PatchDataVersion>(File.ReadAllText(file), UlvarJson.JsonLib.EngineJson)!.version
                : zeroPatchVersion;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"[PATCH] {file} can't be read, so its pack counts as not installed: {error.Message}");
            return zeroPatchVersion;
        }
    }

    /// <summary>The possible updates for an application, as lines of two versions with a colon between them.</summary>
    /// <param name="map">Lines of an application, a bar, and such an update; a star stands for all others.</param>
    public static string[] ResolvePatchVersionMap(string appID, string[] map)
    {
        var lines = map.Select(static line => line.Split(MapSeparator))
            .Where(static parts => parts.Length > 1)
            .ToLookup(static parts => parts[0], static parts => parts[1]);
        var group = Array.Find([appID, "*", "****"], lines.Contains);
        return group == null ? [] : [.. lines[group]];
    }

    /// <summary>The versions to update from and to: from the installed one or from nothing. Empty if none.</summary>
    /// <param name="filterVersion">The only version allowed; empty for any.</param>
    public static (string Old, string New) ResolvePatchUpdatePath(
        string installedVersion,
        string filterVersion,
        string[] patchVersionMap
    )
    {
        var steps = patchVersionMap
            .Select(static line => line.Split(VersionSeparator))
            .Where(parts => parts.Length > 1 && (filterVersion.Length == 0 || parts[1] == filterVersion))
            .ToArray();
        var step =
            Array.Find(steps, parts => parts[0] == installedVersion)
            ?? Array.Find(steps, static parts => parts[0] == zeroPatchVersion);
        return step == null ? ("", "") : (step[0], step[1]);
    }

    /// <summary>Whether a pack is unusable, because no version of it is completely installed.</summary>
    public static bool CheckPatchFlagFile(string packID, ApplySession? session) =>
        session != null ? !session.VersionDataExists(packID) : File.Exists(PatchFlagFilePath(packID));

    /// <summary>A file that exists while a pack is being changed without a session.</summary>
    public static string PatchFlagFilePath(string packID) => $"{DeviceDataFolder}/PatchStatus_{packID}.txt";

    public static void WritePatchFlagFile(string packID, string oldVersion, string newVersion) =>
        File.WriteAllText(PatchFlagFilePath(packID), $"{oldVersion}{VersionSeparator}{newVersion}");

    public static void DeletePatchFlagFile(string packID) => File.Delete(PatchFlagFilePath(packID));

    static IEnumerator ApplyPatches(ApplySession session)
    {
        yield return session.Apply.DoApplyPatch(session.Info);
        Log.Info("[PATCH] Apply complete");
    }

    UlvarYieldInstruction<ApplySession> Run(ApplySession session, IEnumerator phase, string id)
    {
        var running = new UlvarYieldInstruction<ApplySession>(session, id);
        StartCoroutine(running.During(phase));
        return running;
    }

    /// <summary>The size of one pack's update.</summary>
    public sealed class PatchHeader
    {
        public int TotalOutputFileLen; // bytes to download
    }

    sealed class PatchDataVersion
    {
        public string version = zeroPatchVersion;
    }
}
