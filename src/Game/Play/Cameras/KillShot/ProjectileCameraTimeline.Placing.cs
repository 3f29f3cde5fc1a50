using Ulvar;

// Where the camera stands. Poses are relative to a frame that moves with the bullet and looks along the shot.
public sealed partial class ProjectileCameraTimeline
{
    /// <summary>Every move ends this many metres above its second pose.</summary>
    public const float Lift = 0.5f;

    const float BlastDistance = 1.7f; // times the usual distance, or people thrown by the blast would fill the picture
    const float Clearance = 0.12f; // metres between camera and walls
    const float LeastSlope = 0.2f; // of its way towards a wall; along one that it only grazes, it would have to go far back
    const float Close = 3; // metres from the bullet to its victim within which the film is about him
    const float Reach = 4.3f; // metres from its victim at which the camera goes round him
    const float Sinks = 0.3f; // metres below his chest by then
    const float Flung = 0.9f; // metres that he falls along the shot
    const float Lies = 0.9f; // metres below his chest at which he lies then
    const float Elbowroom = 0.8f; // metres between people and the camera's line of sight
    const float Company = 1.5f; // metres from the victim within which people belong to his picture
    const float FullTurn = 160;
    const float DegreesBetweenLooks = 12;
    const float RaisedAtHit = 0.7f; // share of the way from a low hit up to the chest
    const float AboveSpine = 0.1f; // metres to the middle of the chest
    const float DegreesACount = 0.2f; // for each count of the mouse; a finger turns the camera a degree for each pixel

    List<ProjectileCameraInterp> cameraInterps = [];
    TimelineThread? firstPose;
    ProjectileCameraShake? shakeThreadData;
    CameraFOVProxy? lens;
    Vector3 trackingPosition; // the origin of the frame that moves with the bullet
    Vector3 trackingImpactPosition; // the camera turns to this
    AIBrain? ride; // the helicopter or boat that its victim is in
    Vector3 seat; // where the frame's origin is in there
    float ridesYaw;
    float chestAboveHit; // metres
    float raised; // metres by which the frame is above the bullet
    float room; // degrees from behind the bullet to its right, as far as nothing stands beside the victim
    float farthestRound; // what the camera keeps to, which changes gently from a full turn to that
    Quaternion lookRotationFlight;
    Quaternion lookRotationImpact;
    Vector2? previousMousePosition;
    float userYaw; // degrees by which the player, or a turn of its victim's ride, has swung the camera round
    bool waitForTouchRelease; // the finger that fired doesn't count as a drag
    bool canCameraOrbit;

    void TakeUp(Projectile projectile)
    {
        FollowBullet();
        var way = targetPosition - trackingPosition;
        (lookRotationFlight, lookRotationImpact) = (Rotation.Looking(way), Rotation.Looking(way with { Y = 0 }));
        var spine = targetBrain?.ownerChar?.GetAnimBone(CharController.AnimBoneID.Spine);
        (chestAboveHit, raised) = (spine == null ? 0 : spine.Position.Y + AboveSpine - targetPosition.Y, 0);
        farthestRound = FullTurn;
        ride = targetBrain?.Transform.Parent?.SceneObject.GetAbove<AIBrain>();
        if (ride?.SceneObject.GetBelow<WheelControl>() != null)
            ride = null;
        LookForRoom();
        Get<PostProcess>()?.focusTransform = projectile.Transform;
        (previousMousePosition, userYaw, canCameraOrbit) = (null, 0, true);
        waitForTouchRelease = IsTouched;
        Place();
    }

    static bool IsTouched => InputManager.TouchCount > 0 || Input.ButtonHeld(Input.LeftButton);

    void UpdateCamera()
    {
        FollowBullet();
        FollowRide();
        if (postImpactEvent)
            VisitVictims();
        FrameVictim();
        UpdateCameraUser();
        Place();
    }

    void FollowBullet()
    {
        if (trackingProjectile.Alive())
            trackingPosition = trackingImpactPosition = trackingProjectile.Transform.Position;
    }

    /// <summary>What flies or floats on would soon be past the camera, or turn and hide its victim.</summary>
    void FollowRide()
    {
        if (!ride.Alive() || ride.IsDead())
            return;
        var place = ride.Transform;
        if (postImpactEvent)
        {
            trackingPosition = place.PointToWorld(seat);
            userYaw += Angles.Turn(ridesYaw, place.EulerAngles.Y);
        }
        (seat, ridesYaw) = (place.PointToLocal(trackingPosition), place.EulerAngles.Y);
    }

