using System.Collections;

// Decides when to update packs, and reports progress to the player and the developers.
public sealed partial class GameAssetManager
{
    const string ProgressContext = "DLC";
    const string LocalPatches = "/PATCH_CDN_ROOT_";

    GameSession? contentUpdateSession;
    int failedUpdates; // after each failure, the next update tries another address

    public static bool PatchV2 => PlayerPatchSettings.patchV2;

    /// <summary>How one pack's version should change.</summary>
    /// <param name="session">The update that knows what is installed.</param>
    public static PatchUpdateParams BuildPatchUpdateParams(
        string appID,
        string packID,
        AssetManager.ApplySession? session
    )
    {
        var consts = MetaConstsManager.metaConsts;
        var installed = AssetManager.ReadPatchDataVersion(packID, AssetManager.ResolveContentPlatform(), session);
        var steps = AssetManager.ResolvePatchVersionMap(appID.Replace(".", ""), consts?.appIDPatchVersionMap ?? []);
        var (from, to) = AssetManager.ResolvePatchUpdatePath(installed, PlayerPatchSettings.Version, steps);
        var root = consts?.cdnRootURLArray is { Length: > 0 } roots
            ? ServerDataManager.FromServer(roots[Instance.failedUpdates % roots.Length].Replace("@", ""))
            : "";
        if (PlayerPatchSettings.localDeploy)
        {
            root = AssetManager.PackageBundleURLRoot(isRemote: false) + LocalPatches;
            (from, to) = (AssetManager.zeroPatchVersion, PlayerPatchSettings.localBuildVersion);
        }
        if (from.Length == 0 || AssetManager.CheckPatchFlagFile(packID, session))
            installed = PatchUpdateParams.Reinstall;
        return new PatchUpdateParams(root, installed, to);
    }

    /// <summary>1 if a pack needs an update, 0 if not, -1 while the server hasn't said.</summary>
    public static int ValidPatchUpdatePath(string packID, string appID, AssetManager.ApplySession? session)
    {
        if (MetaConstsManager.metaConsts == null)
            return -1;
        if (BootSettings.Instance is { patchContent: false })
            return 0;
        return BuildPatchUpdateParams(appID, packID, session).NeedsUpdate ? 1 : 0;
    }

    public static bool ContentPackDeployed(AssetManager.ApplySession? session, string packID) =>
        AssetManager.Instance.ContentPackDeployed(session, packID, AssetManager.ResolveContentPlatform(), local: false);

    public static bool ContentPackRequiresUpdate(AssetManager.ApplySession? session, string packID) =>
        ValidPatchUpdatePath(packID, UlvarAnalyticsManager.BundleVersion, session) == 1;

    /// <summary>Starts an update of these packs to the version that the server wants for the first one.</summary>
    public static AssetManager.ApplySession OpenPatchApplySession(string appID, List<string> installPacks)
    {
        using var present = Open("", ""); // to see what is installed
        var change = BuildPatchUpdateParams(appID, installPacks[0], present);
        return Open(change.CdnRootURL, change.PatchNewVersion);

        AssetManager.ApplySession Open(string root, string newVersion) =>
            AssetManager.Instance.OpenPatchSession(
                root,
                PatchUpdateParams.Project,
                AssetManager.ResolveContentPlatform(),
                newVersion,
                installPacks
            );
    }

    /// <summary>Adds a header with the download size of each pack to the list.</summary>
    /// <param name="appID">No effect: the session knows the version that the application needs.</param>
    public UlvarYieldInstruction EnumeratePatchHeaders(
        string appID,
        AssetManager.ApplySession session,
        List<string> packIDs,
        List<AssetManager.PatchHeader> headers
    )
    {
        var reading = new UlvarYieldInstruction("Enumerate Patch Headers");
        StartCoroutine(reading.During(ReadHeaders(session, packIDs, headers)));
        return reading;
    }

