/*
 * Plays the reveal by scheduling every stage at once in FadeIn, as tweens whose delays all count
 * from that call, so no stage waits for a signal from the one before. Widen, Open and SetAlpha
 * receive the running values and carry the two optional lines along through Edges. OnEnabled first
 * puts the button in its finished state, then starts the reveal if fadeInOnEnable is set.
 */
using static UIElement;

/// <summary>Reveals a button: a cover stretches open sideways, then vertically, and fades away.</summary>
public sealed class UIButtonFadeIn : ScriptComponent
{
    // Times are in seconds; the numbers refer to the three stages.
    public float startDelay = 0.25f;
    public float delay0;
    public float time1 = 0.1f;
    public float delay1;
    public float time2 = 0.1f;
    public float time3 = 0.3f;
    public float startScaleX = 0.025f;
    public float startScaleY = 0.05f;
    public TweenEase easyingType1,
        easyingType2,
        easyingType3;
    public UIBorder? coveringBorder;
    public UIElement? scalingElement;

    [MayBeEmpty]
    public UIBorder? borderTop,
        borderBottom; // lines that move apart with the cover; set both or neither
    public bool fadeInOnEnable;

    /// <summary>
    /// Looked up on first use and then kept, so lines assigned later aren't picked up. If either
    /// line is missing the array is empty, and the loops over it do nothing.
    /// </summary>
    UIBorder[] Edges => field ??= borderTop.Alive() && borderBottom.Alive() ? [borderTop, borderBottom] : [];

    /// <summary>If there is nothing to animate, completes at once.</summary>
    public void FadeIn(Action? onComplete = null)
    {
        if (!scalingElement.Alive() || !coveringBorder.Alive())
        {
            onComplete?.Invoke();
            return;
        }
        ShowCovering();
        SetAlpha(1);
        // At scale zero nothing of the element shows until startDelay has passed and the first
        // tween gives it its starting size.
        scalingElement.Scale = Vector2.Zero;
        foreach (var edge in Edges)
            (edge.Scale, edge.Offset) = (edge.Scale with { X = 0 }, Vector2.Zero);

        // With the default times the stages begin 0.25, 0.35 and 0.45 seconds after the call, and
        // the fade ends at 0.75.
        var widens = startDelay + delay0;
        var opens = widens + time1 + delay1;
        var fades = opens + time2;
        var owner = scalingElement.SceneObject;
        Tween.After(owner, startDelay, () => scalingElement.Scale = new Vector2(startScaleX, startScaleY));
        Tween.Value(owner, startScaleX, 1, time1, Widen).Delay(widens).Ease(easyingType1);
        Tween.Value(owner, startScaleY, 1, time2, Open).Delay(opens).Ease(easyingType2);
        Tween.Value(coveringBorder.SceneObject, 1f, 0, time3, SetAlpha).Delay(fades).Ease(easyingType3);
        Tween.After(SceneObject, fades + time3, () => HideCovering(onComplete));
    }

    public void ShowCovering() => SetVisibility(VisibilityType.Visible);

    public void HideCovering(Action? onComplete = null)
    {
        SetVisibility(VisibilityType.Hidden);
        onComplete?.Invoke();
    }

    protected override void OnEnabled()
    {
        if (!scalingElement.Alive() || !coveringBorder.Alive())
            return;
        scalingElement.Scale = Vector2.One;
        HideCovering();
        if (fadeInOnEnable)
            FadeIn();
    }

    void Widen(float share)
    {
        scalingElement?.Scale = new Vector2(share, startScaleY);
        foreach (var edge in Edges)
            edge.Scale = edge.Scale with { X = share };
    }

    void Open(float share)
    {
        scalingElement?.Scale = new Vector2(1, share);
        if (Edges is not [var top, var bottom])
            return;
        // Half the top line's height, with the definition scaling divided out: a height of 200 at
        // a scalar of 2 gives 50 at share 1, so the lines end at 50 and -50.
        bottom.Offset = new Vector2(0, top.FinalRect.Height / UIManager.DefinitionScalar / 2 * share);
        top.Offset = -bottom.Offset;
    }

    void SetAlpha(float alpha)
    {
        coveringBorder?.VertexColour = coveringBorder.VertexColour with { A = alpha };
        foreach (var edge in Edges)
            edge.VertexColour = edge.VertexColour with { A = alpha };
    }

    void SetVisibility(VisibilityType visibility)
    {
        coveringBorder?.Visibility = visibility;
        foreach (var edge in Edges)
            edge.Visibility = visibility;
    }
}
