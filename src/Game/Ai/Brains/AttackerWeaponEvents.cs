/// <summary>Sent to the player's actions just before a shot. The shooter uses what they change.</summary>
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
    public bool isCompletionShot = isCompletionShot; // the shot will end the mission
    public RCHit killShotHit = killShotHit;
    public WeaponStats weaponStats = weaponStats;
    public Vector3 fireSourcePos = fireSourcePos;
    public Vector3 fireTargetPos = fireTargetPos;
    public bool eventProcessed;
    public bool eventReceiverProcessShot; // a receiver fires the shot instead
}

/// <summary>Sent to the player's actions just after a shot.</summary>
public sealed record AttackerWeaponFireEvent(RCHit killShotHit, RCHit anyHit, bool isKillShot, Ray aimRay = default);
