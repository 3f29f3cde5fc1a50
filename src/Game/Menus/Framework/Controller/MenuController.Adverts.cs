/*
 * Plays a video advert over the menus and can free their texture memory meanwhile. PlayUIAdMovie
 * either refuses or starts PlayAdvert, which clears the screen, shows the advert, waits until
 * AdvertWatch has heard of its end, and brings the menus back before it calls back. ReleaseAtlases
 * and RestoreAtlases form a pair through two shared collections: the first records what it let go,
 * the second reloads that and empties them.
 */
using System.Collections;

// Hands the picture to an advert, and takes it back afterwards.
public sealed partial class MenuController
{
    const int FramesToSettle = 6;

    static readonly string[] masterGroups = ["Group/MusicMaster", "Group/SfxMaster", "Group/MusicSfxMaster"];

    readonly List<UIAtlas> releasedAtlases = [];
    /// <summary>
    /// A set, because many elements share one root, which needs only one update on restoring.
    /// </summary>
    readonly HashSet<UIRoot> releasedRoots = [];

    public void PlayUIAdMovie(AdManager.ZoneData? zone, Action<AdManager.Result>? callback) =>
        PlayUIAdMovie(zone, [], callback);

    /// <param name="currentRoots">Hidden while the advert runs.</param>
    public void PlayUIAdMovie(AdManager.ZoneData? zone, SceneObject[] currentRoots, Action<AdManager.Result>? callback)
    {
        // A refusal calls back before this method returns, an accepted advert only frames later;
        // callers must cope with both.
        if (zone == null)
            callback?.Invoke(AdManager.Result.Failure);
        else if (!zone.GetCanView(out var reason))
            callback?.Invoke(reason);
        else
            StartCoroutine(PlayAdvert(zone, currentRoots, callback));
    }

    /// <summary>Frees the memory of the menus' pictures.</summary>
    public void ReleaseAtlases(bool canRestore)
    {
        foreach (var element in Find.Everything<UIElement>())
        {
            if (element is not IAtlas user || element.Transform.Root.Get<SceneRoot>() == null)
                continue;
            user.ReleaseAtlasReferences();
            if (canRestore && element.SceneObject.GetAbove<UIRoot>(includeInactive: true) is { } root)
                releasedRoots.Add(root);
        }
        foreach (var atlas in Find.Everything<UIAtlas>())
        {
            // Without canRestore nothing is recorded, so a later RestoreAtlases won't bring these
            // materials back.
            if (canRestore)
                releasedAtlases.Add(atlas);
            atlas.ForceUnloadMaterial();
        }
    }

    public void RestoreAtlases()
    {
        const UIElement.InvalidateFlags everything =
            UIElement.InvalidateFlags.Measure
            | UIElement.InvalidateFlags.Arrange
            | UIElement.InvalidateFlags.Render
            | UIElement.InvalidateFlags.Mesh;
        // Materials come first, because the roots below are redrawn with them.
        foreach (var atlas in releasedAtlases)
            atlas.ForceLoadMaterial();
        // A root may have been destroyed since the release.
        foreach (var root in releasedRoots.Where(static root => root.Alive()))
        {
            root.InvalidateRecursive(everything, true);
            root.ForceUpdate();
        }
        releasedAtlases.Clear();
        releasedRoots.Clear();
    }

    internal static IEnumerator EndsOfFrames(int count)
    {
        for (var i = 0; i < count; i++)
            yield return Wait.EndOfFrame;
    }

    internal static IEnumerator FadeCompletes()
    {
        // Doesn't wait a single frame if the transition is already complete.
        while (!TransitionManager.TransitionComplete())
            yield return Wait.EndOfFrame;
    }

