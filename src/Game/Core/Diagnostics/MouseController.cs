/// <summary>
/// A flying camera for developers: drag with the mouse or two fingers to look round; pinch or use the arrow keys to
/// move. Space switches it off and on.
/// </summary>
public sealed class MouseController : ScriptComponent
{
    public float sensitivityX2 = 3; // pixels per degree
    public float sensitivityY2 = 3;
    public float minimumX = -360; // yaw, in degrees
    public float maximumX = 360;
    public float minimumY = -60; // pitch
    public float maximumY = 60;
    public float moveTolerance = 5; // pixels by which two fingers may move apart before it counts as a pinch
    public float maxSamples = 20; // number of steps over which a turn is smoothed
    public float moveAcceleration = 0.1f; // the larger, the more slowly the speed changes
    public float moveMaxVel = 10; // metres per frame

    readonly Queue<Vector2> samples = new();
    Vector2 rotation; // yaw and pitch as dragged
    Vector2 previousPointer;
    (Vector2 First, Vector2 Second)? previousTouches;
    float moveTargetVel;
    float moveVel;
    bool processInput = true;

    /// <summary>One step of a drag whose pointer is read elsewhere.</summary>
    /// <param name="valid">Whether the pointer is dragging.</param>
    public void UpdateMouseExternal(Vector2 mousePos, bool valid)
    {
        if (valid)
        {
            UpdateRotationFromDelta(mousePos - previousPointer);
            var (right, forward) = (Transform.Right, Transform.Forward);
            Transform.LocalPosition += right * Input.Horizontal + forward * Input.Vertical;
        }
        previousPointer = mousePos;
    }

    /// <summary>Removes whole turns from an angle and limits the rest.</summary>
    public static float Clamp(float angle, float min, float max) => Math.Clamp(angle % 360, min, max);

    protected override void OnFrame()
    {
        if (Input.KeyPressed(Key.Space))
            processInput = !processInput;
        if (!processInput)
            return;
        if (Input.TouchInUse)
            FollowTouches();
        else
            UpdateMouseExternal(
                Input.Pointer,
                Input.ButtonHeld(Input.LeftButton) && !Input.ButtonPressed(Input.LeftButton)
            );
    }

    void FollowTouches()
    {
        var touches = Input.Touches;
        if (touches.Length == 2)
        {
            FollowFingers((touches[0].Position, touches[1].Position));
        }
        else if (touches.Length == 0)
        {
            previousTouches = null;
            moveTargetVel = 0;
        }
        moveVel = Blend.Linear(moveVel, moveTargetVel, 1 / moveAcceleration);
        Transform.LocalPosition -= Transform.Forward * moveVel;
    }

    void FollowFingers((Vector2 First, Vector2 Second) fingers)
    {
        var (first, second) = previousTouches ?? fingers;
        var closer = Vector2.Distance(first, second) - Vector2.Distance(fingers.First, fingers.Second);
        if (MathF.Abs(closer) < moveTolerance)
        {
            var way = second - fingers.Second;
            UpdateRotationFromDelta(new Vector2(way.X, -way.Y));
            moveTargetVel *= 0.7f;
        }
        else
        {
            moveTargetVel = Math.Clamp(moveTargetVel + closer, -moveMaxVel, moveMaxVel);
        }
        previousTouches = fingers;
    }

    void UpdateRotationFromDelta(Vector2 pixels)
    {
        rotation = WithinLimits(rotation + new Vector2(pixels.X / sensitivityX2, -pixels.Y / sensitivityY2));
        samples.Enqueue(rotation);
        if (samples.Count >= maxSamples)
            samples.Dequeue();
        var mean = Vector2.Zero;
        foreach (var sample in samples)
            mean += sample / samples.Count;
        mean = WithinLimits(mean);
        Transform.LocalRotation = Rotation.About(Vector3.UnitY, mean.X) * Rotation.About(-Vector3.UnitX, mean.Y);
    }

    Vector2 WithinLimits(Vector2 angles) =>
        new(Clamp(angles.X, minimumX, maximumX), Clamp(angles.Y, minimumY, maximumY));
}
