using System.Collections;

/// <summary>Shows a player's character, once it is loaded.</summary>
public sealed class ModalDialog_PlayerProfile : OverlayDialog<ModalDialog_PlayerProfile.Payload>
{
    const string Context = "PlayerProfile";

    public SpawnViewer? spawnViewer;
    public Light? characterLight;

    /// <param name="headPack">The code of the character's skin parts.</param>
    public static void Show(long headPack, string weaponID, bool useOwnLighting, Action? closedAction) =>
        Show(
            new Payload
            {
                headPack = headPack,
                weaponID = weaponID,
                useOwnLighting = useOwnLighting,
                closedAction = closedAction,
            },
            MenuController.uiPrefabs?.prefabDialogPlayerProfile,
            FaderType.Dark
        );

    protected override void Populate() => SetOnClosedDelegate(payloadData.closedAction);

    protected override IEnumerator Populate_Async(DialogBasePayload payload, Action onComplete)
    {
        characterLight?.Enabled = payloadData.useOwnLighting;
        var parts = ProfileIconManager.BuildSkinPartListArray(payloadData.headPack, true);
        yield return GameAssetManager.Instance.LoadManagedCharacter(Context, [.. parts], payloadData.weaponID, "");
        if (spawnViewer != null)
            GameAssetManager.Instance.SpawnManagedCharacter(Context, spawnViewer, Vector3.Zero);
        onComplete();
    }

    protected override void OnHideComplete() => MenuController.Current?.StartCoroutine(ReleaseCharacter());

    IEnumerator ReleaseCharacter()
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        yield return GameAssetManager.Instance.ReleaseManagedCharacter(Context);
        UIHelper.DismissServerWaitDialog();
        base.OnHideComplete();
    }

    public sealed class Payload : DialogBasePayload
    {
        public long headPack;
        public string weaponID = "";
        public bool useOwnLighting;
        public Action? closedAction;
    }
}
