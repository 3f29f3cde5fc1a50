/*
 * Carries out a single try at booting, as a fixed row of steps that depend on each other. Run
 * starts them in turn and stops at the first that leaves FailedStage set, or after which the
 * server layer reports a fatal error. LogIn brings the profile and the constants, TakeProfile
 * hands them to the rest of the game, InstallContent and LoadTables bring content and the tables
 * that refer to it, and Finish prepares the menus. The caller reads FailedStage afterwards and
 * decides whether to make a new attempt.
 */
using System.Collections;

public static partial class GameFlow
{
    /// <summary>The mission that a new player starts in.</summary>
    public const string FirstMission = "2C726305";
    public const string FirstStage = "1";

    /// <summary>One pass of the boot: login, content, tables, and whatever else the menus need.</summary>
    sealed partial class BootAttempt(int bootCount, int retries, BootUI bootUI)
    {
        const string ServerContext = "SVR";
        const string ContentContext = "DLC";
        const string LoadingContext = "GLD";

        /// <summary>
        /// These numbers reach the log through BootErrorWaitRestart. Zero is a real failure here;
        /// only null stands for success.
        /// </summary>
        const int ServerStage = 0;
        const int TablesStage = 1;
        const int PatchStage = 1000;

        /// <summary>The stage that failed, as named in the log; null if all went well.</summary>
        public int? FailedStage { get; private set; }

        static ProfileManager Profile => ProfileManager.Instance;

        public IEnumerator Run()
        {
            // The order matters: the packs depend on the player's region and the constants from
            // the login, and the post-patch tables need installed content. The methods are only
            // named here, so a step after a failure is not even created.
            Func<IEnumerator>[] steps = [Begin, LogIn, TakeProfile, InstallContent, LoadTables, Finish];
            foreach (var step in steps)
            {
                yield return step();
                // After a fatal error in any request, the server layer drops all requests until a restart.
                if (ServerDataManager.Instance.ServerErrorFatal())
                    FailedStage ??= ServerStage;
                // Set by the step itself or by the check above, which keeps a number that is
                // already there: a failed install stays 1000 even if the server error is fatal as
                // well.
                if (FailedStage != null)
                    yield break;
            }
            Log.Info($"******** Boot Loop Complete : bootCount : {bootCount} retries : {retries}");
        }

        IEnumerator Begin()
        {
            Log.Info($"******** Boot Loop : bootCount : {bootCount} retries : {retries}");
            bootUI.ShowBootUI(true);
            bootUI.SetDataStage(BootUI.DataStage.server);
            if (retries > 0)
                yield return OnBootRetry(retries);
            StartStageTimer("PreSplash");
            EventManager.BroadcastEvent("OnBeginBootFlow");
            // Takes back the request that led to this boot. If it stayed set, RunGame would skip
            // the menus and the next boot error would not wait for the player. A request made
            // after this line survives until the next attempt or boot.
            GameFlowController.ForceRestart = false;
            GameFlowController.InitInactivityTimeOut();
            TransitionManager.ForceStopTransition();
            Controller.bootCamera?.SceneObject.Active = false;
            Profile.BootReset();
            // Later boots skip the early steps below. A retry of the first boot still has
            // bootCount 0 and goes through them again.
            if (bootCount > 0)
                yield break;
            yield return OnEarlyTweakLoaded();
            yield return TestDevicePerformance();
        }

        IEnumerator LogIn()
        {
            // Assumes a download until ChoosePacks knows better; without one it changes the shares
            // to 1 and 0.
            ShareProgress(server: 0.4f, content: 0.6f);
            bootUI.SetContextWeight(LoadingContext, 0);
            foreach (var group in EnumerateBootGroups())
                bootUI.AddProgressGroup(ServerContext, group);
            Log.Info($"[SDATA] - Begin server login (bootCount : {bootCount})");
            Controller.OnBeginLoadServerData();
            ErrorManager.Instance.RegisterServerRetryHandler();
            var login = Profile.BootServer(bootUI);
            StartStageTimer("WaitForProfile");

            var knowsProgress = false;
            // Polls instead of yielding on the login itself, since the profile and the constants
            // can arrive before the request ends, and the bar should take them into account at
            // once.
            while (login.keepWaiting)
            {
                Controller.UpdateServerBootTime();
                // Once the result is true, the method is not called again, so the group for the
                // tutorial is added at most once.
                knowsProgress = knowsProgress || CheckTutorialProgress();
                CheckPatches();
                yield return Core.WaitForEndOfFrame;
            }
            if (login.AckResponse())
                FailedStage = ServerStage;
            else
                CheckPatches(); // the constants may have arrived in the same frame as the answer
        }

