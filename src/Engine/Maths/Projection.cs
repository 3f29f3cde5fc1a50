namespace Vaskel;

/// <summary>
/// Matrices that project the world onto a picture, as OpenGL defines them: x, y and depth from -1 to 1. Like all our
/// matrices, they are for row vectors: <c>world * view * projection</c>.
/// </summary>
public static class Projection
{
    /// <summary>From the world to the eye's own space, in which it looks along -z.</summary>
    public static Matrix4x4 View(Vector3 position, Quaternion rotation)
    {
        var turn = Quaternion.Conjugate(rotation);
        var view = Matrix4x4.CreateFromQuaternion(turn);
        view.Translation = Vector3.Transform(-position, turn);
        view.M13 = -view.M13;
        view.M23 = -view.M23;
        view.M33 = -view.M33;
        view.M43 = -view.M43;
        return view;
    }

    /// <param name="fieldOfView">The angle from the lower to the upper edge, in degrees.</param>
    /// <param name="aspect">Width divided by height.</param>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var top = near * MathF.Tan(float.DegreesToRadians(fieldOfView) / 2);
        return Frustum(-top * aspect, top * aspect, -top, top, near, far);
    }

    /// <summary>A perspective through a window on the near plane that needn't be centred.</summary>
    public static Matrix4x4 Frustum(float left, float right, float bottom, float top, float near, float far) =>
        new()
        {
            M11 = 2 * near / (right - left),
            M22 = 2 * near / (top - bottom),
            M31 = (right + left) / (right - left),
            M32 = (top + bottom) / (top - bottom),
            M33 = -(far + near) / (far - near),
            M34 = -1,
            M43 = -2 * far * near / (far - near),
        };

    public static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far) =>
        new()
        {
            M11 = 2 / (right - left),
            M22 = 2 / (top - bottom),
            M33 = -2 / (far - near),
            M41 = -(right + left) / (right - left),
            M42 = -(top + bottom) / (top - bottom),
            M43 = -(far + near) / (far - near),
            M44 = 1,
        };
}
