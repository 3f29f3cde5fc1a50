/// <summary>Lets a timeline fade the border on its object.</summary>
public sealed class HUD_FadeBorder : ScriptComponent
{
    public float lerpVal; // the opacity
    public Colour LerpCol;

    protected override void OnFrame()
    {
        if (LerpCol.A != lerpVal)
            Get<UIBorder>()?.Colour = LerpCol = LerpCol with { A = lerpVal };
    }
}
