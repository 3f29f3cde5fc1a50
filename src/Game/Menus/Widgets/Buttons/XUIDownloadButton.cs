/// <summary>A button that turns into a bar while the content that it asked for is downloaded.</summary>
public sealed class XUIDownloadButton : ScriptComponent, IProgress
{
    /// <summary>
    /// Slows the clock that progressData is given: a second on screen counts as 0.95 seconds there.
    /// </summary>
    const float ProgressEagerness = 0.95f;

    public XUIButtonHelper? xuiButton; // its screen handles the clicks
    public UIGrid? progressRoot;
    public UIImage? progressImage;
    public UITextBlock? progressTextA;
    public UITextBlock? progressTextB;

    [MayBeEmpty]
    public UIBorder? progressBorderA,
        progressBorderB;

    /// <summary>
    /// Replaced whenever the bar is shown. Weights, groups and sizes must therefore be set after
    /// ShowProgressBar(true), or they are lost with the old data.
    /// </summary>
    ProgressData progressData = new();
    bool showing;

    /// <summary>The bar always starts empty.</summary>
    public void ShowProgressBar(bool show)
    {
        showing = show;
        progressRoot.SetShown(show);
        progressBorderA.SetShown(show);
        progressBorderB.SetShown(show);
        // Emptied on hiding as well as on showing, so that no figures of an earlier download
        // appear before OnFrame writes new ones.
        progressImage?.FillAmount = 0;
        progressTextA?.Text = "";
        progressTextB?.Text = "";
        // Hiding keeps the data, so ProgressComplete can still be asked about the download
        // afterwards.
        if (show)
            progressData = new ProgressData();
    }

    public void SetContextWeight(string context, float weight) => progressData.SetContextWeight(context, weight);

    public void AddProgressGroup(string context, string group) => progressData.AddProgressGroup(context, group);

    public void SetGroupDataSize(string group, int size) => progressData.SetGroupDataSize(group, size);

    public void SetProgress(string group, float value) => progressData.SetProgress(group, value);

    public bool ProgressComplete() => progressData.ProgressComplete();

    public void OnUserCancel() => progressData.OnUserCancel();

    protected override void OnFrame()
    {
        if (!showing)
            return;
        // The bar takes its fill from ProgressCurrent after this update, not straight from the
        // values passed to SetProgress. While the bar is hidden, this clock stands still.
        progressData.Update(Time.Delta * ProgressEagerness);
        progressImage?.FillAmount = progressData.ProgressCurrent();
        progressTextA?.Text = TextManager.Msg("TX_DLC_Loading");
        progressTextB?.Text = TextManager.Msg("TX_DLC_Progress").Replace("<STAT>", BootUI.SizeText(progressData));
    }
}