    /// <summary>
    /// Wherever the bullet strikes him, the film ends at the height of the victim's chest. If that is above the hit, the
    /// camera is most of the way up by then: it shows the hit, and more of him than trousers. Near him, it also keeps to
    /// where there is room.
    /// </summary>
    void FrameVictim()
    {
        var distance = Vector3.Distance(trackingPosition, targetPosition);
        raised = postImpactEvent
            ? Blend.Linear(raised, chestAboveHit, EasedShare)
            : MathF.Max(0, chestAboveHit) * RaisedAtHit * MathF.Max(0, 1 - distance / Close);
        if (distance < Close)
            farthestRound = Blend.Linear(farthestRound, room, EasedShare);
    }

    /// <summary>
    /// The camera goes round its victim until a wall is in the way, or something that would hide him once he lies. If it
    /// went on, the wall would push it right up to him.
    /// </summary>
    void LookForRoom()
    {
        var chest = targetPosition + Vector3.UnitY * chestAboveHit;
        var reach = isExplosion ? Reach * BlastDistance : Reach;
        var bed = chest + Vector3.Transform(Vector3.UnitZ * Flung, lookRotationImpact) - Vector3.UnitY * Lies;
        bed = OutsideOfWalls(chest, bed);
        float? free = null;
        for (var round = 0f; round < FullTurn; round += DegreesBetweenLooks)
        {
            var back = Vector3.Transform(-Vector3.UnitZ, lookRotationImpact * Rotation.About(Vector3.UnitY, -round));
            var wanted = chest + back * reach - Vector3.UnitY * Sinks;
            if (Sees(chest, wanted) && Sees(bed, wanted))
                free = PeopleStandBetween(chest, wanted) ? free : round;
            else if (free != null)
                break; // but he may stand behind a barrel
        }
        room = free ?? 0;

        static bool Sees(Vector3 from, Vector3 wanted) =>
            Vector3.Distance(OutsideOfWalls(from, wanted), wanted) < Clearance;
    }

    static bool PeopleStandBetween(Vector3 chest, Vector3 wanted)
    {
        var sight = (chest - wanted).Normalised();
        var from = wanted - sight * 2 * Elbowroom; // a cast doesn't find what it starts in
        var length = Vector3.Distance(from, chest) - Elbowroom - Company;
        return Physics.SphereCastAll(from, Elbowroom, sight, new RayHit[1], length, ProjectileCore.CharacterLayers) > 0;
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
        var round = float.RadiansToDegrees(MathF.Atan2(offset.X, -offset.Z));
        var frame =
            Rotation.About(Vector3.UnitY, userYaw + MathF.Max(0, round - farthestRound))
            * Blend.Rotation(lookRotationFlight, lookRotationImpact, move is { Levels: true } ? progress : 0);
        var origin = trackingPosition + Vector3.UnitY * raised;
        var place = OutsideOfWalls(origin, origin + Vector3.Transform(offset, frame));
        var look = Blend.Rotation(frame * turn, Rotation.Looking(trackingImpactPosition - place), progress);
        var dolly = Transform.Parent ?? Transform;
        dolly.SetLocalPose(place + (shakeThreadData?.NextJolt() ?? Vector3.Zero), look);
        if (Get<Camera>() is { } camera)
        {
            camera.FieldOfView = lens?.FOV ?? camera.FieldOfView;
            camera.Subject = Vector3.Distance(trackingPosition, targetPosition) < Close ? trackingImpactPosition : null;
        }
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
    /// in them are seen from outside, and a rifle that flies past is no wall.
    /// </summary>
    static Vector3 OutsideOfWalls(Vector3 origin, Vector3 wanted)
    {
        var way = new Ray(origin, wanted - origin);
        var length = Vector3.Distance(origin, wanted);
        var passed = 0f;
        while (
            passed < length
            && Physics.RayCast(
                way.At(passed),
                way.Direction,
                out var wall,
                length + Clearance / LeastSlope - passed,
                ProjectileCore.BlockLayers
            )
        )
        {
            var distance = passed + wall.Distance;
            if (!GivesWay(wall.Collider.SceneObject))
            {
                var slope = MathF.Max(LeastSlope, -Vector3.Dot(way.Direction, wall.Normal));
                return way.At(MathF.Min(length, MathF.Max(distance - Clearance / slope, distance / 2)));
            }
            passed = distance + Clearance;
        }
        return way.At(MathF.Max(length, passed));
    }

    static bool GivesWay(SceneObject thing) =>
        thing.GetAbove<RigidBody>() != null || thing.GetAbove<AIBrain>()?.FindAIAction<AIAction_PathVehicle>() != null;
}
