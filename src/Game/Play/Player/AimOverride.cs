/*
 * Blends the aim and the zoom from where they were towards a target, and back again if the
 * settings ask for it. Startup stores the starting aim, after which Update has to run once a
 * frame, with the target or with null once it is released. With a target, two timers climb to 1
 * while the aim point chases it; without one, the aim may first catch up, then the timers fall to
 * 0 and the override ends. Nothing here turns the view: the caller reads the aim point, the blends
 * and the starting angles, and does so itself.
 */
using Ulvar;

/// <summary>Takes the aim from the player while a level wants him to look at something, then gives it back.</summary>
public sealed class AimOverride
{
    /// <summary>How the view swings to its target, and back.</summary>
    public struct BlendInfo(
        bool debugSphere,
        float targetLag,
        bool catchBeforeFinish,
        float aimBlendInTime,
        float aimBlendOutTime,
        bool aimReturn,
        float opticalZoom,
        float opticalZoomBlendInTime,
        float opticalZoomBlendOutTime,
        bool opticalZoomReturn
    )
    {
        public bool debugSphere = debugSphere;
        public float targetLag = targetLag; // share of the way to the target left after a sixtieth of a second
        public bool catchBeforeFinish = catchBeforeFinish; // must reach a released target's last place before ending
        public float aimBlendInTime = aimBlendInTime; // seconds; 0 for at once
        public float aimBlendOutTime = aimBlendOutTime;
        public bool aimReturn = aimReturn;
        public float opticalZoom = opticalZoom; // below the weapon's lowest zoom, the view is that from the hip
        public float opticalZoomBlendInTime = opticalZoomBlendInTime;
        public float opticalZoomBlendOutTime = opticalZoomBlendOutTime;
        public bool opticalZoomReturn = opticalZoomReturn;
        /// <summary>
        /// Not set by the constructor, so it stays 0 unless assigned before Startup copies the
        /// struct. The countdown runs in that copy.
        /// </summary>
        public float forceAimTimer; // seconds after which the target is released; 0 for never
    }

    const float CaughtUp = 0.1f; // metres

    bool active;
    bool activeThisFrame;
    bool hasTarget;
    float aimTimer,
        zoomTimer; // both from 0 to 1
    Vector3 targetPos,
        currAimPos;
    Quaternion startRotY;
    float startRotX,
        startOpticalZoom;
    BlendInfo blendInfo;

    public bool IsActive() => active;

    /// <summary>Whether the override steered the aim in its latest update.</summary>
    public bool IsActiveThisFrame() => activeThisFrame;

    public Vector3 GetAimTargetPos() => currAimPos;

    public float GetAimBlend() => Eased(aimTimer);

    public float GetZoomBlend() => Eased(zoomTimer);

    public BlendInfo GetBlendInfo() => blendInfo;

    public Quaternion GetStartRotY() => startRotY;

    public float GetStartRotX() => startRotX;

    public bool IsOpticalZoomBlending() =>
        hasTarget
            ? blendInfo.opticalZoomBlendInTime > 0
            : blendInfo is { opticalZoomReturn: true, opticalZoomBlendOutTime: > 0 };

    /// <summary>
    /// Halfway through a blend from 2 to 6, this gives 4. Without a blend time it jumps: to the
    /// starting zoom if the target is gone and the zoom is to return, otherwise to the wanted zoom.
    /// </summary>
    public float GetOpticalZoom() =>
        IsOpticalZoomBlending() ? Blend.Linear(startOpticalZoom, blendInfo.opticalZoom, GetZoomBlend())
        : !hasTarget && blendInfo.opticalZoomReturn ? startOpticalZoom
        : blendInfo.opticalZoom;

    public void Startup(Quaternion rotY, float rotX, float opticalZoom, SceneObject? targetObj, BlendInfo bi)
    {
        (startRotY, startRotX, startOpticalZoom, blendInfo) = (rotY, rotX, opticalZoom, bi);
        // The aim point starts on the target itself, so the lag shows only once the target moves.
        targetPos = currAimPos = targetObj?.Transform.Position ?? Vector3.Zero;
        aimTimer = zoomTimer = 0;
        active = true;
    }

    /// <summary>
    /// The timers stay as they are, and an Update that still gets a target can set this again.
    /// </summary>
    public void Shutdown() => active = false;

    public void Update(SceneObject? targetObj)
    {
        activeThisFrame = false;
        hasTarget = targetObj != null;
        if (targetObj != null)
            Follow(targetObj);
        else if (active)
            LetGo();
    }

    void Follow(SceneObject target)
    {
        // When the hold runs out, the timers stop and this update doesn't count as steering. The
        // aim point still moves towards the last known place.
        if (HoldRunsOut())
        {
            Chase();
            CameraManager.Instance.SetCameraFocusTarget(null);
            return;
        }
        aimTimer = Step(aimTimer, blendInfo.aimBlendInTime, direction: 1);
        zoomTimer = Step(zoomTimer, blendInfo.opticalZoomBlendInTime, direction: 1);
        targetPos = target.Transform.Position;
        Chase();
        active = activeThisFrame = true;
    }

    void LetGo()
    {
        activeThisFrame = true;
        // Catching up comes before any swing back, so the return waits until the aim point is
        // within reach of the last place.
        if (blendInfo.catchBeforeFinish && Vector3.Distance(targetPos, currAimPos) > CaughtUp)
            Chase();
        else if (blendInfo.aimReturn || blendInfo.opticalZoomReturn)
            SwingBack();
        else if (blendInfo.forceAimTimer > 0)
        {
            // Until the time is up, this stays false and the aim keeps to the last place. Then it
            // turns true, and the next update takes the branch above and swings back.
            blendInfo.aimReturn = HoldRunsOut();
            Chase();
        }
        else
            active = activeThisFrame = false;
    }

    void SwingBack()
    {
        if (blendInfo.aimReturn)
            aimTimer = Step(aimTimer, blendInfo.aimBlendOutTime, direction: -1);
        if (blendInfo.opticalZoomReturn)
            zoomTimer = Step(zoomTimer, blendInfo.opticalZoomBlendOutTime, direction: -1);
        // Only a timer that is meant to return keeps the override alive; the other may stay at 1.
        active = (blendInfo.aimReturn && aimTimer > 0) || (blendInfo.opticalZoomReturn && zoomTimer > 0);
    }

    /// <summary>
    /// True just once per hold: with 0.01 left and a step of 0.016, the timer falls to -0.006,
    /// which from then on counts as no limit.
    /// </summary>
    bool HoldRunsOut() =>
        blendInfo.forceAimTimer > 0
        && (blendInfo.forceAimTimer -= GameTimeManager.Instance.DeltaTime(GameTimeManager.globalTimeContextID)) <= 0;

    /// <summary>
    /// The power makes the chase independent of the frame rate. With a lag of 0.9, one frame at 30
    /// per second leaves 0.81 of the way, as do two at 60.
    /// </summary>
    void Chase() =>
        currAimPos = Blend.Linear(currAimPos, targetPos, 1 - MathF.Pow(blendInfo.targetLag, 60 * Time.Delta));

    /// <summary>
    /// With 0.5 seconds and a frame of 0.1, the timer moves by 0.2. With 0 seconds, the direction
    /// itself is clamped, giving 1 or 0 at once.
    /// </summary>
    static float Step(float timer, float seconds, int direction) =>
        float.Clamp(seconds > 0 ? timer + direction * Time.Delta / seconds : direction, 0, 1);

    static float Eased(float timer) => EasingFunctions.CubicEaseInOut(timer, 0, 1, 1);
}
