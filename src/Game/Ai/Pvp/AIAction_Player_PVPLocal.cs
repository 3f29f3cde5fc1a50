/// <summary>In a duel: tells the match and the player's figure where he aims, and whom he hits or misses.</summary>
public sealed class AIAction_Player_PVPLocal : AIAction_PlayerLocal
{
    const float NearScope = 2; // metres from a head to the line of aim
    const float NearMiss = 2; // metres from a body's middle to the line of aim

    bool waitRoundComplete; // he has won the round, so nothing counts until the next one

    static PVPMatch? Match => PVPManager.Instance.SessionMatch();

    static ReplicaManager Replicas => ReplicaManager.Instance;

    public override string ActionTokenName() => "player_pvplocal";

    public override int GetActionGroup() => 1;

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void InitialiseAction() => waitRoundComplete = false;

    public override void BrainUpdate()
    {
        // Once he has won, or if the character isn't a PlayerController, the whole update is
        // skipped, so neither his look nor his aim is passed on.
        if (waitRoundComplete || Character is not PlayerController player)
            return;
        var key = Brain.ReplicaKey();
        Replicas.ReplicateOwnerBindings(key, Brain);
        Replicas.ReplicateLook(key, player.GetAimAngles());
        Replicas.ReplicateTargetPosition(key, player.GetAimTargetPos());
        // Without a match or an aim ray only the scope reports are left out; look and target
        // position have already gone out above.
        if (Match is { } match && player.GetAimRay() is { } aim)
            UpdateScopeAiming(match, aim);
    }

    /// <summary>
    /// Data of another type than the id calls for is ignored. Before a pre-fire event is handled,
    /// the match may replace it; without a match, or if that gives null, the event goes on
    /// unchanged.
    /// </summary>
    public override void UserEvent(string id, object? data)
    {
        if (id == AIBrain.eventID_attackerWeaponFire && data is AttackerWeaponFireEvent fired)
            OnAttackerWeaponFire(fired);
        else if (id == AIBrain.eventID_attackerWeaponPreFire && data is AttackerWeaponPreFireEvent shot)
            OnAttackerWeaponPreFire(
                Match?.ConditionWeaponPreFireEvent(shot, Brain, Opponent(shot.killShotHit.aiBrain)) ?? shot
            );
    }

    /// <summary>Null for a decoy, which has the opponent's key but doesn't count.</summary>
    static AIBrain? Opponent(AIBrain? target) => target?.FindAIAction<AIAction_PVPDecoy>() == null ? target : null;

    void UpdateScopeAiming(PVPMatch match, Ray aim)
    {
        var key = Brain.ReplicaKey();
        foreach (var profile in match.pvpSearch.Profiles)
        {
            // Passes over himself, bots, and anyone whose figure or its character doesn't exist
            // yet or any more.
            if (
                profile.IsMe()
                || profile.IsBot()
                || Replicas.ReplicaInterface(profile.ReplicaKey())?.AIBrain()?.ownerChar is not { } opponent
            )
                continue;
            // The offset points from the head to the line, so it also tells on which side he would
            // miss. With the head at (0, 2, 10) and an aim from (1, 2, 0) along Z it is (1, 0, 0):
            // 1 metre, near enough to report.
            var offset = OffsetToLine(opponent.GetHeadPos(), aim);
            if (offset.Length() < NearScope)
                Replicas.ReplicateScopeOver(key, profile.ReplicaKey(), offset);
        }
        // Sent in each update, even if nobody is near the line of aim. A missing slider counts as
        // not zoomed.
        Replicas.ReplicateScopeZoomed(key, PlayerController.GetHUDZoomSlider()?.IsZoomed() == true);
    }

    void OnAttackerWeaponFire(AttackerWeaponFireEvent shot)
    {
        Match?.PVPLog($"OnAttackerWeaponPreFire : T:{Time.FrameCount}");
        // The order matters: a kill outranks a hit, and only a shot that struck no brain is
        // checked for a near miss.
        var (type, struck, hit) =
            shot.isKillShot ? (MetaPvPShotType.Kill, shot.killShotHit.aiBrain, shot.killShotHit)
            : shot.anyHit.aiBrain is { } wounded ? (MetaPvPShotType.Hit, wounded, shot.anyHit)
            : (MetaPvPShotType.Miss, FindMissed(shot.aimRay), default);
        // Leaves before the round can be marked as won, so killing a decoy doesn't end it.
        if (Opponent(struck) is not { } target || Replicas.ReplicaInterface(target.ReplicaKey()) == null)
            return;
        var bone = hit.collider is { } limb ? CharacterManager.BoneIDFromName(limb.Name) : 0;
        Replicas.ReplicateShot(Brain.ReplicaKey(), target.ReplicaKey(), type, bone, (int)RegionOf(hit.collisionTag));
        // Later hits or misses can't clear this; only InitialiseAction does.
        waitRoundComplete |= type == MetaPvPShotType.Kill;
    }

    /// <summary>The character whom the shot passed most closely, if he could hear it.</summary>
    AIBrain? FindMissed(Ray aim)
    {
        AIBrain? nearest = null;
        // Starting at the limit rules out anybody 2 metres away or more. Of bodies at 1.5 and 0.7
        // metres, the second is returned.
        var least = NearMiss;
        foreach (var other in AIBrainManager.Instance.brainList)
        {
            // Keys are compared as well, since a different brain can carry his own key.
            if (
                other is not AIBrain { ownerChar: { } body } brain
                || brain == Brain
                || brain.ReplicaKey() == Brain.ReplicaKey()
            )
                continue;
            var distance = OffsetToLine((body.Transform.Position + body.GetHeadPos()) / 2, aim).Length();
            if (distance < least)
                (nearest, least) = (brain, distance);
        }
        return nearest;
    }

    /// <summary>The shortest way from a point to an infinite line.</summary>
    static Vector3 OffsetToLine(Vector3 point, Ray line)
    {
        // The dot product below gives metres along the line only if this has length 1.
        var way = line.Direction.Normalised();
        return line.Origin + way * Vector3.Dot(point - line.Origin, way) - point;
    }

    static CharacterManager.HitRegion RegionOf(int collisionTag)
    {
        var tags = (CollisionTagID)collisionTag;
        // The first match wins, so a tag with both Body and Arm gives Body; Head is what remains
        // when none of the three is set.
        return tags.HasFlag(CollisionTagID.Body) ? CharacterManager.HitRegion.Body
            : tags.HasFlag(CollisionTagID.Leg) ? CharacterManager.HitRegion.Leg
            : tags.HasFlag(CollisionTagID.Arm) ? CharacterManager.HitRegion.Arm
            : CharacterManager.HitRegion.Head;
    }
}
