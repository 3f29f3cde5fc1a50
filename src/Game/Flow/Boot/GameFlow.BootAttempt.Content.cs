/*
 * Chooses the content packs for the player, brings them up to date and binds them. CheckPatches
 * runs in each frame of the login and calls ChoosePacks once new constants have arrived, so that
 * the progress bar can include a download early. InstallContent runs after the login: it applies
 * the server's patch settings, chooses again if the region has changed, and updates the packs. The
 * two halves share region, installPacks and needsDownload, which ChoosePacks sets together.
 */
using System.Collections;
using Patch2;

public static partial class GameFlow
{
    // Installs the pack that everything needs, and the pack for the player's last region.
    sealed partial class BootAttempt
    {
        const int Kilobyte = 1024;
        const int LocalChunkSize = 1000 * Kilobyte * Kilobyte;
        const int SmallestChunk = 64; // kilobytes; with much less, a first start would take for ever

        readonly MetaConsts? formerConsts = MetaConstsManager.metaConsts; // may name other packs than the server's
        string region = "";
        List<string> installPacks = [];
        /// <summary>
        /// Null until ChoosePacks has run; then true if at least one pack needs an update,
        /// otherwise false.
        /// </summary>
        bool? needsDownload;

        static string AppID => UlvarAnalyticsManager.BundleVersion;

        /// <summary>Finds out, once the constants are known, if the progress bar has to include a download.</summary>
        void CheckPatches()
        {
            // The comparison is with the constants held when this attempt was created, so old ones
            // from an earlier boot don't count as an arrival. The null test keeps this path from
            // choosing twice.
            if (needsDownload == null && MetaConstsManager.metaConsts != formerConsts)
                ChoosePacks();
        }

        void ChoosePacks()
        {
            region = MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType);
            // The common pack has to stay first: InstallContent takes the second entry for the one
            // it can do without.
            installPacks = [GameAssetManager.CommonContentPack()];
            if (GameAssetManager.Instance.RegionContentPack(region) is { Length: > 0 } regionPack)
                installPacks.AddUnique(regionPack);
            using var installed = GameAssetManager.OpenPatchApplySession(AppID, installPacks);
            needsDownload = installPacks.Exists(pack =>
                GameAssetManager.ValidPatchUpdatePath(pack, AppID, installed) == 1
            );
            // With nothing to download, the server's share of the bar goes from 0.4 to 1, as no
            // content progress will come.
            if (needsDownload == true)
                installPacks.ForEach(pack => bootUI.AddProgressGroup(ContentContext, pack));
            else
                ShareProgress(server: 1, content: 0);
        }

        IEnumerator InstallContent()
        {
            if (BootSettings.Instance is { patchContent: false })
                yield break;
            ApplyPatchSettings(MetaConstsManager.metaConsts);
            // Also keeps the shortened list when InstallContent calls itself below: region is
            // unchanged by then, so the packs are not chosen anew.
            if (region != MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType))
                ChoosePacks(); // the player has logged in since, and his last region is different
            var assets = GameAssetManager.Instance;
            using var session = GameAssetManager.OpenPatchApplySession(AppID, installPacks);
            StartStageTimer("UpdatePatches");
            if (needsDownload == true)
                yield return AnnounceDownload(session);
            yield return assets.UpdatePatches(
                session,
                AppID,
                installPacks,
                canClean: true,
                assetFallbacks: null,
                bootUI,
                showError: false
            );
            // Matches a list of exactly two packs. The second pass has only the common pack, so if
            // that one is missing too, it ends in the error branch and the recursion goes no
            // deeper.
            if (Apply.ResultException is Apply.MissingSetException && installPacks is [var common, var dropped])
            {
                Log.Warning($"[PATCH] The server has no {dropped} any more, so the game starts without that region");
                bootUI.SetProgress(dropped, 1);
                installPacks = [common];
                yield return InstallContent();
                yield break;
            }
            if (Apply.ResultError)
            {
                ErrorManager.Instance.PatchError(Apply.ResultException, true);
                FailedStage = PatchStage;
                yield break;
            }
            yield return assets.BindContent(session, assets.AllContentPacks(), assetFallbacks: null, local: false);
            installPacks.ForEach(pack => bootUI.SetProgress(pack, 1));
        }

        IEnumerator AnnounceDownload(AssetManager.ApplySession session)
        {
            bootUI.SetDataStage(BootUI.DataStage.content);
            var headers = new List<AssetManager.PatchHeader>();
            yield return GameAssetManager.Instance.EnumeratePatchHeaders(AppID, session, installPacks, headers);
            // Pairs by position, so the headers have to come in the order of installPacks.
            foreach (var (pack, header) in installPacks.Zip(headers))
                bootUI.SetGroupDataSize(pack, header.TotalOutputFileLen);
            var size = headers.Sum(static header => header.TotalOutputFileLen);
            yield return GameAssetManager.Instance.CarrierDataSizeCheck(size, canCancel: false);
        }

        static void ApplyPatchSettings(MetaConsts consts)
        {
            var isLocal = PlayerPatchSettings.localDeploy;
            var assets = AssetManager.Instance;
            // The server can only switch this off: once it is false, a true from the constants
            // doesn't bring it back.
            assets.patchDownloadUsesWebRequest &= consts.patchDownloadUsesWebRequest;
            assets.patchDownloadWebRequestTimeout = consts.patchDownloadWebRequestTimeout;
            assets.patchDownloadHasUserTimeout = consts.patchDownloadUserTimeoutEnabled;
            Apply.DnldChunkBufSize = Chunk(consts.patchDnldChunkBufSizeKb);
            Apply.DnldTimeoutEngine = consts.patchDnldTimeoutEngineS;
            Apply.DnldTimeoutUser = consts.patchDnldTimeoutUserS;
            Apply.UnpackChunkSize = isLocal ? LocalChunkSize : Chunk(consts.patchUnpackChunkSizeKb);
            Apply.FileCopyChunkSize = isLocal ? LocalChunkSize : Chunk(consts.patchFileCopyChunkSizeKb);

            // Converts to bytes with a lower limit: 16 becomes 64 * 1024 = 65536, as do zero and
            // negative values, while 256 becomes 262144.
            static int Chunk(int kilobytes) => Math.Max(SmallestChunk, kilobytes) * Kilobyte;
        }
    }
}
