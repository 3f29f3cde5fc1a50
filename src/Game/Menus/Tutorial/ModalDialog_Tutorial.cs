/// <summary>The tutor talks to the player, a page at a time. It has to be read: the back key doesn't close it.</summary>
public sealed class ModalDialog_Tutorial : ModalDialog<ModalDialog_Tutorial.Payload>
{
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

    NameField? nameField;
    int page;

    public static bool IsActive() => instance.Alive();

    /// <param name="conversation">"&lt;BR&gt;" parts its pages.</param>
    /// <returns>False for an empty one, which is finished at once.</returns>
    public static bool StartTutorialConversation(string? conversation, Action? finishedDel)
    {
        if (string.IsNullOrEmpty(conversation))
        {
            finishedDel?.Invoke();
            return false;
        }
        var tutorial = TutorialManager.Instance.GetActiveTutorialID();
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

    protected override XUIButtonHelper?[] Buttons() => [xuiButtonOK, xuiButtonInputText];

    protected override void Populate()
    {
        uiTextBlockDialogTitle?.Text = payloadData.title;
        uiTextBlockDialogDesc?.Text = payloadData.conversationLines[page];
        uiGridInput.SetPresent(payloadData.enterName);
        if (payloadData.enterName)
            nameField = new NameField(xuiButtonInputText, valid => xuiButtonOK?.SetActive(valid));
    }

    protected override void OnShowComplete()
    {
        instance = this;
        base.OnShowComplete();
        if (spawnViewer != null && ScenarioManager.Instance?.FindSpawnByMarkupID("SpawnTutorial", false) is { } tutor)
        {
            spawnViewer.SpawnItem(tutor, Vector3.Zero, "enemy_ui_viewer", "", "");
            spawnViewer.SetLayer(MenuLayers.Tutor);
        }
        LineUp(transformCamTutBackground);
        LineUp(transformCamTutForeground);
    }

    protected override void OnHideComplete()
    {
        spawnViewer?.ReleaseItem();
        instance = null;
        base.OnHideComplete();
    }

    static void LineUp(Transform? stand)
    {
        if (
            stand == null
            || MenuOverlay_Tutorial.GetUIRoot() is not { CameraUI: { } camera, CameraTransform: { } place }
        )
            return;
        stand.SetPose(place.Position, place.Rotation);
        stand.SceneObject.GetBelow<Camera>(includeInactive: true)?.OrthographicSize = camera.OrthographicSize;
    }

    void TurnPage()
    {
        if (++page < payloadData.conversationLines.Length)
        {
            uiTextBlockDialogDesc?.Text = payloadData.conversationLines[page];
            return;
        }
        nameField?.Submit(TutorialManager.Instance.Advance);
        HideI();
        payloadData.onFinished?.Invoke();
    }

    public sealed class Payload : DialogBasePayload
    {
        public string title = "";
        public string[] conversationLines = [""];
        public Action? onFinished;
        public bool enterName;
    }
}
