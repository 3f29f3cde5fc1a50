namespace Vaskel.Content;

/// <summary>
/// Says where parts go. Turning and scaling happen about the part's own origin, wherever it stands, so the order in
/// which a part is moved and turned doesn't matter.
/// </summary>
public static class Placing
{
    public static T At<T>(this T part, float x = 0, float y = 0, float z = 0)
        where T : Part => part.At(new Vector3(x, y, z));

    public static T At<T>(this T part, Vector3 position)
        where T : Part => (T)part.PlacedAt(part.Place * Matrix4x4.CreateTranslation(position));

    /// <summary>Degrees about the upward axis, then about the part's right, then about its forward axis.</summary>
    public static T Turned<T>(this T part, float yaw = 0, float pitch = 0, float roll = 0)
        where T : Part => part.Turned(Rotation.FromEulerAngles(pitch, yaw, roll));

    public static T Turned<T>(this T part, Quaternion turn)
        where T : Part => (T)part.PlacedAt(Matrix4x4.CreateFromQuaternion(turn) * part.Place);

    public static T Scaled<T>(this T part, float by)
        where T : Part => part.Scaled(by, by, by);

    /// <summary>Negative numbers mirror the part.</summary>
    public static T Scaled<T>(this T part, float x, float y, float z)
        where T : Part => (T)part.PlacedAt(Matrix4x4.CreateScale(x, y, z) * part.Place);

    public static Placement At(this SceneObject template, float x = 0, float y = 0, float z = 0) =>
        new Placement(template).At(x, y, z);

    public static Placement At(this SceneObject template, Vector3 position) => new Placement(template).At(position);

    public static Placement Turned(this SceneObject template, float yaw = 0, float pitch = 0, float roll = 0) =>
        new Placement(template).Turned(yaw, pitch, roll);

    public static Placement Scaled(this SceneObject template, float by) => new Placement(template).Scaled(by);
}
