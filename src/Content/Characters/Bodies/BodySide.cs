namespace Vaskel.Content.Characters;

public enum BodySide
{
    Left,
    Right,
}

static class BodySides
{
    public static readonly BodySide[] Both = [BodySide.Left, BodySide.Right];

    /// <summary>1 for the right side, -1 for the left one.</summary>
    public static int Sign(this BodySide side) => side == BodySide.Right ? 1 : -1;

    public static string Bone(this BodySide side, string name) => (side == BodySide.Right ? "R_" : "L_") + name;
}