        /// <summary>A player who starts in a mission waits for tables that otherwise load behind the menus.</summary>
        /// <returns>False until the profile has arrived.</returns>
        bool CheckTutorialProgress()
        {
            if (string.IsNullOrEmpty(Profile.AdminID()))
                return false;
            // A player without data for this stage counts as one who hasn't won.
            var hasWon = MissionManager.Instance.MissionUserStageData(FirstMission, FirstStage)?.Achieved(0) ?? false;
            if (!hasWon && BootSettings.Instance is { enableTutorial: true })
                bootUI.AddProgressGroup(ServerContext, ProfileManager.idPostBoot);
            return true;
        }

        IEnumerator TakeProfile()
        {
            if (!BootTweaks.HasProducts)
            {
                yield return BootTweaks.RefreshBootTweak(); // the server may be available again
                PurchaseManager.Instance.InitEarly();
            }
            DeviceSettings.ApplyTweakSheetProperties();
            StartStageTimer("OnProfileReady");
            // Waits for the listeners one by one before the components below awake, so these find
            // the managers with the profile taken in.
            yield return OnProfileReady(bootCount);
            AnalyticsDataManager.Instance.LogFirstLaunch(Profile.ProfileCreatedDuringLogin);
            DuzivUdizorEzo.SaveId(Profile.InviteID() ?? "", Profile.Random2());
            StartStageTimer("PostBootAwake");
            Controller.AwakePostBootComponents();
            var consts = MetaConstsManager.metaConsts;
            AssetManager.Instance.asyncLoading = consts.asyncLoading;
            ServerDataManager.KeepServer(consts.svrUrlInd);
            WaitUIManager.Instance.SpinnerVisDelay = consts.uiSpinnerVisDelay;
        }

        IEnumerator LoadTables()
        {
            // Not waited for here, so that the scenes load beside the tables; Finish waits for
            // GlobalScenesReady. On a retry or a later boot the call has no effect.
            StartCoroutine(GameFlowController.LoadGlobalScenes(Controller.globalScenesPrefab));
            StartStageTimer("LoadPostPatchServerFiles");
            var tables = LoadPostPatchFileGroups(bootUI);
            yield return tables;
            if (tables.AckResponse())
                FailedStage = TablesStage;
        }

        IEnumerator Finish()
        {
            StartStageTimer("LoadCommonComponents");
            yield return GameFlowController.LoadCommonComponents();
            StartStageTimer("InitExternals");
            InitExternals();
            BootSettings.PropDebugTweaks();
            ReportLinks();

            MenuMode_MissionSelect.Forget();
            MenuMode_MissionSelect.displayForNewRegionIndex = MissionManager.Instance.FollowNewRegion();
            var region = MissionManager.Instance.LoadCurrentRegionData(MissionManager.rifleMissionType);
            yield return region;
            // The outcome isn't used, so a failed region load alone doesn't set FailedStage. A
            // fatal server error still does, through the check in Run.
            region.AckResponse();
            TutorialManager.Instance.ReadStatus();
            AdManager.Instance.Cache(force: true);
            bootUI.SetDataStage(BootUI.DataStage.loading);
            // The flag stays set for the rest of the run, so later boots pass straight through.
            while (!GameFlowController.GlobalScenesReady)
                yield return Core.WaitForEndOfFrame;
        }

        static void ReportLinks()
        {
            if (Profile.ProfilePlatformLinkedDuringLogin)
                AnalyticsDataManager.Instance.LogPlatformSignUp("During Login");
            if (Profile.ProfileDeviceLinkedResultDuringLogin is { Length: > 0 } result)
                AnalyticsDataManager.Instance.LogDeviceLinked(result);
        }

        void ShareProgress(float server, float content)
        {
            bootUI.SetContextWeight(ServerContext, server);
            bootUI.SetContextWeight(ContentContext, content);
        }
    }
}
