using Ulvar;

// Where the camera stands. Poses are relative to a frame that moves with the bullet and looks along the shot.
public sealed partial class ProjectileCameraTimeline
{
    /// <summary>Every move ends this many metres above its second pose.</summary>
    public const float Lift = 0.5f;

    const float BlastDistance = 2.6f; // times the usual distance, or people thrown by the blast would fill the picture
    const float Clearance = 0.12f; // metres between camera and walls
    const float DegreesACount = 0.2f; // for each count of the mouse; a finger turns the camera a degree for each pixel

    List<ProjectileCameraInterp> cameraInterps = [];
    TimelineThread? firstPose;
    ProjectileCameraShake? shakeThreadData;
    CameraFOVProxy? lens;
    Vector3 trackingPosition; // the origin of the frame that moves with the bullet
    Vector3 trackingImpactPosition; // the camera turns to this
    Quaternion lookRotationFlight;
    Quaternion lookRotationImpact;
    Vector2? previousMousePosition;
    float userYaw; // degrees by which the player has dragged the camera round
    bool waitForTouchRelease; // the finger that fired doesn't count as a drag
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
        // During a mission the pointer is held in place, so only the mouse's own motion tells of a drag.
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
    /// Moves the camera out from the bullet, where there is always room, as far as walls allow. Vehicles and the people
    /// in them are seen from outside.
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
