/// <summary>What the player's actions hear just before a shot. They may change it, and the shooter reads it back.</summary>
public sealed class AttackerWeaponPreFireEvent(
    bool isKillShot,
    bool isCompletionShot,
    RCHit killShotHit,
    WeaponStats weaponStats,
    Vector3 fireSourcePos,
    Vector3 fireTargetPos
)
{
    public bool isKillShot = isKillShot;
    public bool isCompletionShot = isCompletionShot; // it will end the mission
    public RCHit killShotHit = killShotHit;
    public WeaponStats weaponStats = weaponStats;
    public Vector3 fireSourcePos = fireSourcePos;
    public Vector3 fireTargetPos = fireTargetPos;
    public bool eventProcessed;
    public bool eventReceiverProcessShot; // somebody who heard will fire the shot instead
}

/// <summary>What they hear just after it.</summary>
public sealed record AttackerWeaponFireEvent(RCHit killShotHit, RCHit anyHit, bool isKillShot, Ray aimRay = default);
