/// <summary>The sizes of a card's borders, measured by the first card that refers to it and copied by all later ones.</summary>
public sealed class XUIBorderScaler : Component
{
    public RectOffset defaultBorderRarity = new();
    public RectOffset defaultBorderEdge = new();
    public bool initialised;
}
