/// <summary>The spinner in the corner while a level or a group of screens loads.</summary>
public sealed class TransitionLoadingIcon : MonoSingleton<TransitionLoadingIcon>
{
    const int BlinkFrames = 16;

    public UIGrid? displayGrid;

    [MayBeEmpty]
    public UIGrid? autoGrid; // blinks while the game plays itself

    bool showing;
    bool showingAutoPlay;

    public bool Showing() => showing;

    public void Show(bool show)
    {
        showing = show;
        displayGrid.SetShown(show);
    }

    public void ShowAutoPlay(bool state)
    {
        showingAutoPlay = state;
        autoGrid.SetShown(state);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Show(false);
        ShowAutoPlay(false);
    }

    protected override void OnFrame()
    {
        if (showingAutoPlay)
            autoGrid.SetShown((Time.FrameCount & BlinkFrames) == 0);
    }
}
