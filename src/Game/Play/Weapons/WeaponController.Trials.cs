// Test shots: nothing is spawned, and nobody is hurt.
public sealed partial class WeaponController
{
    const int ConeRings = 5;
    const int ConeCorners = 12;
    const float BlastLineLength = 50;

    /// <summary>
    /// Kept in a field so that a test shot needn't make a new delegate.
    /// </summary>
    static readonly ProjectileCore.HitDelegate collectHit = CollectHit;
    /// <summary>
    /// One projectile serves the test shots of all weapons, so tests can't overlap, and its results
    /// must be read before the next Simulate.
    /// </summary>
    static ProjectileCore testProjectile = new();
    /// <summary>
    /// Shared by all weapons as well. A negative distance means that nothing has been hit.
    /// </summary>
    static RCHit firstHit,
        lastKill;

    /// <summary>Everything in the way of each blast of the last test shot.</summary>
    public List<RCHit> TriedHits { get; } = [];

    /// <summary>Whether the last test shot hit nobody.</summary>
    public bool TriedInVain { get; private set; }

    /// <summary>
    /// The static state would outlast an engine run, so it is reset when the run ends. A static
    /// constructor runs once, which keeps the handler from being added twice.
    /// </summary>
    static WeaponController() =>
        Engine.Ended += static () =>
        {
            ForceRandomSeed(false, 0);
            testProjectile = new ProjectileCore();
            ForgetHits();
        };

    /// <summary>The first thing that a shot along this line would hit.</summary>
    public bool TestFire(Vector3 launchPos, Vector3 launchDir, out RCHit anyHit)
    {
        // CollectHit keeps the first hit it gets, so an old one has to be cleared before the test.
        ForgetHits();
        Simulate(null, launchPos, launchDir, 0, HitInfo.HitTestType.RangingTest);
        anyHit = firstHit;
        return anyHit.distance >= 0;
    }

    /// <summary>Works out whom the next shot would kill, and the effect on the mission. True if it kills.</summary>
    public bool TestFireMissionCriteria(
        Vector3 sourcePos,
        Vector3 targetPos,
        out RCHit anyHit,
        out RCHit killShotHit,
        List<KeyValuePair<AIBrain, HitInfo>>? killedBrains,
        List<string> criteriaResults
    )
    {
        ForgetHits();
        killedBrains?.Clear();
        TriedHits.Clear();
        TriedInVain = false;
        // The base is 0, so a result above 0 has to come from a buff. Both fields must be set
        // before SimulateShot, which passes them to the projectile.
        nextShotCritical = BuffManager.Instance.ModifyStat(0, BuffManager.CriticalHitHash) > 0;
        nextShotNoFriendlyFire = BuffManager.Instance.ModifyStat(0, BuffManager.NoFriendlyFireHash) > 0;
        // Without statistics nothing is simulated: the lists of hits and kills stay empty and the
        // result is false.
        if (weaponStats != null)
        {
            var shell = SimulateShot(weaponStats, sourcePos, targetPos);
            foreach (var (brain, hit) in shell.GetBrainsKilled() ?? [])
            {
                // Somebody without a hit action is left out of the criteria and killedBrains, yet
                // can still make the result true, because that comes from lastKill.
                if (!brain.GetHasHitAction())
                    continue;
                ScenarioManager.Instance?.ResolveItemHitCriteria(brain, hit, criteriaResults);
                killedBrains?.Add(new(brain, hit));
            }
            // The shell counts hits over the whole shot, so one blast that hits somebody is enough
            // to make this false.
            TriedInVain = shell.blastHits == 0;
        }
        (anyHit, killShotHit) = (firstHit, lastKill);
        return killShotHit.distance >= 0;
    }