    IEnumerator PlayAdvert(AdManager.ZoneData zone, SceneObject[] roots, Action<AdManager.Result>? callback)
    {
        // Remembers the earlier value, so that input which was already off stays off after the
        // advert.
        var tookInput = UIManager.ProcessControlEvents;
        UIManager.ProcessControlEvents = false;
        var consts = MetaConstsManager.metaConsts;
        // Decided once for the whole run, so that making way and returning agree on whether there
        // is anything to restore.
        var freesMemory = DeviceSettings.UseSmallMemoryModel
            ? consts.dumpResourcesVideoAd_512
            : consts.dumpResourcesVideoAd_1Gb;
        // Subscribes before Show, so that an event raised during that call isn't missed. Leaving
        // the method unsubscribes it.
        using var watch = new AdvertWatch(zone);

        yield return MakeWayForAdvert(roots, freesMemory);
        if (zone.Show())
        {
            AnalyticsDataManager.Instance.LogAdStarted(UlvarAdManager.ProviderName);
            while (!watch.Ended)
            {
                // Time spent watching would otherwise count as the player's inactivity.
                ResetInactivity();
                yield return Wait.EndOfFrame;
            }
        }
        yield return ReturnFromAdvert(roots, freesMemory);

        UIManager.ProcessControlEvents = tookInput;
        callback?.Invoke(watch.Result);
    }

    IEnumerator MakeWayForAdvert(SceneObject[] roots, bool freesMemory)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        TransitionManager.StartTransitionOutAndHold(TransitionManager.Type.fade);
        yield return FadeCompletes();
        // Only now is the screen covered, so the player doesn't see the roots vanish.
        Array.ForEach(roots, static root => root.Active = false);
        yield return EndsOfFrames(FramesToSettle);
        Array.ForEach(masterGroups, Audio.Pause);
        if (freesMemory)
            ReleaseAtlases(canRestore: true);
        UIHelper.DismissServerWaitDialog();
    }

    IEnumerator ReturnFromAdvert(SceneObject[] roots, bool freedMemory)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        yield return EndsOfFrames(FramesToSettle);
        if (freedMemory)
            RestoreAtlases();
        // Follows the atlases, so that nothing is shown without its pictures. Each root is turned
        // on whatever its state was before, so callers should pass only roots that are showing.
        Array.ForEach(roots, static root => root.Active = true);
        yield return EndsOfFrames(FramesToSettle);
        UIHelper.DismissServerWaitDialog();
        // Ends the fade that MakeWayForAdvert left holding, before the fade in starts.
        TransitionManager.ForceStopTransition();
        Array.ForEach(masterGroups, Audio.Resume);
        TransitionManager.StartTransitionIn(TransitionManager.Type.fade);
        yield return FadeCompletes();
    }

    /// <summary>Learns from the advert service how one advert went.</summary>
    sealed class AdvertWatch : IDisposable
    {
        readonly AdManager.ZoneData zone;
        bool shown;
        bool failed;

        public AdvertWatch(AdManager.ZoneData zone)
        {
            this.zone = zone;
            UlvarAdManager.OnVideoFinished += Finish;
            UlvarAdManager.OnVideoFailed += Fail;
        }

        public bool Ended { get; private set; }

        /// <summary>
        /// Finish(true) gives Success, Fail gives Failure, and Finish(false) leaves both flags down
        /// and so gives Skipped. Success wins if both flags are up.
        /// </summary>
        public AdManager.Result Result =>
            shown ? AdManager.Result.Success
            : failed ? AdManager.Result.Failure
            : AdManager.Result.Skipped;

        public void Dispose()
        {
            UlvarAdManager.OnVideoFinished -= Finish;
            UlvarAdManager.OnVideoFailed -= Fail;
        }

        void Finish(bool wasShown)
        {
            (Ended, shown) = (true, wasShown);
            // An advert that was broken off ends the wait, but isn't logged as seen.
            if (!shown)
                return;
            AnalyticsDataManager.Instance.LogAdSeen(UlvarAdManager.ProviderName);
            AnalyticsDataManager.Instance.LogAdSeenWhy(zone.ID);
        }

        void Fail()
        {
            Ended = failed = true;
            AnalyticsDataManager.Instance.LogAdUnfilled(UlvarAdManager.ProviderName);
        }
    }
}
