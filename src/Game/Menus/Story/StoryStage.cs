/*
 * Puts the speaker and the faction's background on the screen, and brings him and the message box
 * on at one moment. Begin resets the state, Show takes what each page needs, and Open reports that
 * loading is over. Appear takes effect once per visit, when the stage is open and the background's
 * timeline reaches its event or there is no timeline to wait for. Until then Show only notes who
 * speaks; afterwards it swaps him at once.
 */
using System.Collections;
using Ulvar;

/// <summary>The speaker, and the faction's background, whose timeline says when he and his words appear.</summary>
/// <param name="onAppear">Runs when they do.</param>
public sealed class StoryStage(UIElementCollection_StoryBoard elements, Action onAppear)
{
    public const string AppearEvent = "Event - CharacterAppear";

    const string Context = "StoryBoard";

    readonly XUIObjectLoader bgrdLoader = new();
    readonly XUIImageLoader bossImageLoader = new();
    SceneObject? bgrdGO;
    string speaker = ""; // one of the scenario's figures; empty for the one that was loaded
    /// <summary>
    /// Null until somebody has been shown in this visit. It differs from "", the loaded speaker, so
    /// even he gets past the check in ShowSpeaker the first time.
    /// </summary>
    string? shownSpeaker;
    bool hasLoadedSpeaker;
    bool isOpen;

    public bool HasAppeared { get; private set; }

    public void Begin()
    {
        (HasAppeared, isOpen, shownSpeaker) = (false, false, null);
        elements.timelineMessageBox.PlayRange("Default", forceUpdate: true);
    }

    /// <summary>Loads the speaker for pages that name nobody; an empty skin loads none.</summary>
    public IEnumerator LoadSpeaker(string skin, string weapon, string anim)
    {
        if (skin == "")
            yield break;
        yield return GameAssetManager.Instance.LoadManagedCharacter(
            Context,
            [skin],
            weapon == "unArmed" ? WeaponManager.Unarmed : weapon,
            anim
        );
        // Set only after the load has finished, so ShowSpeaker can't spawn a character that is
        // still loading.
        hasLoadedSpeaker = true;
    }

    /// <summary>Lets the background go on past its event, now that everything is loaded.</summary>
    public void Open()
    {
        isOpen = true;
        // A timeline calls Appear through its event, and a background still loading is dealt with
        // in ShowBackground. That leaves no background, or one without a timeline, where nothing
        // else would bring the speaker on.
        if (!bgrdLoader.GetIsLoading() && bgrdGO?.Get<TimelineController>() == null)
            Appear();
    }

    public void Show(string speaker, string faction, string bossImage)
    {
        // Anything but an empty name or "1" to "3" becomes figure "0", so "7" gives "0".
        this.speaker = speaker is "" or "1" or "2" or "3" ? speaker : "0";
        if (HasAppeared)
            ShowSpeaker();
        if (bossImage != "")
            bossImageLoader.LoadFromPath(bossImage, ShowMugShot, addMatExtension: true);
        if (EnemyManager.Instance.GetFaction(faction)?.bgrdAnimPrefab is { Length: > 0 } background)
            bgrdLoader.LoadFromPath(background, ShowBackground);
    }

    public IEnumerator ReleaseSpeaker(Action done)
    {
        hasLoadedSpeaker = false;
        yield return GameAssetManager.Instance.ReleaseManagedCharacter(Context);
        done();
    }

    public void End()
    {
        bgrdGO?.Destroy();
        bgrdGO = null;
        bgrdLoader.CleanUp();
        bossImageLoader.CleanUp();
        elements.spawnViewer.ReleaseItem();
    }

    void ShowBackground(AssetRef asset)
    {
        // Each page can load a background again, and without this the copies would pile up under
        // timelineParent.
        bgrdGO?.Destroy();
        bgrdGO = asset.GetAsset<SceneObject>()?.Copy();
        bgrdGO?.Transform.SetParent(elements.timelineParent, keepWorldPose: false);
        ShowMugShot();
        if (bgrdGO?.Get<TimelineController>() is { } timeline)
        {
            timeline.EventCallback = OnTimelineEvent;
            timeline.PlayRange("Play");
        }
        else if (isOpen)
        {
            Appear();
        }
    }

    /// <summary>Runs when the background has come and when the portrait has, in whichever order they do.</summary>
    void ShowMugShot()
    {
        if (bossImageLoader.GetMaterial() is { } portrait)
            Helper.FindInChildren<MeshRenderer>(bgrdGO, "MugShot")?.Material?.MainTexture = portrait.MainTexture;
    }

    TimelineEventCallbackData.ReturnType OnTimelineEvent(TimelineEventCallbackData data)
    {
        if (data is not { EventType: TimelineEvent.EventTypes.OnThreadEnable, TimelineEvent.Name: AppearEvent })
            return TimelineEventCallbackData.ReturnType.Continue;
        if (!isOpen)
            return TimelineEventCallbackData.ReturnType.Pause;
        Appear();
        return TimelineEventCallbackData.ReturnType.Continue;
    }

    void Appear()
    {
        // A later page can play a timeline again and reach the event once more; the box must not
        // open a second time.
        if (HasAppeared)
            return;
        // Has to be set before onAppear, because ShowButtons reads it and would otherwise keep the
        // buttons of new orders hidden.
        HasAppeared = true;
        ShowSpeaker();
        elements.timelineMessageBox.PlayRange("StoryBoxAppear");
        onAppear();
    }

    void ShowSpeaker()
    {
        if (speaker == shownSpeaker)
            return;
        shownSpeaker = speaker;
        elements.spawnViewer.Show(false); // the loaded speaker outlives his release
        elements.spawnViewer.ReleaseItem();
        if (speaker != "")
            MenuController.Instance!.SpawnUICharacter(elements.spawnViewer, $"{nameof(MenuMode_StoryBoard)}_{speaker}");
        else if (hasLoadedSpeaker)
            GameAssetManager.Instance.SpawnManagedCharacter(Context, elements.spawnViewer, Vector3.Zero);
        elements.spawnViewer.Show(true);
    }
}
