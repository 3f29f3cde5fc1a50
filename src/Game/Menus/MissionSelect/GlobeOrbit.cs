/// <summary>Carries a camera round the globe, which it sees below the middle of its picture.</summary>
public sealed class GlobeOrbit(Transform camera)
{
    public const float earthCameraAnimDuration = 1;

    const float earthCameraDistance = 2;
    const float earthCameraPositionOffset = 0.7f; // along the camera's own up
    const float earthCameraRotateOffsetX = -20;
    const float SteepestTilt = 70;

    /// <summary>Tilt and yaw, in degrees.</summary>
    public Vector2 Angles { get; private set; }

    /// <summary>The angles that show a place with these coordinates.</summary>
    public static Vector2 AnglesFor(float[]? gps) =>
        gps is [var latitude, var longitude, ..]
            ? new(latitude + earthCameraRotateOffsetX, -longitude)
            : new(earthCameraRotateOffsetX, 0);

    /// <param name="direction">Above 0 the yaw shrinks on the way, below 0 it grows, and with 0 it takes the shorter way.</param>
    public static float YawBetween(float from, float to, int direction, float share)
    {
        var ahead = ((to - from) % 360 + 360) % 360;
        var way = direction switch
        {
            0 => ahead > 180 ? ahead - 360 : ahead,
            < 0 => ahead == 0 ? 360 : ahead,
            > 0 => ahead - 360,
        };
        return from + way * share;
    }

    public void LookAtEarth(Vector2 angles)
    {
        Angles = angles with { X = float.Clamp(angles.X, -SteepestTilt, SteepestTilt) };
        var facing = Rotation.FromEulerAngles(Angles.X, Angles.Y + 180, 0);
        camera.SetLocalPose(
            Vector3.Transform(new Vector3(0, earthCameraPositionOffset, -earthCameraDistance), facing),
            facing
        );
    }

    /// <inheritdoc cref="YawBetween"/>
    public void TurnTo(Vector2 goal, int direction)
    {
        var start = Angles;
        Stop();
        Tween
            .Value(
                camera.SceneObject,
                0f,
                1,
                earthCameraAnimDuration,
                share =>
                    LookAtEarth(
                        new(Blend.Linear(start.X, goal.X, share), YawBetween(start.Y, goal.Y, direction, share))
                    )
            )
            .Ease(TweenEase.CubicOut);
    }

    public void Stop() => Tween.CancelAll(camera.SceneObject);
}
