/// <summary>Announces that another region is open, with its picture.</summary>
public sealed class ModalDialog_NewRegionUnlocked : ModalDialog<ModalDialog_NewRegionUnlocked.Payload>
{
    public UIImage? uiImageLocation;
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockInfo1;
    public UITextBlock? uiTextBlockInfo2;

    /// <summary>
    /// Bound in Bind, given its picture in Populate and cleaned up in OnHideComplete.
    /// </summary>
    readonly XUIImageLoader imageLocationLoader = new();

    /// <param name="regionIndex">From 0, in the order of the campaign.</param>
    /// <param name="actionContinue">Runs when the dialog begins to close.</param>
    public static void Show(long regionIndex, Action? actionContinue) =>
        Show(
            new Payload { regionIndex = regionIndex, actionContinue = actionContinue },
            MenuController.uiPrefabs?.prefabDialogNewRegionUnlocked,
            FaderType.Dark
        );

    protected override void Bind()
    {
        base.Bind();
        // The dialog itself is passed as the element to click, so there is no separate close
        // button.
        BindButton(this, HideI);
        imageLocationLoader.Bind(uiImageLocation, handleImageVisibility: true);
    }

    protected override void Populate()
    {
        SetOnHideDelegate(payloadData.actionContinue);
        Audio.Post("Music/Title");
        Audio.Post("Amb/Frontend");
        Audio.Stop("Music/CS/Satellite");
        var missions = MissionManager.Instance;
        // An index out of range yields null from ElementAtOrDefault instead of an exception. In
        // that case, or if the region has no campaign or icon, the picture is skipped and the
        // texts are still set.
        if (
            missions.RegionIDs().ElementAtOrDefault((int)payloadData.regionIndex) is { Length: > 0 } region
            && missions.GetCampaign(region)?.cardIcon is { Length: > 0 } picture
        )
            imageLocationLoader.LoadFromPath(picture, null, addMatExtension: true);
        uiTextBlockTitle?.Text = Text("Title");
        uiTextBlockInfo1?.Text = Text("Info1");
        uiTextBlockInfo2?.Text = Text("Info2");
        MenuController.PushCameraUsage_Overlay(SceneObject);
    }

    protected override void OnAndroidBackButton() => HideI();

    protected override void OnHideComplete()
    {
        // Undoes the push in Populate; it needs the same SceneObject.
        MenuController.PopCameraUsage_Overlay(SceneObject);
        imageLocationLoader.CleanUp();
        base.OnHideComplete();
    }

    /// <summary>The region's own text if it has one, else the one for all.</summary>
    string Text(string part)
    {
        var common = $"TX_DIALOG_NewRegionUnlocked_{part}";
        // The key uses the index from 0, while the number put into the text counts from 1. For
        // part "Title" and index 2 the key tried first is TX_DIALOG_NewRegionUnlocked_Title_2,
        // then the one without "_2", and either text is given the value 3.
        var own = $"{common}_{payloadData.regionIndex}";
        var key = TextManager.GetHasMessage(own) ? own : common;
        return UIPalette.Expand(MenuMode_Helpers.WithValue(key, payloadData.regionIndex + 1));
    }

    public sealed class Payload : DialogBasePayload
    {
        public long regionIndex;
        public Action? actionContinue;
    }
}
