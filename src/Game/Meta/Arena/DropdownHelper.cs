/// <summary>A panel that a button opens and closes.</summary>
public sealed class DropdownHelper(UIElement panel, UIImage imageArrow)
{
    /// <summary>
    /// A click's slide lasts this long; Show skips it and sets the end state directly.
    /// </summary>
    const float Seconds = 0.2f;

    /// <summary>
    /// Stays 0 until Show sets it. Toggle scales this height, so Show has to come first.
    /// </summary>
    float maxPanelHeight;

    public bool IsOpen { get; private set; }

    public void Show(float height, bool open)
    {
        (maxPanelHeight, IsOpen) = (height, open);
        Settle();
    }

    public void Toggle()
    {
        IsOpen = !IsOpen;
        // A second click within 0.2 seconds would otherwise leave two tweens writing the height.
        Stop();
        Tween
            .Value(panel.SceneObject, IsOpen ? 0f : 1f, IsOpen ? 1f : 0f, Seconds, SetPanelHeight)
            .Ease(TweenEase.CubicOut)
            .OnComplete(Settle);
    }

    public void Stop() => Tween.CancelAll(panel.SceneObject);

    void Settle()
    {
        SetPanelHeight(IsOpen ? 1 : 0);
        imageArrow.Scale = new Vector2(1, IsOpen ? 1 : -1);
    }

    void SetPanelHeight(float share)
    {
        panel.Height = share * maxPanelHeight;
        panel.SetPresent(share > 0);
    }
}
