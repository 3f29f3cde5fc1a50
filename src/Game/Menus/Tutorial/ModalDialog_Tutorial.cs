/*
 * Shows a conversation with the tutor as a modal dialog, with a 3D character beside the text and,
 * for one tutorial, a field for the player's name. StartTutorialConversation packs the pages into
 * a payload. Populate then fills in the first page, Populate_Async loads a character if needed,
 * and OnShowComplete spawns it. The OK button and the confirm key both lead to TurnPage, which
 * closes the dialog after the last page. What showing takes, the camera usage and the character,
 * OnHideComplete gives back.
 */
using System.Collections;

/// <summary>The tutor talks to the player, a page at a time. It has to be read: the back key doesn't close it.</summary>
public sealed class ModalDialog_Tutorial : ModalDialog<ModalDialog_Tutorial.Payload>
{
    const string Context = "Tutorial";

    /// <summary>
    /// Set once the dialog is fully shown and cleared once it is hidden, so IsActive is still false
    /// while it opens.
    /// </summary>
    static ModalDialog_Tutorial? instance;

    public UITextBlock? uiTextBlockDialogTitle;
    public UITextBlock? uiTextBlockDialogDesc;
    public XUIButtonHelper? xuiButtonOK;
    public XUIButtonHelper? xuiButtonInputText;
    public UIGrid? uiGridInput;

    [MayBeEmpty]
    public SpawnViewer? spawnViewer;

    /// <summary>Has a camera below it that is lined up with the UI's, to draw behind or in front of the tutor.</summary>
    [MayBeEmpty]
    public Transform? transformCamTutBackground,
        transformCamTutForeground;

    /// <summary>
    /// Stays null unless the payload asks for a name, and TurnPage then sends nothing.
    /// </summary>
    NameField? nameField;
    int page;
    /// <summary>
    /// Decided in Populate_Async and read in OnShowComplete, so that the spawning matches what was
    /// loaded.
    /// </summary>
    bool hasLoadedTutor;

    static ModalDialog_Tutorial() => Engine.Ended += static () => instance = null;

    static SMk_Spawn? ScenariosTutor => ScenarioManager.Instance?.FindSpawnByMarkupID("SpawnTutorial", false);

    public static bool IsActive() => instance.Alive();

    /// <param name="conversation">Its pages are separated by "&lt;BR&gt;".</param>
    /// <returns>False for an empty one, which is finished at once.</returns>
    public static bool StartTutorialConversation(string? conversation, Action? finishedDel)
    {
        // The callback runs here too, before the return, so a caller that waits for it goes on
        // even without a dialog.
        if (string.IsNullOrEmpty(conversation))
        {
            finishedDel?.Invoke();
            return false;
        }
        var tutorial = TutorialManager.Instance.GetActiveTutorialID();
        // For the tutorial "enterName" the key is "TX_TUTORIAL_CONVTITLE_enterName". If no such
        // text exists, the title stays empty rather than showing the key.
        var titleKey = $"TX_TUTORIAL_CONVTITLE_{tutorial}";
        var payload = new Payload
        {
            title = TextManager.GetHasMessage(titleKey) ? TextManager.Msg(titleKey) : "",
            conversationLines = conversation.Split("<BR>"),
            onFinished = finishedDel,
            enterName = tutorial == "enterName",
        };
        Show(payload, MenuController.uiPrefabs?.prefabDialogTutorial, FaderType.Dark);
        return true;
    }

    protected override void Bind()
    {
        base.Bind();
        xuiButtonOK?.SetEventHandler(_ => TurnPage());
    }

    protected override void Populate()
    {
        uiRoot.MoveToLayer(MenuLayers.Overlay); // or the side window's handle would stay bright beside it
        // Must be matched by the pop in OnHideComplete, with the same SceneObject.
        MenuController.PushCameraUsage_Overlay(SceneObject);
        uiTextBlockDialogTitle?.Text = payloadData.title;
        uiTextBlockDialogDesc?.Text = payloadData.conversationLines[page];
        uiGridInput.SetPresent(payloadData.enterName);
        // NameField reports validity from its constructor, so OK is already switched off when the
        // dialog opens without a usable name.
        if (payloadData.enterName)
            nameField = new NameField(xuiButtonInputText, valid => xuiButtonOK?.SetActive(valid));
    }

