/// <summary>A thickness on each side of a rectangle: a margin, a padding, a border.</summary>
public sealed record RectOffset
{
    public int left,
        right,
        top,
        bottom;

    public RectOffset() { }

    public RectOffset(int left, int right, int top, int bottom) =>
        (this.left, this.right, this.top, this.bottom) = (left, right, top, bottom);

    public int Horizontal => left + right;

    public int Vertical => top + bottom;
}