    /// <summary>Updates the packs that need it. The outcome is in <see cref="Patch2.Apply.ResultError"/>.</summary>
    /// <param name="canClean">No effect: an update never has to delete what works.</param>
    /// <param name="assetFallbacks">No effect here: <see cref="BindContent"/> uses them.</param>
    /// <param name="showError">Tells the player of a failure, and waits until he has closed the message.</param>
    public UlvarYieldInstruction UpdatePatches(
        AssetManager.ApplySession session,
        string appID,
        List<string> packIDs,
        bool canClean,
        string[]? assetFallbacks,
        IProgress? iProgress,
        bool showError
    )
    {
        var updating = new UlvarYieldInstruction("UpdatePatches");
        var named = packIDs.FindAll(static pack => pack.Length > 0); // a region may have none
        foreach (var pack in named)
            iProgress?.AddProgressGroup(ProgressContext, pack);
        var installs = named.FindAll(pack => BuildPatchUpdateParams(appID, pack, session).NeedsUpdate);
        if (installs.Count > 0)
            StartCoroutine(updating.During(Update(session, installs, iProgress, showError)));
        else
            session.Apply.PublishResult(); // otherwise an earlier update's failure would count as this one's
        return updating;
    }

    /// <summary>Makes the assets of these packs loadable.</summary>
    /// <param name="assetFallbacks">Lines that name stand-ins for missing assets.</param>
    public UlvarYieldInstruction BindContent(
        AssetManager.ApplySession? session,
        List<string> packIDs,
        string[]? assetFallbacks,
        bool local
    )
    {
        var binding = new UlvarYieldInstruction("BindContent");
        var manager = AssetManager.Instance;
        binding.SetWaiting();
        manager.StartCoroutine(
            manager.BindContent(session, packIDs, AssetManager.ResolveContentPlatform(), local, BindingEnded)
        );
        return binding;

        void BindingEnded(AssetManager.ContentUpdateResult result)
        {
            manager.RegisterAssetFallbacks(assetFallbacks);
            binding.ClearWaiting();
        }
    }

    public bool SessionContentUpdateInProgress => contentUpdateSession != null;

    /// <summary>Updates what a session needs, and calls back once: with true if that failed or was aborted.</summary>
    public void UpdateSessionContent(GameSession theSession, IProgress? iProgress, Action<bool> del)
    {
        contentUpdateSession = theSession;
        StartCoroutine(UpdateContent(theSession, iProgress, del));
    }

    public void AbortSessionContentUpdate() => contentUpdateSession?.ContentApplySession?.Abort();

    IEnumerator UpdateContent(GameSession theSession, IProgress? iProgress, Action<bool> del)
    {
        var result = new UlvarYieldInstruction<int>(1, "UpdateSessionContent");
        yield return theSession.UpdateSessionContent_Async(theSession.SessionContentPack, iProgress, result);
        if (contentUpdateSession == theSession)
            contentUpdateSession = null;
        del(result.Param() != 0);
    }

    static IEnumerator ReadHeaders(
        AssetManager.ApplySession session,
        List<string> packIDs,
        List<AssetManager.PatchHeader> headers
    )
    {
        if (MeteredNetwork.IsKnown)
            yield return BackgroundWork.Start(static () =>
                SystemFacts.IsOnCarrierNetwork = MeteredNetwork.IsInUse().GetAwaiter().GetResult()
            );
        yield return AssetManager.Instance.EnumeratePatchHeaders(session);
        foreach (var pack in packIDs)
        {
            var size = session.Sizes.GetValueOrDefault(pack);
            headers.Add(new AssetManager.PatchHeader { TotalOutputFileLen = size });
        }
    }

    IEnumerator Update(AssetManager.ApplySession session, List<string> packs, IProgress? iProgress, bool showError)
    {
        var names = string.Join('+', packs);
        LogPatchAnalytics("begin2", names, "");
        var applying = AssetManager.Instance.UpdatePatches(session);
        while (applying.keepWaiting)
        {
            foreach (var set in session.Info.ApplySets)
                iProgress?.SetProgress(set.PatchDataFolder, session.Progress);
            yield return null;
        }
        LogPatchAnalytics(session.Error ? "error2" : "end2", names, $"{session.Status}");
        if (session.Error)
        {
            Log.Error($"[PTA] : Error, Exception : {session.Exception?.ToString() ?? "NULL"}");
            failedUpdates++;
            if (showError && session.Exception is not Patch2.Apply.AbortException)
                yield return PatchError(session.Exception);
        }
        session.Apply.PublishResult(); // other updates may have ended in the meantime
    }

    static void LogPatchAnalytics(string id, string data, string? extra)
    {
        AnalyticsDataManager.Instance.LogDlcEvent(id, data);
        Log.Info($"[PATCH] {id} -> {data} -> {extra}");
    }
}
