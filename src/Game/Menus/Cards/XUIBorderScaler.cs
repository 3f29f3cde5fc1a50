/// <summary>How thick a card's frames are at its usual size. Cards that share one are measured once.</summary>
public sealed class XUIBorderScaler : ScriptComponent
{
    public RectOffset defaultBorderRarity = new();
    public RectOffset defaultBorderEdge = new();
    public bool initialised;
}
