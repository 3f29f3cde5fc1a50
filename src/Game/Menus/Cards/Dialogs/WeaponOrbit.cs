/*
 * Turns touches and the wheel into a camera pose, and needs one Update a frame. Zoom and Drag only
 * change a target field of view and a turning speed; Update then damps the speed, adds it to the
 * angles, eases the view towards its target and places the camera. The distance stays fixed, so
 * zooming is purely a matter of field of view.
 */
using Ulvar;

/// <summary>Leads a camera round its parent's origin: a drag turns it, a pinch or the wheel zooms.</summary>
sealed class WeaponOrbit(Camera camera, UIElement? area, float distance)
{
    const float RestingFOV = 30;
    const float LeastFOV = 8;
    const float GreatestFOV = 45;
    const float ZoomByANotch = 1.15f;
    const float LeastPinch = 10; // pixels between the fingers
    const float TurnSpeed = 1000; // degrees a second, for a drag across the picture
    const float SteepestPitch = 85;
    const float LongestClick = 0.02f; // of the picture

    readonly UIHelperTouchDetectRegion region = new(area);
    (float Distance, float FOV)? pinchStart;
    float currentFOV = RestingFOV;
    float targetFOV = RestingFOV;
    Vector2 angles; // yaw and pitch
    Vector2 speed;
    Vector2 dragStart;
    Vector2 dragLast;

    /// <summary>Whether the last press went too far for a click.</summary>
    public bool WasDragged =>
        ((dragLast - dragStart) / new Vector2(Screen.Width, Screen.Height)).Length() >= LongestClick;

    public void Update()
    {
        var delta = Time.UnscaledDelta;
        region.Update();
        Zoom();
        Drag();
        // The floor of 0.5 takes over from a frame of 1/6 second; without it a frame longer than
        // 1/3 second would turn the speed round.
        speed *= MathF.Max(0.5f, 1 - 3 * delta);
        angles += speed * delta;
        // Yaw wraps into -180 to 180, so 190 becomes -170, while pitch stops short of the poles.
        angles = new Vector2(MathF.IEEERemainder(angles.X, 360), float.Clamp(angles.Y, -SteepestPitch, SteepestPitch));
        currentFOV += (targetFOV - currentFOV) * MathF.Min(4 * delta, 0.5f);

        var facing = Rotation.About(Vector3.UnitY, angles.X) * Rotation.About(Vector3.UnitX, -angles.Y);
        camera.FieldOfView = currentFOV;
        camera.Transform.SetLocalPose(Vector3.Transform(-Vector3.UnitZ, facing) * distance, facing);
    }

    void Zoom()
    {
        var apart =
            InputManager.TouchCount == 2
                ? Vector3.Distance(InputManager.TouchPosition(0), InputManager.TouchPosition(1))
                : 0;
        if (InputManager.TouchCount != 2)
            pinchStart = null;
        if (apart > LeastPinch)
        {
            // Measured from the pinch's start: fingers going from 100 to 200 pixels apart take a
            // view of 30 to 15.
            var start = pinchStart ??= (apart, currentFOV);
            targetFOV = start.FOV * start.Distance / apart;
        }
        targetFOV = float.Clamp(targetFOV * MathF.Pow(ZoomByANotch, -Input.Scroll), LeastFOV, GreatestFOV);
    }

    void Drag()
    {
        if (!region.TouchHeld())
            return;
        var finger = InputManager.TouchPosition(0).AsVector2();
        // Both points start at the finger, so a new press adds no speed from the previous drag.
        if (region.TouchPressed())
            dragStart = dragLast = finger;
        speed += TurnSpeed * (finger - dragLast) / Screen.Width;
        dragLast = finger;
    }
}
