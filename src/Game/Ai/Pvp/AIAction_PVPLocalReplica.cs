using System.Collections;

/// <summary>
/// The player's own figure in a duel, which he only sees in the bullet camera's film. In his place, it takes the
/// opponent's shots and is aimed at, and it makes him notice.
/// </summary>
public sealed class AIAction_PVPLocalReplica : AIAction_PVPReplica, IReplicator
{
    const string ShotSound = "Wpn/NME/Shot_VaskelRifle";

    // A bullet that misses visibly passes the player's head.
    const float NearMissRadius = 0.35f; // metres
    const float TracerBefore = 32;
    const float TracerSeconds = 0.25f;

    const float DebugSeconds = 5;

    const float LaserSeconds = 5;
    const int FramesToSettle = 4; // for the shooter's aim to come to rest

    AIBrain? counterpartBrain; // the brain of the player on this machine
    PVPPerkLaser? perkLaser;

    public override string ActionTokenName() => "player_pvplocalreplica";

    public override void InitialiseAction()
    {
        base.InitialiseAction();
        counterpartBrain = null;
        ReplicaManager.Instance.RegisterReplicator(this);
    }

    public override void OnRemove()
    {
        Leave();
        base.OnRemove();
    }

    public override void OnPoolObjectDestroy()
    {
        Leave();
        base.OnPoolObjectDestroy();
    }

    public void ReplicateTargetPosition(ReplicaKey key, Vector3 pos) => OnDeserializeTargetPosition(pos, force: false);

    /// <summary>His body is never shown together with the view of his own arms.</summary>
    public void ReplicateRenderState(ReplicaKey key, bool localState, bool remoteState)
    {
        if (key != Brain.ReplicaKey())
            return;
        OnDeserializeRenderState(localState);
        counterpartBrain?.OwnerPlayerController()?.SetGlobalRenderState(!localState);
    }

    public void ReplicateOwnerBindings(ReplicaKey key, AIBrain owner) => counterpartBrain = owner;

    protected override void OnShotHit(Vector3 origin)
    {
        Audio.PostAt(ShotSound, origin);
        GameHUDManager.Instance.ShowHit();
    }

    protected override void OnShotMiss(Vector3 origin)
    {
        if (!Brain.ReplicaKey().IsMe() || PlayerController.GetMainCamera()?.Transform is not { } eyes)
            return;
        var seconds = Match?.SessionBuffs(Brain.ReplicaKey()).MissTagTime() ?? 0;
        if (seconds > 0)
            GameHUDManager.Instance.ShowEnemyHUDMissTag(origin, seconds);
        var angle = GlobalRandom.Range(0f, 360f);
        var beside = Vector3.Transform(Vector3.UnitX, eyes.Rotation * Rotation.About(Vector3.UnitZ, angle));
        var near = eyes.Position + beside * NearMissRadius;
        var way = (near - origin).Normalised();
        DebugLines.Add(eyes.Position, near, new Colour(0, 1, 1), DebugSeconds);
        DebugLines.Add(origin, near, new Colour(1, 0, 1), DebugSeconds);
        Audio.PostAt("Wpn/FlyBy", near);
        Audio.PostAt(ShotSound, origin);
        ProjectileManager
            .Instance.CreateVFX(Brain.Weapon?.GetProjectileInfo()?.tracerPVP, Vector3.Zero, Vector3.UnitZ)
            ?.Get<PVPTracer>()
            ?.Initialise(near - way * TracerBefore, near + way, TracerSeconds);
    }

    /// <summary>If the player's gear allows it, shows him where the opponent is aiming from.</summary>
    protected override void OnScopeOver(int source, Vector3 dist, PVPMatch match)
    {
        if (dist.Length() > match.SessionBuffs(Brain.ReplicaKey()).LaserGlowDistance())
            return;
        if (
            RifleOf(match.Profile(source))?.weaponTipLocator is { } muzzle
            && match.MatchPlayModeActive
            && !PlayerController.IsProjectileCameraActive()
            && PlayerController.GetMainCamera() is { } eyes
        )
        {
            if (!perkLaser.Alive())
                perkLaser = WeaponManager
                    .Instance.CreateVFX("PF_PVP_PerkLaserSight", muzzle.Position, null)
                    ?.Get<PVPPerkLaser>();
            perkLaser?.Show(eyes, muzzle.Position, dist, LaserSeconds);
        }
        else if (perkLaser.Alive())
        {
            perkLaser.Hide();
        }
    }

    protected override void OnShotKill(MetaPvPShot shot)
    {
        if (Match is { } match)
            StartCoroutine(UpdateSniped(match, shot));
    }

    /// <summary>Replays the shot that decides the match, fired by the opponent's second figure at this one.</summary>
    IEnumerator UpdateSniped(PVPMatch match, MetaPvPShot shot)
    {
        var shooter = match.Profile(shot.Index).ReplicaKey();
        if (ReplicaManager.Instance.ReplicaGameObject(shooter) is { } seen)
            Audio.Post(ShotSound, seen);
        while (!match.MatchEndModeActive && OwnerBrain() != null)
            yield return null;
        if (
            OwnerBrain() == null // the match has continued without this figure
            || !match.IsCompletionShot(shooter, Brain.ReplicaKey())
            || ReplicaManager.Instance.ReplicaInterface(shooter, 1) is not AIAction_PVPReplica firing
        )
            yield break;
        match.OnReplicaTakesCompletionShot();
        if (GameHUDManager.IsBulletCameraShowing)
            CameraManager.Instance.ForceReleaseProjectileCamera();
        yield return null;

        ReplicaManager.Instance.ReplicaInterface(shooter)?.OnDeserializeRenderState(false);
        firing.OnDeserializeRenderState(true);
        OnDeserializeRenderState(true);
        var target = StruckBone(shot) ?? Brain.Transform;
        firing.OnDeserializeTargetPosition(target.Position, force: true);
        for (var frame = 0; frame < FramesToSettle; frame++)
            yield return null;
        if (!firing.TakeKillShot(target.Position))
            match.OnCompletionShotSeen();
    }

    /// <summary>Bots only name a part of the body. A bone is then chosen that shows above his cover.</summary>
    Transform? StruckBone(MetaPvPShot shot)
    {
        var bone = shot.BoneID();
        if ((int)CharacterManager.HitRegionFromBoneID(bone) != shot.HitRegion())
            bone = CharacterManager.BoneIDFromName(
                shot.HitRegion() == (int)CharacterManager.HitRegion.Head ? "Head" : "Shoulders"
            );
        return Brain.skinInstance?.BoneTransform(bone);
    }

    void Leave()
    {
        ReplicaManager.Instance.RemoveReplicator(this);
        if (perkLaser.Alive())
            perkLaser.Hide();
    }
}
