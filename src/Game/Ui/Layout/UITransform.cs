/// <summary>Changes to an element after layout, which don't affect the room that it takes.</summary>
public sealed class UITransform
{
    public float angle; // degrees, clockwise
    public Vector3 rotation; // degrees about the element's own axes
    public Vector2 pivot = new(0.5f); // shares of the size, from the top left
    public Vector2 scale = Vector2.One;
    public Vector2 offset; // reference units, y down
    public Vector2 skew;

    public override string ToString() => $"A{angle}, R{rotation}, P{pivot}, S{scale}, O{offset}, K{skew}";
}
