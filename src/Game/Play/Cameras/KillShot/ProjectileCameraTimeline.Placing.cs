using Ulvar;

// Where the camera stands. Poses are meant in a frame that rides on the bullet and looks along the shot.
public sealed partial class ProjectileCameraTimeline
{
    /// <summary>Metres above its second pose at which every move ends.</summary>
    public const float Lift = 0.5f;

    const float BlastDistance = 2.6f; // times as far, or those who are thrown would fill the picture
    const float Clearance = 0.12f; // metres that the camera keeps from walls
    const float DegreesACount = 0.2f; // of the mouse; a finger turns the camera a degree a pixel

    List<ProjectileCameraInterp> cameraInterps = [];
    TimelineThread? firstPose;
    ProjectileCameraShake? shakeThreadData;
    CameraFOVProxy? lens;
    Vector3 trackingPosition; // the frame's origin
    Vector3 trackingImpactPosition; // what the camera turns to
    Quaternion lookRotationFlight;
    Quaternion lookRotationImpact;
    Vector2? previousMousePosition;
    float userYaw; // degrees that the player has dragged the camera round
    bool waitForTouchRelease; // the finger that fired is no drag
    bool canCameraOrbit;

    void TakeUp(Projectile projectile)
    {
        FollowBullet();
        var way = targetPosition - trackingPosition;
        (lookRotationFlight, lookRotationImpact) = (Rotation.Looking(way), Rotation.Looking(way with { Y = 0 }));
        Get<PostProcess>()?.focusTransform = projectile.Transform;
        (previousMousePosition, userYaw, canCameraOrbit) = (null, 0, true);
        waitForTouchRelease = IsTouched;
        Place();
    }

    static bool IsTouched => InputManager.TouchCount > 0 || Input.ButtonHeld(Input.LeftButton);

    void UpdateCamera()
    {
        FollowBullet();
        if (postImpactEvent)
            VisitVictims();
        UpdateCameraUser();
        Place();
    }

    void FollowBullet()
    {
        if (trackingProjectile.Alive())
            trackingPosition = trackingImpactPosition = trackingProjectile.Transform.Position;
    }

    void UpdateCameraUser()
    {
        waitForTouchRelease &= IsTouched;
        if (waitForTouchRelease || !canCameraOrbit || !Input.ButtonHeld(Input.LeftButton))
        {
            previousMousePosition = null;
            return;
        }
        // In a mission the arrow is held in its place, and only the mouse itself tells of a drag.
        userYaw +=
            Input.PointerCaptured && !Input.TouchInUse
                ? Input.PointerMotion.X * DegreesACount
                : Input.Pointer.X - (previousMousePosition ?? Input.Pointer).X;
        previousMousePosition = Input.Pointer;
    }

    void Place()
    {
        var move = GetActiveCameraInterpolator();
        var progress = move?.InterpolatedTime(timelineController!) ?? 0;
        var (offset, turn) = PoseAt(move, progress);
        if (isExplosion)
            offset *= Blend.Linear(1, BlastDistance, progress);
        var frame =
            Rotation.About(Vector3.UnitY, userYaw)
            * Blend.Rotation(lookRotationFlight, lookRotationImpact, move is { Levels: true } ? progress : 0);
        var place = OutsideOfWalls(trackingPosition + Vector3.Transform(offset, frame));
        var look = Blend.Rotation(frame * turn, Rotation.Looking(trackingImpactPosition - place), progress);
        var dolly = Transform.Parent ?? Transform;
        dolly.SetLocalPose(place + (shakeThreadData?.NextJolt() ?? Vector3.Zero), look);
        if (lens != null)
            Get<Camera>()?.FieldOfView = lens.FOV;
        if (trackingProjectile == null)
            Get<PostProcess>()?.FocusOn(trackingImpactPosition);
    }

    ProjectileCameraInterp? GetActiveCameraInterpolator()
    {
        for (var i = cameraInterps.Count - 1; i >= 0; i--)
        {
            if (cameraInterps[i].StartTime() <= timelineController!.Time)
                return cameraInterps[i];
        }
        return null;
    }

    (Vector3 Offset, Quaternion Turn) PoseAt(ProjectileCameraInterp? move, float progress)
    {
        if (move is not { interpFrom.Transform: var from, interpTo.Transform: var to })
            return (firstPose!.Transform.LocalPosition, firstPose.Transform.LocalRotation);
        return (
            Blend.Linear(from.Position, to.Position + Vector3.UnitY * Lift, progress),
            Blend.Rotation(from.Rotation, to.Rotation, progress)
        );
    }

    /// <summary>
    /// The bullet's own place is free; from there the camera goes out only as far as the way is. It looks at a vehicle, and
    /// at whoever sits in one, from outside.
    /// </summary>
    Vector3 OutsideOfWalls(Vector3 wanted)
    {
        var way = new Ray(trackingPosition, wanted - trackingPosition);
        var length = Vector3.Distance(trackingPosition, wanted);
        var passed = 0f;
        while (
            passed < length
            && Physics.RayCast(
                way.At(passed),
                way.Direction,
                out var wall,
                length + Clearance - passed,
                ProjectileCore.BlockLayers
            )
        )
        {
            var distance = passed + wall.Distance;
            if (wall.Collider.SceneObject.GetAbove<AIBrain>()?.FindAIAction<AIAction_PathVehicle>() == null)
                return way.At(MathF.Max(distance - Clearance, distance / 2));
            passed = distance + Clearance;
        }
        return way.At(MathF.Max(length, passed));
    }
}
