/*
 * Fires shots in a simulated scene and checks whom they hit, how much health is left and which
 * effects appear. A test places victims and walls, changes the rifle's stats or position where it
 * needs to, fires, steps the engine where something takes time, and then reads the victims, the
 * shell or the managers. xUnit builds a new instance for each test, so engine, log and stand start
 * afresh, in the order of their fields. Dispose demands an empty log, so a test can still fail
 * after its own assertions have passed.
 */
using Vaskel.Content;
using Vaskel.Showroom;
using static Vaskel.Showroom.ShootingStand;

namespace Vaskel.Tests.Play;

public sealed class ShotTests : IDisposable
{
    readonly Engine engine = new();
    readonly HeardLog errors = new(LogKind.Warning);
    readonly ShootingStand stand = new();

    public void Dispose()
    {
        // The engine goes first, while the log is still open, so that what its teardown reports
        // counts too. The assertion comes last, so that its failure leaves nothing undisposed.
        engine.Dispose();
        errors.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("skClerk", "Head", 0, 0.1f, 8, 0)] // skin, aimed at a bone, beside and above it, the zone, health left
    [InlineData("skClerk", "Spine", 0, 0.1f, 4, 0)]
    [InlineData("skClerk", "L_Arm_Lower", 0, -0.1f, 16, 0)]
    [InlineData("skClerk", "R_Leg_Lower", 0, 0, 32, 0)]
    [InlineData("skSentry", "Head", 0, 0.2f, 72, 99)] // the helmet
    [InlineData("skSentry", "Spine", 0, 0.2f, 68, 99)] // the vest
    [InlineData("skFarmer", "Head", 0.17f, 0.155f, 8, 0)] // the brim of his hat, far outside the skull
    [InlineData("skClerk", "Root", 0, -0.4f, 0, 100)] // between the legs
    public void A_shot_hits_the_triangle_on_its_line(
        string skin,
        string bone,
        float beside,
        float above,
        int zone,
        float left
    )
    {
        var victim = Spawn($"SK:{skin}", new Vector3(0, 0, 80));

        stand.Fire(Bone(victim, bone) + new Vector3(beside, above, 0));

        // The tags of the armoured rows are those of the bare parts plus 64: 72 is 64 + 8 for the
        // head, 68 is 64 + 4 for the spine. That is why the last assertion expects the armour
        // effect just for zones above 64.
        Assert.Equal(zone, ProjectileFired().GetRaycastHits()!.Find(hit => hit.drcHit).collisionTag);
        Assert.Equal(left, victim.health, 0.01f);
        Assert.Equal(zone > 64, Effect("HitArmour") != null);
    }

    [Theory]
    [InlineData("skClerk", "Spine", 0.16f)] // metres from the wall to the bone
    [InlineData("skFarmer", "Head", 0.3f)] // the wall stands under the brim of his hat
    public void A_thin_wall_right_before_somebody_stops_the_bullet(string skin, string bone, float before)
    {
        var victim = Spawn($"SK:{skin}", new Vector3(0, 0, 80));
        var mark = Bone(victim, bone) + Vector3.UnitY * 0.1f;
        // The box is centred on its z, so with 0.16 it fills the space from 0.175 to 0.145 m
        // before the bone. A ray that started too late or skipped thin things near the body would
        // reach the man.
        Solid(Build.Box(4, 4, 0.03f, Colour.White).At(z: mark.Z - before));

        stand.Fire(mark);

        Assert.Equal(100, victim.health);
    }

