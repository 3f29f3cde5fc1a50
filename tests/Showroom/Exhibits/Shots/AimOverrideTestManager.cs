namespace Vaskel.Showroom;

/// <summary>How the view is to swing to a target on trial, and that target. It never takes a player's aim by itself.</summary>
public sealed class AimOverrideTestManager : MonoSingletonAuto<AimOverrideTestManager>, IGameSession
{
    public Vector3 targetMoveCentre = new(-9, 18, -11);
    public float targetMoveScalar = 10; // metres to either side
    public float targetMoveSpeed = 5;
    public bool active;
    public float targetLag = 0.9f;
    public bool catchBeforeFinish = true;
    public float aimBlendInTime = 1;
    public float aimBlendOutTime = 1;
    public bool aimReturn = true;
    public float opticalZoom;
    public float opticalZoomBlendInTime;
    public float opticalZoomBlendOutTime;
    public bool opticalZoomReturn;
    public SceneObject? targetObject;
    public float timer; // seconds that the target has moved
    public bool canRun = true;

    public static bool IsActive() => false;

    public SceneObject? GetTargetObject() => targetObject;

    public AimOverride.BlendInfo GetBlendInfo() =>
        new(
            debugSphere: true,
            targetLag,
            catchBeforeFinish,
            aimBlendInTime,
            aimBlendOutTime,
            aimReturn,
            opticalZoom,
            opticalZoomBlendInTime,
            opticalZoomBlendOutTime,
            opticalZoomReturn
        );

    public void OnSessionStart(GameSession session) => (canRun, active) = (true, false);

    public void OnSessionReleaseBegin(GameSession session)
    {
        (canRun, active) = (false, false);
        targetObject?.Destroy();
        targetObject = null;
    }
}
