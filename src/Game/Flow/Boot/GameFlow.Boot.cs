/*
 * Runs one whole boot and repeats it until it succeeds. Boot prepares the screen and the quality
 * settings, unloads the old menus on a restart, and then makes one BootAttempt after another; a
 * failed attempt leads to BootErrorWaitRestart, which waits for ForceRestart before the loop goes
 * on. The attempts call back into the other methods here: TestDevicePerformance early,
 * LoadPostPatchFileGroups once content is installed, and InitExternals near the end, when the
 * profile and the constants are known.
 */
using System.Collections;

// From a freshly started program, or from closed menus, to the point where the menus can run.
public static partial class GameFlow
{
    const float ShadowDistance = 10000;
    const float SecondsBeforeRetry = 1;

    public static List<string> ResolveBootFileGroups() => [ProfileManager.idBoot1, ProfileManager.idBoot2];

    public static List<string> ResolvePostPatchFileGroups() => [ProfileManager.idBoot3, ProfileManager.idBoot4];

    /// <summary>
    /// Union drops duplicates and keeps the order. LogIn adds a progress group for each name, so
    /// the bar counts the tables of LoadPostPatchFileGroups from the start, although they load much
    /// later.
    /// </summary>
    public static List<string> EnumerateBootGroups() =>
        [.. ResolveBootFileGroups().Union(ResolvePostPatchFileGroups())];

    /// <summary>Ends only when the boot has succeeded: after a failure, waits for the player and tries again.</summary>
    public static IEnumerator Boot(int bootCount)
    {
        var bootUI = Controller.bootUI!;
        GameFlowController.ShowDefaultCamera(false);
        bootUI.ShowBootUI(true);
        yield return bootUI.WaitForUlvarLogo();
        Quality.ShaderDetail = ShaderDetail;
        Quality.ShadowDistance = ShadowDistance;
        UIManager.SetTimeSystem(false);
        if (bootCount > 0)
        {
            StartStageTimer("BootUnload");
            yield return StartCoroutine(MenuController.UnloadScenes(destroy: true));
        }
        ProfileManager.Instance.SetBootFileGroups(ResolveBootFileGroups());
        Log.Info($"******** Enter Boot() - bootCount:{bootCount}");

        for (var retries = 0; ; retries++)
        {
            // Each pass needs a new object, since FailedStage and the chosen packs must start
            // empty. There is no limit on the retries.
            var attempt = new BootAttempt(bootCount, retries, bootUI);
            yield return attempt.Run();
            // Null means success. Stage 0 is a failure too, which is why the test is for null and
            // not for zero.
            if (attempt.FailedStage is not { } stage)
                break;
            yield return BootErrorWaitRestart(stage, bootUI);
        }
        yield return TwoFrames();
        Log.Info($"******** Exit Boot() - bootCount:{bootCount}");
    }

    /// <summary>Waits until the player has answered the error dialog, and keeps the screen dark for a moment.</summary>
    public static IEnumerator BootErrorWaitRestart(int stage, BootUI bootUI)
    {
        yield return Core.WaitForEndOfFrame;
        Log.Info($"[SDATA] - Boot Error - waiting for retry [{stage}]");
        // The flag is cleared by Begin in the next attempt, not here. If a restart was requested
        // while the failed attempt was still running, the flag is already set and this wait ends
        // at once.
        while (!GameFlowController.ForceRestart)
            yield return Core.WaitForEndOfFrame;
        bootUI.ShowBootUI(false);
        GameFlowController.ShowDefaultCamera(true);
        var until = Time.RealSinceStart + SecondsBeforeRetry;
        while (Time.RealSinceStart < until)
            yield return null;
        GameFlowController.ShowDefaultCamera(false);
        Log.Info("[SDATA] ******** CONTINUE POST BOOT ERROR ********");
        yield return Core.WaitForEndOfFrame;
    }

    /// <summary>Loads the tables that refer to content, which has to be installed by now.</summary>
    public static RequestHandle LoadPostPatchFileGroups(IProgress iProgress)
    {
        var handle = new RequestHandle("PostPatchFileGroups");
        StartCoroutine(Load());
        return handle;

        IEnumerator Load()
        {
            var failed = false;
            // TakeWhile tests the flag just before it hands out each group, so if idBoot3 fails,
            // idBoot4 is not requested.
            foreach (var group in ResolvePostPatchFileGroups().TakeWhile(_ => !failed))
            {
                var request = ProfileManager
                    .Instance.GetServerFileGroup(group)
                    .RequestFiles($"RequestFiles {group}", share => iProgress.SetProgress(group, share));
                yield return request;
                failed = request.AckResponse();
            }
            // Reached after success and failure alike, because LoadTables waits on this handle and
            // then reads the outcome with AckResponse.
            handle.ResponseHandler(failed);
        }
    }

    /// <summary>Warns the player if his device is known to be too slow, and waits until he has read it.</summary>
    public static IEnumerator TestDevicePerformance()
    {
        // A missing list gives null, which is not true either, so the method then ends without a
        // dialog.
        if (BootTweaks.BootTweakData.lowPerfDevices_iOS?.Contains(UlvarAnalyticsManager.GetDeviceModel()) != true)
            yield break;
        var isRead = false;
        DialogWrapper.MessageBox1(
            "loperf",
            TextManager.Msg("TX_HDR_LowPerfDevice"),
            TextManager.Msg("TX_MSG_LowPerfDevice"),
            NativeDialog.IconType.Alert,
            TextManager.Msg("TX_BTN_LowPerfDevice"),
            _ => isRead = true
        );
        while (!isRead)
            yield return null;
    }

    public static void InitAdvertising() =>
        UlvarAdManager.Initialize(UlvarAdNetworks.Mediation, ProfileManager.Instance.InviteID());

    public static void InitExternals()
    {
        CrashReporter.UserID = ProfileManager.Instance.InviteID();
        InitAdvertising();
        // Set before Init, so that a profile which arrives during Init already finds its handler.
        UlvarFacebookManager.OnProfileReceived = FacebookProfileReceived;
        UlvarFacebookManager.Init();
        UlvarEngineSocialHelper.Instance?.SetLeaderboardRemaps(MetaConstsManager.metaConsts.socialLeaderboards);
        UlvarEngineSocialHelper.Instance?.SetAchievementRemaps(MetaConstsManager.metaConsts.socialAchievements);
    }

    static void FacebookProfileReceived() =>
        AnalyticsDataManager.UpdateFbProperties(
            UlvarFacebookManager.UserId(),
            UlvarFacebookManager.Name(),
            UlvarFacebookManager.Gender(),
            UlvarFacebookManager.Locale(),
            UlvarFacebookManager.NumFriends(),
            UlvarFacebookManager.Email()
        );
}