    [Fact]
    public void A_shot_that_goes_as_it_was_tried_hits_whom_its_trial_hit_whatever_was_fired_in_between()
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, 80));
        var (muzzle, chest) = (stand.Rifle.Transform.Position, Bone(victim, "Spine") + Vector3.UnitY * 0.1f);
        stand.Rifle.TestFireMissionCriteria(muzzle, chest, out _, out var tried, null, []);
        // A shot straight up comes between trial and real shot. Without it the test would also
        // pass if the rifle merely kept the result of its latest ray, whatever that ray was for.
        stand.Rifle.TestFire(muzzle, Vector3.UnitY, out _);

        // Set just before firing, so that the real shot takes up the trial's result; the kill must
        // then name the same collider, not only the same man.
        stand.Rifle.SetProjectileFlags(ProjectileCore.Flags.UseLastRaycast);
        var kill = Assert.Single(stand.Fire(chest).GetBrainsKilled());

        Assert.Equal((victim, tried.collider), (kill.Key, kill.Value.receivingCollider)); // by which limb he falls
    }

    [Fact]
    public void A_trial_that_meets_nobody_is_no_miss_of_the_player()
    {
        // Nobody has been spawned and the ray goes straight up from the origin, so the trial finds
        // no one; the mission's count of misses must stay at zero.
        stand.Rifle.TestFireMissionCriteria(Vector3.Zero, Vector3.UnitY, out _, out _, null, []);

        Assert.Equal(0, MissionManager.LastStartedMission.numMisses);
    }

    /// <summary>
    /// The two rows are opposite extremes. At 400 m/s and 30 frames a step covers about 13 m, past
    /// both men at once; at 0.3 m/s and 60 frames it covers 5 mm, so the bullet spends many steps
    /// beside the arm.
    /// </summary>
    [Theory]
    [InlineData(400, 30)] // metres a second, frames a second
    [InlineData(0.3f, 60)] // as under the bullet camera: many steps within the colliders
    public void A_bullet_in_flight_passes_between_arm_and_body_and_hits_the_man_behind(float speed, int frames)
    {
        var near = Spawn("SK:skStudent", new Vector3(0, 0, 2));
        // Swings the arm out from the body, to open the gap that the bullet has to pass.
        near.Transform.FindBelow("R_Arm_Upper")!.LocalRotation = Rotation.About(Vector3.UnitZ, 14);
        var gap = Blend.Linear(Bone(near, "R_Arm_Lower"), Bone(near, "Spine"), 0.3f);
        var far = Spawn("SK:skClerk", new Vector3(gap.X, 0, 2.8f));
        // Same X and Y as the gap, so the bullet flies straight along Z, and the man behind stands
        // at that X too. From 1.5 to 2.8 is 1.3 m, about 4.3 s at the slow speed: within the 5 s
        // that are stepped, and well within the lifetime of 9.
        stand.Rifle.Transform.Position = gap with { Z = 1.5f };
        (stand.Stats.projectileInfo!.instantHit, stand.Stats.bulletSpeed, stand.Stats.bulletLifetime) = (
            false,
            speed,
            9
        );

        stand.Fire(gap);
        for (var frame = 0; frame < 5 * frames; frame++)
            engine.Step(1f / frames);

        Assert.Equal((100, 0), (near.health, far.health));
    }

    /// <summary>
    /// In the last row 340 loses half, 170, to the first man; the second costs his full 100, which
    /// is more than half of 170; the remaining 70 leaves the third with 30. In the second row 150
    /// less 100 leaves 50 for the next man. In the third row 100 is enough for three kills, as the
    /// weapon is made for three.
    /// </summary>
    [Theory]
    [InlineData(100, 0, new float[] { 0, 100, 100, 100 })] // damage, kills that the weapon is made for, health left in a row
    [InlineData(150, 0, new float[] { 0, 50, 100, 100 })]
    [InlineData(100, 3, new float[] { 0, 0, 0, 100 })]
    [InlineData(340, 1, new float[] { 0, 0, 30, 100 })] // each kill costs at least half
    public void What_a_kill_leaves_of_the_damage_goes_on_to_the_next(float damage, int kills, float[] left)
    {
        var row = left.Select((_, i) => Spawn("SK:skClerk", new Vector3(0, 0, 40 + 2 * i))).ToList();
        (stand.Stats.damagePerBlast, stand.Stats.potentialMultiKills) = (damage, kills);
        // Level with the first man's shoulders and at his X, so that the line runs on through the
        // whole row, whose men stand 2 m apart.
        stand.Rifle.Transform.Position = Bone(row[0], "Shoulders") with { Z = 0 };

        stand.Fire(Bone(row[0], "Shoulders"));

        Assert.Equal(left, row.Select(victim => victim.health));
    }

    /// <summary>
    /// Base damage is 20 and the range 50 m. A critical shot costs 40, and one from 60 m only 5. Of
    /// eight pellets three count fully and five cost 1 each: 3 * 20 + 5 = 65, which leaves 35.
    /// </summary>
    [Theory]
    [InlineData(40, false, 1, 1, 80)] // metres, critical, pellets, of which hurt fully, health left
    [InlineData(40, true, 1, 1, 60)]
    [InlineData(60, false, 1, 1, 95)] // beyond the range
    [InlineData(40, false, 8, 3, 35)]
    public void Damage_follows_range_luck_and_the_limit_on_pellets(
        float metres,
        bool critical,
        int pellets,
        int counted,
        float left
    )
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, metres));
        (stand.Stats.damagePerBlast, stand.Stats.shotRange, stand.Rifle.nextShotCritical) = (20, 50, critical);
        (stand.Stats.blastCount, stand.Stats.blastDamageCount) = (pellets, counted);

        stand.Fire(Bone(victim, "Shoulders"));

        Assert.Equal(left, victim.health, 0.01f);
    }

    [Fact]
    public void A_test_shot_foretells_the_kill_and_changes_nothing()
    {
        var victim = Spawn("SK:skClerk", new Vector3(0, 0, 150));

        // The shell lists the kill although nobody is hurt: the assertions on full health and
        // missing blood below show that a test shot only reports.
        var kill = Assert.Single(
            stand.Fire(Bone(victim, "Head") + Vector3.UnitY * 0.1f, HitInfo.HitTestType.KillShotTest).GetBrainsKilled()
        );

        Assert.Equal(
            HitBonus.HeadShot | HitBonus.OneShotKill | HitBonus.FastKill | HitBonus.LongDistance,
            kill.Value.hitBonus
        );
        Assert.Equal(100, victim.health);
        Assert.Null(Effect("Blood"));
    }

    [Fact]
    public void A_splash_kills_within_its_radius_and_lists_bystanders_first()
    {
        // Distances from the burst at (0, 0, 30) are 4.9 m for the enemy, 2 m for the bystander
        // and 5.1 m for the man outside, on either side of the radius of 5. The bystander is
        // spawned after the enemy yet expected first, so the order of spawning can't be what sorts
        // them.
        var enemy = Spawn("SK:skPrivate", new Vector3(4.9f, 0, 30));
        var bystander = Spawn(
            "SK:skClerk",
            new Vector3(-2, 0, 30),
            Victim.Replace("hud=false", "hud=false:isEnemy=false")
        );
        var outside = Spawn("SK:skPrivate", new Vector3(0, 0, 35.1f));
        (stand.Stats.projectileInfo!.splashRadius, stand.Stats.projectileInfo.splashDamage) = (5, 1);

        var shell = stand.Fire(new Vector3(0, 0, 30));

        Assert.Equal([bystander, enemy], shell.GetBrainsKilled().Select(kill => kill.Key));
        Assert.Equal(100, outside.health);
    }

    /// <summary>
    /// Both shots aim at a point 3 m up, over the target's head. The first must still cost him 10
    /// and the second, with the wall in place, nothing: 90 is left, where 80 would mean that the
    /// wall let it through and 100 that neither counted.
    /// </summary>
    [Fact]
    public void An_enemy_hits_his_target_wherever_its_colliders_are_but_not_through_a_wall()
    {
        var target = Spawn("SK:skClerk", new Vector3(0, 0, 50));
        stand.Rifle.SetOwnerType(WeaponController.OwnerType.Enemy);
        stand.Stats.damagePerBlast = 10;
        var overHisHead = new Vector3(0, 3, 50);

        Fire();
        Solid(Build.Box(4, 4, 1, Colour.White).At(z: 40));
        Fire();

        Assert.Equal(90, target.health);

        void Fire()
        {
            var from = stand.Rifle.Transform.Position;
            var shell = ProjectileCore.CreateShell(stand.Stats);
            // Takes the target's character besides the point to aim at; the shot is expected to
            // hurt him although its line passes above him.
            stand.Rifle.CreateProjectile(
                from,
                Quaternion.Identity,
                (overHisHead - from).Normalised(),
                0,
                shell,
                stand.Stats,
                0,
                overHisHead,
                target.ownerChar,
                null
            );
        }
    }

    [Fact]
    public void A_miss_leaves_a_tracer_dust_and_a_hole_on_the_wall_also_in_the_next_session()
    {
        for (var session = 0; session < 2; session++)
        {
            // The wall of the first round stays up, so the second stands 10 m nearer and takes the
            // shot. Half its thickness of 1 puts the near face at 60, then at 50.
            Solid(Build.Box(4, 4, 1, Colour.White).At(z: 60.5f - session * 10));

            stand.Fire(new Vector3(1, 2, 60 - session * 10));
            engine.Step();

            var holes = DecalManager.Instance.Get<MeshRenderer>()!;
            Assert.True(holes.SharedMaterial.Alive());
            // The lower bound matters as well: the hole must stand a little off the face of the
            // wall, not lie exactly in it.
            Assert.InRange(
                Vector3.Distance(holes.Mesh!.Bounds.Centre, new Vector3(1, 2, 60 - session * 10)),
                0.001f,
                0.02f
            );
            Assert.Equal(0.22f, holes.Mesh.Bounds.Size.X, 0.005f);
            Assert.All(holes.Mesh.Normals, normal => Assert.True(normal.IsNear(-Vector3.UnitZ)));
            Assert.Equal(1, RenderTargetManager.Instance.numTrailsToRender);
            Assert.True(Effect("Hit")!.Transform.Find("Dust")!.SceneObject.Active);

            Step(4);
            Assert.Equal(0, RenderTargetManager.Instance.numTrailsToRender);
            Assert.Null(Effect("Hit"));
            // Ends the session: projectiles are unloaded, decals released, and the kind is loaded
            // again for the next round. The second round shows that holes, tracer and dust still
            // work after that.
            Finish(ProjectileManager.Instance.UnloadProjectilesAsync());
            DecalManager.Instance.OnSessionReleaseEnd(null!);
            Finish(
                ProjectileManager.Instance.LoadKinds([
                    ProjectileManager.Instance.GetProjectileDef("attributeProjVaskel")!,
                ])
            );
        }
    }

    [Fact]
    public void A_hole_goes_along_with_what_a_timeline_moves()
    {
        var sail = new SceneObject("Sail");
        sail.Add<Ulvar.TimelineController>();
        var cloth = Solid(Build.Box(4, 4, 1, Colour.White).At(z: 60.5f));
        // Keeping the world pose leaves the near face at z 60, where the shot is aimed.
        cloth.Transform.SetParent(sail.Transform, keepWorldPose: true);
        stand.Fire(new Vector3(1, 2, 60));
        engine.Step();

        // No step follows the move, so the hole must already be in its new place when it is read:
        // x 1 + 5 = 6.
        sail.Transform.Position += Vector3.UnitX * 5;

        var hole = Find.AllActive<BulletHoles>()
            .Select(static holes => holes.Get<MeshRenderer>())
            .OfType<MeshRenderer>();
        Assert.Equal(0, Vector3.Distance(Assert.Single(hole).Bounds.Centre, new Vector3(6, 2, 60)), 0.05f);
    }

    [Theory]
    [InlineData("Root", -0.4f)] // between his legs
    [InlineData("Spine", 0.1f)] // through his chest
    public void A_tracer_flies_on_to_the_wall_as_the_bullet_does(string bone, float above)
    {
        Solid(Build.Box(6, 6, 1, Colour.White).At(z: 120.5f));
        var aim = Bone(Spawn("SK:skClerk", new Vector3(0, 0, 60)), bone) + Vector3.UnitY * above;
        // Lets the bullet go on after killing the man, so that the tracer has a reason to pass him
        // in the chest row.
        stand.Stats.potentialMultiKills = 3;
        stand.Rifle.Transform.Position = aim with { Z = 0 };

        stand.Fire(aim);

        var reached = 0f;
        for (var frame = 0; frame < 60; frame++)
        {
            engine.Step();
            // Keeps the farthest point, because the tracer may be gone by the last frame and then
            // counts as 0. The wall's face is at 120 and the man at 60, so a tracer that ended at
            // him would fall short of 110.
            reached = MathF.Max(reached, Find.Active<Tracer>()?.Transform.Position.Z ?? 0);
        }
        Assert.InRange(reached, 110, 120);
    }

    [Fact]
    public void A_kind_takes_from_its_base_what_it_leaves_out_but_not_what_it_leaves_empty()
    {
        var (first, rocket) = (Kind("attributeProjVaskel"), Kind("attributeProjRocket"));

        // The base is read from its field but the rocket through its method, which has to look
        // further when the rocket itself states nothing.
        Assert.Equal(first.hitEffectBlood, rocket.HitEffectBlood());
        Assert.Equal("", rocket.TracerEnemy());

        static ProjectileDef Kind(string id) => ProjectileManager.Instance.GetProjectileDef(id)!;
    }

    /// <summary>
    /// Needs a projectile that is still active; with none the call throws.
    /// </summary>
    static ProjectileCore ProjectileFired() => Find.Active<Projectile>()!.projectileCore;

    /// <summary>
    /// Looks for a spawned copy by its name with the suffix, and gives null when there is none,
    /// which tests use to show that an effect is absent or over.
    /// </summary>
    static SceneObject? Effect(string name) => Ulvar.SceneManager.FindInPartition(PartitionID.VFX, $"{name}(Clone)");
}