    /// <summary>For developers: draws a shot's line, and its cone or its blasts.</summary>
    public void TestFireDebugDisplay(
        Vector3 sourcePos,
        Vector3 targetPos,
        float maxDist,
        bool showBlastCone,
        bool showBlastlets
    )
    {
        PlayerController.GetLookAtRotation(sourcePos, targetPos, out var aim, out var direction);
        DrawLine(sourcePos, sourcePos + direction * maxDist);
        // With fewer than two blasts the centre line says everything.
        if (weaponStats is not { blastCount: >= 2 } stats)
            return;
        if (showBlastCone && stats.blastAngle > 0)
            DrawCone(new TransPosRot(sourcePos, aim), maxDist, stats.blastAngle);
        // The spread is drawn at random here without applying the forced seed, so these lines are
        // a sample and not a forecast of the next shot.
        for (var blast = 0; showBlastlets && blast < stats.blastCount; blast++)
            DrawLine(sourcePos, sourcePos + Ahead(ApplyBlastRotation(stats, blast, aim)) * BlastLineLength);
    }

    ProjectileShell SimulateShot(WeaponStats stats, Vector3 source, Vector3 target)
    {
        PlayerController.GetLookAtRotation(source, target, out var aim, out _);
        // Applied once, before the first blast. Inside the loop it would give the blasts the same
        // random numbers.
        ApplyForcedSeed();
        var shell = ProjectileCore.CreateShell(stats);
        // Has to count up from 0, because OnRings picks the shot's ring angle at blast 0 and uses
        // it for the rest.
        for (var blast = 0; blast < stats.blastCount; blast++)
        {
            Simulate(
                shell,
                source,
                Ahead(ApplyBlastRotation(stats, blast, aim)),
                blast,
                HitInfo.HitTestType.KillShotTest
            );
            // Gathered now, as the next blast reuses the projectile.
            TriedHits.AddRange(testProjectile.GetRaycastHits() ?? []);
        }
        return shell;
    }

    void Simulate(ProjectileShell? shell, Vector3 source, Vector3 direction, int blast, HitInfo.HitTestType test)
    {
        if (weaponStats == null)
            return;
        // A ranging test ignores the critical and friendly-fire buffs.
        var rolled = test == HitInfo.HitTestType.KillShotTest;
        testProjectile.shell = shell;
        testProjectile.pos = source;
        testProjectile.dir = direction;
        testProjectile.Initialise(
            this,
            blast,
            weaponStats,
            test,
            rolled && nextShotCritical,
            rolled && nextShotNoFriendlyFire
        );
        // InstantHit is added whatever the weapon fires, because the test gets a single step of
        // zero seconds, in which a bullet with a flight time would get nowhere.
        testProjectile.flags = projectileFlags | ProjectileCore.Flags.InstantHit;
        testProjectile.UpdateForTimeStep(0, collectHit);
        testProjectile.Release();
    }

    static void ForgetHits() => firstHit = lastKill = new RCHit { distance = -1 };

    /// <summary>
    /// Called for the hits of all blasts in a shot. If they meet a wall, then kill A, then kill B,
    /// firstHit is the wall and lastKill is B.
    /// </summary>
    static void CollectHit(RCHit hit, bool kill, bool forceHitEffect)
    {
        if (firstHit.distance < 0)
            firstHit = hit;
        if (kill && hit.aiBrain != null)
            lastKill = hit;
    }

    static void DrawCone(TransPosRot muzzle, float length, float degrees)
    {
        // The radius for each unit of length, with the angle measured from the axis to the side:
        // 45 degrees gives 1.
        var slope = MathF.Tan(float.DegreesToRadians(degrees));
        // Each ring is a third as far out as the last: a length of 90 gives rings at 90, 30, 10,
        // 3.3 and 1.1.
        for (var ring = 0; ring < ConeRings; ring++, length /= 3)
        {
            for (var corner = 0; corner < ConeCorners; corner++)
            {
                DrawLine(At(corner), At(corner + 1));
                if (ring == 0)
                    DrawLine(muzzle.pos, At(corner));
            }
        }

        // Reads the length that the loop is shrinking, so it gives points on the ring being drawn.
        // Corner 12 is a full turn and closes the ring at corner 0.
        Vector3 At(int corner)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * corner / ConeCorners);
            return muzzle.PointToWorld(new Vector3(cosine * slope, sine * slope, 1) * length);
        }
    }

    static void DrawLine(Vector3 from, Vector3 to) => DebugLines.Add(from, to, new Colour(1, 1, 0));
}
