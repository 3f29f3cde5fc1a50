/// <summary>
/// Converts a point in the world to the user interface's units, from the upper left corner. On the screen, y is
/// negative.
/// </summary>
static class MarkerPlace
{
    public static Camera? GameCamera => CameraManager.Instance?.GetCamera("MainGame");

    public static Vector2 Area =>
        UIManager.AspectCorrecUIReferenceSize is var size ? new(size.Width, size.Height) : default;

    public static Vector2 Of(Vector3 point, Camera camera)
    {
        var share = camera.WorldToViewport(point);
        if (share.Z < 0) // the projection mirrors points behind the camera
            share = Vector3.One - share;
        return new Vector2(share.X, share.Y - 1) * Area;
    }

    /// <summary>Moves a point to the edge of a camera's view, if it is outside by more than the radius.</summary>
    public static Vector3 ConstrainPointToFrustum(Camera camera, Vector3 point, float radius)
    {
        var (eye, turn) = (camera.Transform.Position, camera.Transform.Rotation);
        var seen = Vector3.Transform(point - eye, Quaternion.Conjugate(turn));
        var slope = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        seen = Inside(seen, Vector3.UnitX, slope * Screen.Width / Screen.Height);
        seen = Inside(seen, Vector3.UnitY, slope);
        // A point right behind the camera is still behind it on the edge's plane, and would show on the wrong side.
        return eye + Vector3.Transform(seen.Z > 0 ? seen : new Vector3(-seen.X, -seen.Y, -seen.Z + 0.01f), turn);

        Vector3 Inside(Vector3 place, Vector3 axis, float sideways)
        {
            var inwards = (Vector3.UnitZ * sideways - axis * MathF.CopySign(1, Vector3.Dot(place, axis))).Normalised();
            var distance = Vector3.Dot(place, inwards);
            return distance < -radius ? place - inwards * distance : place;
        }
    }

    public static void MoveTo(this Transform marker, Vector2 place)
    {
        marker.LocalScale = Vector3.One;
        marker.Position = new Vector3(place, 0);
        marker.LocalRotation = Quaternion.Identity;
    }
}
