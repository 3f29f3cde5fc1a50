/// <summary>Makes a character the replica of somebody in a duel: it looks, appears and takes shots as told.</summary>
public class AIAction_PVPReplica : AIAction, IPVPReplica
{
    const float SightLine = 200; // metres
    const float AimRate = 0.4f;
    const int UntouchableLayer = 2; // shots ignore it
    const float ShortestGlintPause = 1.5f; // seconds
    const float LongestGlintPause = 4.5f;
    const float LensAhead = 0.45f; // metres in front of the sights
    const float DebugSight = 4; // metres

    static readonly Colour debugColour = new(1, 0, 1);

    /// <summary>
    /// A point in the world, not a direction: if the figure moves while no new look arrives, it
    /// turns to keep facing the same point.
    /// </summary>
    Vector3 lookTarget;
    bool scopeZoomed;
    double nextGlintTime;
    /// <summary>
    /// Null until OnDeserializeRenderState first runs, and again after InitialiseAction, so that a
    /// reused figure records its layers afresh.
    /// </summary>
    Dictionary<Collider, int>? colliderStateCache; // their layers before the figure was first hidden

    protected static PVPMatch? Match => PVPManager.Instance.SessionMatch();

    public override string ActionTokenName() => "player_pvpreplica";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void InitialiseAction()
    {
        Brain.SetWeaponOwnerType(WeaponController.OwnerType.Player);
        // A participant's second figure stays inactive until it replays the deciding shot.
        if (ReplicaManager.Instance.RegisterReplica(Brain.ReplicaKey(), this) > 0)
            Brain.SetSpawnActive(false);
        // Until the first look arrives, he aims straight ahead, at a point 200 metres in front of
        // him.
        lookTarget = Brain.Transform.Position + Brain.Transform.Forward * SightLine;
        (scopeZoomed, nextGlintTime, colliderStateCache) = (false, 0, null);
    }

    public override void BrainUpdate()
    {
        // A dead figure stops aiming, but the rest of the update goes on.
        if (!Brain.IsDead())
            Aim();
        var place = Brain.Transform.Position;
        DebugLines.Add(place, place + (lookTarget - place).Normalised() * DebugSight, debugColour);
        if (Brain.debugShowPVPShotTracer)
            ShowTracers();
        UpdateGlint();
    }

    public AIBrain? AIBrain() => OwnerBrain();

    /// <summary>
    /// Turns two angles into a point to aim at, measured from where the figure stands now. With
    /// both angles 0, that is 200 metres along the world's Z axis.
    /// </summary>
    public void OnDeserializeLook(Vector2 look) =>
        lookTarget =
            Brain.Transform.Position
            + Vector3.Transform(Vector3.UnitZ * SightLine, Rotation.FromEulerAngles(look.X, look.Y, 0));

    /// <param name="force">Whether to aim in this frame, without waiting for the brain.</param>
    public void OnDeserializeTargetPosition(Vector3 targetPos, bool force)
    {
        lookTarget = targetPos;
        if (force)
            Aim();
    }

    public void OnDeserializePosition(Vector3 position) => Brain.Transform.Position = position;

    /// <param name="rotation">Angles in degrees.</param>
    public void OnDeserializeRotation(Vector3 rotation) =>
        Brain.Transform.Rotation = Rotation.FromEulerAngles(rotation);

    public void OnDeserializeWeaponSwitch(int weapon) =>
        Character?.WeaponSwitch(weapon, canShow: false, forced: true, newWeaponAnim: 0);

    /// <summary>
    /// Shows or hides the figure and makes it hittable or not to match. Hiding leaves the scene
    /// object active, so the brain's components aren't switched off with the body.
    /// </summary>
    public void OnDeserializeRenderState(bool state)
    {
        if (Character is not { } character)
            return;
        character.SetSkinAndWeaponRenderState(state, state, forced: true);
        if (state && !character.SceneObject.Active)
            character.SceneObject.Active = true;
        var colliders = character.SceneObject.GetAllBelow<Collider>(includeInactive: true);
        // Filled once, before the loop below changes any layer. Recording again while the figure
        // is hidden would store the untouchable layer as the original, and shots would go on
        // ignoring the figure once it was shown.
        colliderStateCache ??= colliders.ToDictionary(
            static collider => collider,
            static collider => collider.SceneObject.Layer
        );
        foreach (var collider in colliders)
            collider.SceneObject.Layer = state
                ? colliderStateCache.GetValueOrDefault(collider, collider.SceneObject.Layer)
                : UntouchableLayer;
    }

    /// <summary>
    /// Passes each shot to the hook for its type, in the order of the list; other types are
    /// ignored. A miss or a hit needs just the place it came from, which is the zero vector without
    /// a match, whereas a kill gets the whole record.
    /// </summary>
    public void OnDeserializeShotsReceived(List<MetaPvPShot> shots)
    {
        foreach (var shot in shots)
        {
            var origin = Match?.ProfilePosition(shot.Index) ?? default;
            if (shot.Type == MetaPvPShotType.Kill)
                OnShotKill(shot);
            else if (shot.Type == MetaPvPShotType.Miss)
                OnShotMiss(origin);
            else if (shot.Type == MetaPvPShotType.Hit)
                OnShotHit(origin);
        }
    }

