/// <summary>Makes the element beside it tremble.</summary>
public sealed class UIRandomOffset : ScriptComponent
{
    public float randomMinX,
        randomMaxX = 1;
    public float randomMinY,
        randomMaxY = 1;
    public float randomMul = 1;

    /// <summary>
    /// Replaces the offset each frame instead of adding to it, so the element doesn't drift; by
    /// default both axes stay within 0 to 1.
    /// </summary>
    protected override void OnFrame() =>
        Get<UIElement>()?.Offset =
            new Vector2(GlobalRandom.Range(randomMinX, randomMaxX), GlobalRandom.Range(randomMinY, randomMaxY))
            * randomMul;
}
