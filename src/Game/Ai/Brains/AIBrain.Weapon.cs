// The character's weapon, its aim, and the points that others aim at.
public partial class AIBrain
{
    /// <summary>A special index for <see cref="GetTargetPosition"/>.</summary>
    public const int AnyTargetPosition = -1,
        NextTargetPosition = -2;

    // How far the upper body can twist, in degrees. With a rifle at the right shoulder, it turns further to the right.
    const float LeftmostAim = -20;
    const float RightmostAim = 80;

    WeaponController.OwnerType weaponOwnerType = WeaponController.OwnerType.Enemy;
    string overrideWeaponID = "";
    bool canWeaponSwitch = true;
    BrainTargetPositions? targetPositions;
    int targetPositionIndex;
    Vector3 lookAtPosition;
    float lookAtWeight;
    bool lookAtSet;

    /// <summary>The weapon in the character's hands.</summary>
    public WeaponController? Weapon => ownerChar?.GetWeapon() is var weapon && weapon.Alive() ? weapon : null;

    public IWeaponCarrier? WeaponCarrier() => ownerChar;

    public PlayerController? OwnerPlayerController() => ownerChar as PlayerController;

    public WeaponController.OwnerType GetWeaponOwnerType() => weaponOwnerType;

    public void SetWeaponOwnerType(WeaponController.OwnerType type) => weaponOwnerType = type;

    public bool IsPlayer() => weaponOwnerType == WeaponController.OwnerType.Player;

    public string OverrideWeaponID() => overrideWeaponID;

    public void SetOverrideWeaponID(string id) => overrideWeaponID = id;

    /// <summary>Whether the weapon in <see cref="OverrideWeaponID"/> is the player's, with all that he has fitted.</summary>
    public bool HasPlayersWeapon { get; set; }

    public bool CanWeaponSwitch() => canWeaponSwitch;

    public void SetCanWeaponSwitch(bool cws) => canWeaponSwitch = cws;

    public void ReloadWeapon() => Weapon?.Reload();

    /// <summary>The controller's name with the ending for the weapon in hand.</summary>
    public string GetAnimControllerFullName(string animControllerName) =>
        Weapon?.GetWeaponStats()?.weaponType switch
        {
            null or WeaponStats.WeaponType.Unarmed or WeaponStats.WeaponType.Other => animControllerName,
            WeaponStats.WeaponType.Pistol => animControllerName + "_HG",
            _ => animControllerName + "_MG",
        };

    /// <summary>Plays the controller for the weapon in hand if there is one, otherwise the plain one.</summary>
    public void SetAnimController(string animControllerName)
    {
        if (animControllerName != "" && !SetAnimController_Raw(GetAnimControllerFullName(animControllerName)))
            SetAnimController_Raw(animControllerName);
    }

    /// <summary>Sets a trigger in the character's animator and in the linked one.</summary>
    public void SetAnimTrigger(int trigger)
    {
        ownerAnim?.SetTrigger(trigger);
        linkedAnimator?.SetTrigger(trigger);
    }

    /// <summary>A point on this character for others to aim at; the head if it has no such points.</summary>
    public Transform GetTargetPosition(int index)
    {
        if (targetPositions?.targetTransforms is not { Count: > 0 } points)
            return ownerChar?.GetHead() ?? Transform;
        if (index == AnyTargetPosition)
            return points.GetRandom();
        if (index != NextTargetPosition)
            return points[index];
        var next = points[targetPositionIndex];
        targetPositionIndex = (targetPositionIndex + 1) % points.Count;
        return next;
    }

    public Vector3 GetLookAtPosition() => lookAtPosition;

    /// <summary>
    /// Twists the upper body to point the weapon at something in this frame. Returns whether the body can twist that
    /// far, or with <paramref name="doRaycastCheck"/> whether the line of fire is clear.
    /// </summary>
    public bool AdjustAimToTargetPoint(
        Vector3 vTargetPoint,
        float trackWeight,
        float InterpRate,
        bool clampFacing,
        bool doRaycastCheck
    )
    {
        lookAtSet = true;
        if (Weapon?.Transform is not { } weapon)
            return false;
        var withinReach = !clampFacing || ClampToReach(ref vTargetPoint);
        var distance = Vector3.Distance(weapon.Position, vTargetPoint);
        var miss = vTargetPoint - (weapon.Position + weapon.Forward * distance);
        if (ownerChar!.GetHead() is { } head)
        {
            var seen = head.Position + head.Forward * distance;
            (lookAtPosition, lookAtWeight) = (Blend.Linear(seen, seen + miss, InterpRate), trackWeight);
        }
        return doRaycastCheck ? DoRaycastFireCheck(vTargetPoint) : withinReach;
    }

    /// <param name="turnspeed">In degrees a second.</param>
    public void AjustFacingToTargetPoint(Vector3 vTargetPoint, float turnspeed)
    {
        var most = MathF.Abs(turnspeed) * Time.Delta;
        var turn = Math.Clamp(Bearing.TurnTo(Transform, vTargetPoint - Transform.Position), -most, most);
        Transform.Rotation = Bearing.Facing(Bearing.Yaw(Transform) + turn);
    }

    /// <summary>Whether a shot from the weapon could reach a point.</summary>
    public bool DoRaycastFireCheck(Vector3 vTargetPos) =>
        Weapon?.Transform.Position is { } source
        && DoRaycastFireCheck(source, vTargetPos - source, Vector3.Distance(source, vTargetPos));

    public static bool DoRaycastFireCheck(Vector3 vSource, Vector3 dir, float dist) =>
        !Physics.RayCast(vSource, dir, out _, dist, ProjectileCore.BlockLayers);

    bool ClampToReach(ref Vector3 target)
    {
        var angle = Bearing.TurnTo(Transform, target - Transform.Position);
        var facing = Bearing.Facing(Bearing.Yaw(Transform) + Math.Clamp(angle, LeftmostAim, RightmostAim));
        var way = Vector3.Transform(Vector3.UnitZ, facing) * Bearing.Distance(Transform.Position, target);
        target = (Transform.Position + way) with { Y = target.Y };
        return angle is > LeftmostAim and < RightmostAim;
    }

    void StartAiming()
    {
        (targetPositions, targetPositionIndex) = (SceneObject.GetBelow<BrainTargetPositions>(includeInactive: true), 0);
        if (SceneObject.GetBelow<IKProxy>(includeInactive: true) is not { } proxy)
            return;
        proxy.onAnimatorIKEvent -= TwistBody; // from a former life
        proxy.onAnimatorIKEvent += TwistBody;
    }

    void TwistBody(int layer)
    {
        if (lookAtSet)
            ownerAnim?.LookAt(lookAtPosition, bodyWeight: lookAtWeight);
        (lookAtSet, lookAtWeight) = (false, 0);
    }
}
