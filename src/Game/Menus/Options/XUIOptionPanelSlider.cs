/// <summary>An option between 0 and 1.</summary>
public sealed class XUIOptionPanelSlider : XUIOptionPanel<float>
{
    public XUISliderHelper? slider;

    public void Populate(string name, float value, Action<float>? onChange, Action? onStartDrag, Action? onEndDrag)
    {
        SetName(name);
        Populate(value, onChange, onStartDrag, onEndDrag);
    }

    public void Populate(float value, Action<float>? onChange, Action? onStartDrag, Action? onEndDrag)
    {
        slider?.SetDragHandlers(onStartDrag, onEndDrag);
        StartFrom(value, onChange);
    }

    public float GetActiveValue() => Active;

    public override void InstallEventHandlers() => slider?.InstallEventHandlers();

    public override void RemoveEventHandlers() => slider?.RemoveEventHandlers();

    /// <summary>
    /// A drag must not redraw: that would populate the slider again, which resets its dragActive,
    /// so the drag would stop at its first step without calling onEndDrag. The puck rounds to
    /// hundredths, but Active keeps the value given until the player moves it.
    /// </summary>
    protected override void Redraw() => slider?.PopulateAsShare(Active, share => Change(share, redraw: false));
}