    /// <summary>Loads the tutor if the scenario has none, as before a match.</summary>
    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        var consts = MetaConstsManager.metaConsts;
        // Loading needs a viewer to show the character in, a scenario without its own tutor, and a
        // skin named in the constants.
        hasLoadedTutor = spawnViewer != null && ScenariosTutor == null && consts.onboardingCharSkin != "";
        if (hasLoadedTutor)
            yield return GameAssetManager.Instance.LoadManagedCharacter(
                Context,
                [consts.onboardingCharSkin],
                WeaponManager.Unarmed,
                consts.onboardingCharAnim
            );
        // Comes after the load, so that the character is ready before the dialog is reported as
        // populated. Without a load it is reached with no wait.
        onComplete();
    }

    protected override void OnShowComplete()
    {
        instance = this;
        base.OnShowComplete();
        // The flag is true only if spawnViewer was there, which is why the "!" holds. Otherwise
        // the scenario's own tutor is used, and an animation named "idle" would be passed as
        // "+brain:animSet=idle".
        if (hasLoadedTutor)
            GameAssetManager.Instance.SpawnManagedCharacter(Context, spawnViewer!, Vector3.Zero);
        else
            spawnViewer?.SpawnItem(
                ScenariosTutor,
                Vector3.Zero,
                "enemy_ui_viewer",
                MetaConstsManager.metaConsts.onboardingCharAnim is { Length: > 0 } anim ? $"+brain:animSet={anim}" : "",
                ""
            );
        spawnViewer?.SetLayer(MenuLayers.Tutor);
        LineUp(transformCamTutBackground);
        LineUp(transformCamTutForeground);
    }

    protected override void OnHideComplete()
    {
        spawnViewer?.ReleaseItem();
        GameAssetManager.Instance.ReleaseManagedCharacter(Context);
        instance = null;
        MenuController.PopCameraUsage_Overlay(SceneObject);
        base.OnHideComplete();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Keys count only between the end of showing and the start of closing. Otherwise a press
        // during the closing could finish the conversation a second time.
        if (instance == this && !inShutdown && MenuKeys.Confirms(xuiButtonOK, inDialog: true))
            TurnPage();
    }

    static void LineUp(Transform? stand)
    {
        // Without the overlay's root, or its camera, the stand keeps its pose.
        if (
            stand == null
            || MenuOverlay_Tutorial.GetUIRoot() is not { CameraUI: { } camera, CameraTransform: { } place }
        )
            return;
        stand.SetPose(place.Position, place.Rotation);
        // Position and rotation aren't enough: an orthographic camera also needs the same size, or
        // the two pictures would differ in scale.
        stand.SceneObject.GetBelow<Camera>(includeInactive: true)?.OrthographicSize = camera.OrthographicSize;
    }

    void TurnPage()
    {
        // The page is raised before the test. With three pages, the first two presses show pages 1
        // and 2, and the third makes it 3, which ends the conversation.
        if (++page < payloadData.conversationLines.Length)
        {
            uiTextBlockDialogDesc?.Text = payloadData.conversationLines[page];
            xuiButtonOK?.GetUIButton()?.Renew(); // nobody has read the page yet
            return;
        }
        // The name goes out first, but Advance runs only when the server has taken it. The closing
        // and onFinished below don't depend on that answer.
        nameField?.Submit(TutorialManager.Instance.Advance);
        HideI();
        payloadData.onFinished?.Invoke();
    }

    public sealed class Payload : DialogBasePayload
    {
        public string title = "";
        /// <summary>
        /// Needs at least one entry, because Populate reads the first page unchecked. Split gives
        /// one even for a text without a separator.
        /// </summary>
        public string[] conversationLines = [""];
        public Action? onFinished;
        public bool enterName;
    }
}