    public void OnDeserializeScopeOver(int source, Vector3 distance, PVPMatch pvpMatch) =>
        OnScopeOver(source, distance, pvpMatch);

    public void OnDeserializeScopeZoomed(bool state) => scopeZoomed = state;

    /// <summary>
    /// Fires from the weapon's own launch point, or from the zero vector if it has none. Without a
    /// weapon it returns false.
    /// </summary>
    public bool TakeKillShot(Vector3 target) =>
        Brain.Weapon is { } weapon && TakeKillShot(weapon.GetBulletLaunchTransform()?.Position ?? Vector3.Zero, target);

    /// <summary>
    /// Fires the deciding shot with the bullet camera. The result matters to callers:
    /// AIAction_PlayerLocal stores it as whether the event was processed, and
    /// AIAction_PVPLocalReplica tells the match at once that the shot has been seen if it is false.
    /// </summary>
    public bool TakeKillShot(Vector3 source, Vector3 target)
    {
        if (Brain.Weapon is not { } weapon || weapon.GetWeaponStats() is not { } stats)
            return false;
        weapon.TestFireMissionCriteria(source, target, out var anyHit, out var killHit, null, []);
        // If the test finds no fatal hit but does find something struck, that is used instead, so
        // the camera still has a hit to show.
        if (killHit.collider == null && anyHit.collider != null)
        {
            killHit = anyHit;
            KillShotCameraCreator.PvPLogDebug("IPVPReplica.TakeKillShot: killHit.collider == null");
        }
        // This is just logged: the shot is fired even when the hit belongs to no brain.
        if (killHit.aiBrain == null)
            KillShotCameraCreator.PvPLogDebug("IPVPReplica.TakeKillShot: killHit.aiBrain==null");
        // Objective, source, target and manual mode are all set before StartFiring and FireNow, so
        // that the shot goes out with them.
        weapon.SetObjectiveInfo(killShot: true, objectiveCompletionShot: true, showCamera: true, killHit);
        weapon.SetSourcePosition(overrideSource: true, source);
        weapon.SetTargetPosition(target);
        weapon.SetManualFiring(true);
        weapon.StartFiring();
        weapon.FireNow(stats, null, HitInfo.HitTestType.Normal);
        return true;
    }

    /// <param name="source">The index in the match's record of the one who is aiming.</param>
    /// <param name="dist">From this character's head to the line of aim.</param>
    protected virtual void OnScopeOver(int source, Vector3 dist, PVPMatch match) { }

    /// <param name="origin">Where the shot came from.</param>
    protected virtual void OnShotMiss(Vector3 origin) { }

    /// <inheritdoc cref="OnShotMiss"/>
    protected virtual void OnShotHit(Vector3 origin) { }

    /// <summary>
    /// Like the hooks above, this does nothing here, so a plain replica shows no reaction to shots.
    /// AIAction_PVPLocalReplica overrides them.
    /// </summary>
    protected virtual void OnShotKill(MetaPvPShot shot) { }

    /// <summary>The rifle of a participant's visible figure.</summary>
    protected static WeaponController? RifleOf(MetaPvPProfile profile) =>
        ReplicaManager.Instance.ReplicaInterface(profile.ReplicaKey())?.AIBrain()?.Weapon;

    /// <summary>For developers: shows one missed shot from each opponent.</summary>
    void ShowTracers()
    {
        // Cleared first, so that one request shows the tracers once and not in each update.
        Brain.debugShowPVPShotTracer = false;
        foreach (var profile in Match?.pvpSearch.Profiles ?? [])
        {
            if (!profile.IsMe() && RifleOf(profile)?.weaponTipLocator is { } muzzle)
                OnShotMiss(muzzle.Position);
        }
    }

    /// <summary>
    /// The rate of 0.4 applies to each call, so a forced call takes a step towards the target and
    /// further updates bring the aim closer.
    /// </summary>
    void Aim() => Brain.AdjustAimToTargetPoint(lookTarget, 1, AimRate, clampFacing: false, doRaycastCheck: false);

    /// <summary>While he looks through his scope, its lens glints now and then.</summary>
    void UpdateGlint()
    {
        // Unscaled time keeps the pauses the same length when the game's time is slowed.
        var now = Time.PreciseUnscaledNow;
        if (!scopeZoomed || GameHUDManager.IsBulletCameraShowing)
        {
            // Moving the time along while he isn't zoomed makes the lens glint in the first update
            // after he zooms. If that is at 10 seconds, the next glint comes between 11.5 and
            // 14.5.
            nextGlintTime = now;
            return;
        }
        if (now < nextGlintTime)
            return;
        // Set before the locators are looked up, so a weapon without them is tried again after a
        // pause rather than in each update.
        nextGlintTime = now + GlobalRandom.Range(ShortestGlintPause, LongestGlintPause);
        if ((Brain.Weapon?.sightsLocator ?? Brain.Weapon?.weaponTipLocator) is not { } sights)
            return;
        var glint = WeaponManager.Instance.CreateVFX("PF_PVP_Glint", sights.Position, sights);
        glint?.Transform.SetLocalPose(Vector3.UnitZ * LensAhead, Quaternion.Identity);
    }
}
