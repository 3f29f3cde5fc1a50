// Rectangles and matrices.
public static partial class Helper
{
    /// <summary>Moves every side inwards. By more than half the size, the result has a negative size.</summary>
    public static Rect ShrinkRect(Rect rc, float xy) => ShrinkRect(rc, xy, xy);

    public static Rect ShrinkRect(Rect rc, float x, float y) =>
        new(rc.X + x, rc.Y + y, rc.Width - 2 * x, rc.Height - 2 * y);

    public static Rect OffsetRect(Rect rc, float x, float y) => rc with { X = rc.X + x, Y = rc.Y + y };

    /// <summary>Scales a rectangle about its centre.</summary>
    public static Rect InflateRect(Rect rc, float scale) => InflateRect(rc, scale, scale);

    public static Rect InflateRect(Rect rc, float scaleX, float scaleY)
    {
        var (width, height) = (rc.Width * scaleX, rc.Height * scaleY);
        var (centreX, centreY) = (rc.X + rc.Width * 0.5f, rc.Y + rc.Height * 0.5f);
        return new Rect(centreX - width * 0.5f, centreY - height * 0.5f, width, height);
    }

    public static Vector3 GetTranslation(in Matrix4x4 m) => m.Translation;

    /// <summary>The rotation that looks along the matrix's forward axis.</summary>
    public static Quaternion GetQuaternion(in Matrix4x4 m) =>
        Rotation.Looking(new Vector3(m.M31, m.M32, m.M33), new Vector3(m.M21, m.M22, m.M23));
}
