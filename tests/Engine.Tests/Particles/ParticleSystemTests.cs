/*
 * Checks how particle systems emit, move and end, by running them in a real engine and reading
 * their live particles. Fountain builds a predictable system, a test changes the modules it is
 * about, and Run steps the engine in frames of 0.02 seconds. Expected counts and places follow
 * from rate, lifetime and speed, so a change to Fountain's settings or to the step length shifts
 * the numbers in many tests. Time.Scale is global, so tests that change it affect everything the
 * engine moves.
 */
namespace Vaskel.Tests;

public sealed class ParticleSystemTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>Ten particles a second that live one second and rise one metre in it.</summary>
    static ParticleSystem Fountain(string name = "Fountain", SceneObject? under = null)
    {
        var item = new SceneObject(name);
        if (under != null)
            item.Transform.SetParent(under.Transform, keepWorldPose: false);
        var system = item.Add<ParticleSystem>();
        system.main.startLifetime = 1;
        system.main.startSpeed = 1;
        system.shape.angle = 0;
        system.shape.radius = 0;
        system.Transform.LocalEulerAngles = new(-90, 0, 0); // shapes open along z
        // Starts over so that nothing from the time before these settings is left and the system's
        // clock begins at zero.
        system.Restart();
        return system;
    }

    void Run(float seconds)
    {
        // Rounded because a product such as 0.54 * 50 may fall just short of 27 in floating point,
        // and cutting it off would lose a frame.
        for (var i = 0; i < (int)MathF.Round(seconds * 50); i++)
            engine.Step(0.02f);
    }

    [Fact]
    public void Particles_appear_at_their_rate_evenly_and_live_as_long_as_they_should()
    {
        var system = Fountain();
        // At ten a second, 0.54 seconds give 5.4, so five whole particles. Stopping between two
        // births keeps the count clear of rounding.
        Run(0.54f);
        Assert.Equal(5, system.Particles.Length);
        Run(2);
        Assert.Equal(10, system.Particles.Length);

        // The oldest comes first and is farthest along. Births 0.1 seconds apart at one metre a
        // second leave gaps of 0.1. Positions are in the object's own space, where the way up is
        // z.
        var heights = system.Particles.ToArray().Select(particle => particle.Position.Z).ToArray();
        for (var i = 1; i < heights.Length; i++)
            Assert.Equal(0.1f, heights[i - 1] - heights[i], 0.02f);

        system.emission.rateOverTime = 0; // a setting counts at once
        Run(1.1f);
        Assert.Equal(0, system.Particles.Length);
    }

    [Fact]
    public void A_rate_can_be_turned_down_to_nothing_and_up_again()
    {
        var system = Fountain();
        // Tries a plain number and a scaled curve, since Scale has to work on both. The first run
        // outlasts the lifetime of one second; then 20 * 0.52 = 10.4 gives ten, with nothing made
        // up for the idle time.
        foreach (var rate in new MinMaxCurve[] { new(10), new(10, KeyframeCurve.Constant(1)) })
        {
            system.emission.rateOverTime = rate;
            system.emission.rateOverTime.Scale = 0;
            Run(1.1f);
            Assert.Equal(0, system.Particles.Length);
            system.emission.rateOverTime.Scale = 20;
            Run(0.52f);
            Assert.Equal(10, system.Particles.Length);
        }
    }

    [Fact]
    public void The_same_seed_plays_the_same_way_and_another_one_does_not()
    {
        Assert.Equal(Play(7), Play(7));
        Assert.NotEqual(Play(7), Play(8));

        Vector3[] Play(int seed)
        {
            var system = Fountain();
            // The fixed seed counts only with the automatic one off, and both have to be set
            // before Restart. Angle, speed range and noise are there to give chance something to
            // decide.
            system.useAutoRandomSeed = false;
            system.randomSeed = seed;
            system.shape.angle = 40;
            system.main.startSpeed = new(1, 5);
            system.noise.enabled = true;
            system.noise.scrollSpeed = 1;
            system.Restart();
            Run(1);
            var places = system.Particles.ToArray().Select(particle => particle.Position).ToArray();
            // Removes the system before the next run, so that the runs being compared start alike.
            // The places were copied out beforehand.
            system.SceneObject.DestroyNow();
            return places;
        }
    }

    [Fact]
    public void Play_control_reaches_the_children()
    {
        var system = Fountain();
        var child = Fountain("Child", system.SceneObject);
        Run(0.54f);

        // Ends the supply but not the particles: 0.3 seconds later all five are younger than one
        // second, so both systems still count as playing. One more second and both have stopped by
        // themselves.
        system.StopEmitting();
        Run(0.3f);
        Assert.True(system.IsPlaying && child.IsPlaying && child.Particles.Length == 5);
        Run(1);
        Assert.True(system.IsStopped && child.IsStopped);

        system.Play();
        Run(0.54f);
        Assert.Equal((5, 5), (system.Particles.Length, child.Particles.Length));
        // Clears parent and child at once, before another step is taken.
        system.Restart();
        Assert.Equal((0, 0f, 0), (child.Particles.Length, system.Time, system.Particles.Length));
        Run(0.5f);
        system.Stop();
        Assert.True(child.IsStopped);
        system.Play(withChildren: false);
        Assert.True(system.IsPlaying && child.IsStopped);
    }

    [Fact]
    public void Time_can_stand_still_while_particles_are_moved_by_hand()
    {
        var system = Fountain();
        Time.Scale = 0;
        Run(1);
        Assert.Equal(0, system.Particles.Length);

        // Advance takes its seconds directly and is not held up by a time scale of 0.
        system.Advance(0.5f);
        Assert.Equal(5, system.Particles.Length);

        Time.Scale = 1;
        var stepper = system.SceneObject.Add<HandStepped>();
        // 0.5 + 0.2 = 0.7: in frames in which a script advances the system, the engine must not
        // advance it as well, or this would be 0.9. Once the stepper is off, the engine takes over
        // again.
        Run(0.2f); // moved by hand only, though time runs again
        Assert.Equal(0.7f, system.Time, 0.001f);
        stepper.Enabled = false;
        Run(0.2f);
        Assert.Equal(0.9f, system.Time, 0.001f);
    }

    sealed class HandStepped : ScriptComponent
    {
        protected override void OnFrame() => Get<ParticleSystem>()!.Advance(Time.Delta);
    }

    [Theory]
    [InlineData(ParticleSpace.Local, 10)] // goes along with its object
    [InlineData(ParticleSpace.World, 0)] // stays behind
    public void Particles_live_in_their_objects_space_or_in_the_world(ParticleSpace space, float x)
    {
        var system = Fountain();
        system.main.simulationSpace = space;
        system.Transform.LocalScale = new(2, 2, 2);
        Run(0.5f);

        // No step follows the move, so the box has to take the object's present place into
        // account: local particles shift by 10 with it, those in the world don't.
        system.Transform.Position = new(10, 0, 0);

        var box = system.SceneObject.Add<ParticleRenderer>().Bounds;
        Assert.Equal(x, box.Centre.X, 0.001f);
        Assert.Equal(0.5f, box.Centre.Y, 0.05f); // twice as large, twice as fast
    }

    [Fact]
    public void A_moving_object_leaves_its_particles_evenly_along_its_way()
    {
        var system = Fountain();
        system.main.simulationSpace = ParticleSpace.World;
        system.emission.rateOverTime = 0;
        system.emission.rateOverDistance = 2;
        system.main.startSpeed = 0;

        system.Transform.Position = new(5, 0, 0); // a bullet's step
        Run(0.02f);

        // Five units at two particles each make ten, each in the middle of its half unit: 0.25,
        // 0.75 and so on up to 4.75. Sorting keeps the check free of the order in which they are
        // stored.
        var places = system.Particles.ToArray().Select(particle => particle.Position.X).Order().ToArray();
        Assert.Equal(10, places.Length);
        for (var i = 0; i < places.Length; i++)
            Assert.Equal(0.25f + i * 0.5f, places[i], 0.01f);
    }

    [Fact]
    public void Particles_that_go_along_with_their_object_appear_at_it_however_fast_it_moves()
    {
        var system = Fountain();
        // Four particles per frame, so some are born during the frame with the jump. Their
        // positions are relative to the object and must not be spread back along its way.
        system.emission.rateOverTime = 200;
        system.main.startSpeed = 0;
        Run(0.02f);

        system.Transform.Position = new(5, 0, 0);
        Run(0.02f);

        Assert.All(system.Particles.ToArray(), particle => Assert.True(particle.Position.IsNear(Vector3.Zero)));
    }

    [Theory]
    [InlineData(1, true)] // as a pool hands it out: switched on first, then put in its place
    [InlineData(0, false)]
    public void An_object_leaves_no_trail_when_it_is_put_in_place_or_moved_while_time_stands(float scale, bool anew)
    {
        var system = Fountain();
        system.main.simulationSpace = ParticleSpace.World;
        system.emission.rateOverTime = 0;
        system.emission.rateOverDistance = 2;
        Run(0.02f);

        // Moves the object by 50, which at two per unit would leave 100 particles if the jump were
        // counted as travel.
        system.SceneObject.Add<Placer>().anew = anew;
        Time.Scale = scale;
        Run(0.02f);
        Time.Scale = 1;
        // One more frame at normal speed, in case the jump was not forgotten but only put off
        // while time stood still.
        Run(0.02f);

        Assert.Equal(0, system.Particles.Length);
    }

    sealed class Placer : ScriptComponent
    {
        public bool anew;

        protected override void OnStart()
        {
            // Must come before the move: the test is about a system that starts first and is put
            // in its place afterwards within the same frame.
            if (anew)
                Get<ParticleSystem>()!.Restart();
            Transform.Position = new(50, 0, 0);
        }
    }

    [Theory]
    [InlineData(1 / 144f)]
    [InlineData(1 / 25f)]
    public void A_short_spurt_has_as_many_particles_at_any_frame_rate(float frame)
    {
        var system = Fountain();
        (system.main.looping, system.main.duration) = (false, 0.05f);
        // 210 * 0.05 = 10.5, so ten. The end falls inside a frame at both rates, and counting
        // whole frames would give 11 from eight short ones and 16 from two long ones.
        system.emission.rateOverTime = 210;

        for (var time = 0f; time < 0.2f; time += frame)
            engine.Step(frame);

        Assert.Equal(10, system.Particles.Length);
    }

    [Theory]
    [InlineData("nothing", 0, 1)]
    [InlineData("velocity", 3, 1)]
    [InlineData("force", 0, 3)] // along the object's z, which points up
    [InlineData("limit", 0, 0.25f)]
    [InlineData("inheritance", 5, 1)]
    public void Modules_change_where_a_particle_is_after_a_second(string module, float x, float y)
    {
        var system = Fountain();
        system.main.simulationSpace = ParticleSpace.World;
        system.main.startLifetime = 2;
        // The burst at time 0 yields the oldest particle, which is the one read at index 0. Its
        // life of two seconds carries it past the check.
        system.emission.bursts = [new(0, 1)];
        system.velocityOverLifetime = new()
        {
            enabled = module == "velocity",
            space = ParticleSpace.World,
            x = 3,
        };
        // After one second, a push of 4 adds half of 4 * 1 * 1 to the metre the particle rises
        // anyway: 1 + 2 = 3.
        system.forceOverLifetime = new() { enabled = module == "force", z = 4 };
        system.limitVelocityOverLifetime = new()
        {
            enabled = module == "limit",
            limitX = 0.25f,
            dampen = 1,
        };
        system.inheritVelocity = new() { enabled = module == "inheritance", curve = 2 };

        // Covered in the first frame of 0.02 seconds, which gives the speed of 2.5. Inherited
        // twice over, that is 5; the 0.05 itself comes back as the starting point in the expected
        // x.
        system.Transform.Position = new(0.05f, 0, 0); // 2.5 metres a second
        Run(1.02f);

        Assert.Equal(x + 0.05f, system.Particles[0].Position.X, 0.05f);
        Assert.Equal(y, system.Particles[0].Position.Y, 0.05f);
    }

    [Theory]
    [InlineData(ParticleCollisionType.Planes)]
    [InlineData(ParticleCollisionType.World)]
    public void Falling_particles_come_to_rest_on_what_is_in_their_way(ParticleCollisionType type)
    {
        var ground = new SceneObject("Ground");
        var (box, thickness) = (ground.Add<BoxCollider>(), 0.2f);
        (box.Size, box.Centre) = (new(20, thickness, 20), new(0, -thickness / 2, 0));
        var system = Fountain();
        system.main.simulationSpace = ParticleSpace.World;
        system.main.startLifetime = 10;
        system.main.gravityModifier = 1;
        system.main.startSizeX = 0.2f;
        system.collision.enabled = true;
        system.collision.bounce = 0.3f;
        system.collision.type = type;
        system.collision.planes[0] = ground.Transform;
        system.Transform.Position = new(0, 2, 0);
        Run(4.9f);

        // The ten oldest were born early enough to have settled. With a size of 0.2 they rest
        // their radius, 0.1, above the ground.
        foreach (var particle in system.Particles[..10])
            Assert.Equal(0.1f, particle.Position.Y, 0.02f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 0.25f)]
    public void Remapped_gusts_are_as_strong_as_their_curve_says(float remap, float carried)
    {
        var system = Fountain();
        system.main.startSpeed = 0;
        system.noise.enabled = system.noise.remapEnabled = true;
        system.noise.strengthX = 1;
        system.noise.damping = false;
        // A constant curve replaces whatever the noise yields, so the drift is known: 0.5 gives a
        // speed of 0.5, and dividing the way by twice the age leaves 0.25.
        system.noise.remapX = remap;
        Run(0.6f);

        var oldest = system.Particles[0];
        Assert.Equal(carried, oldest.Position.X / (oldest.Age * 2), 0.03f);
    }

    [Fact]
    public void Live_particles_can_be_read_and_moved_and_keep_their_identity()
    {
        var system = Fountain();
        system.main.startSpeed = 0;
        Run(0.54f);
        var seeds = system.Particles.ToArray().Select(particle => particle.Seed).ToArray();
        Assert.Equal(5, seeds.Distinct().Count());

        // Writes through references to the live particles. As their speed is 0, the new place must
        // still be there after more frames.
        foreach (ref var particle in system.Particles)
            particle.Position = new(1, 2, 3);
        Run(0.3f);

        // Particles born in the meantime come after the first five, whose seeds show that they are
        // still the same ones in the same order.
        Assert.Equal(seeds, system.Particles[..5].ToArray().Select(particle => particle.Seed));
        Assert.Equal(new(1, 2, 3), system.Particles[0].Position);
        Assert.InRange(system.Particles[0].Age, 0.7f, 0.8f);
    }

    [Theory]
    [InlineData(0, 0.1f)]
    [InlineData(5, 0)]
    [InlineData(5, float.NaN)]
    [InlineData(5, 1e30f)]
    public void No_setting_makes_it_hang_or_loses_a_particle_in_nowhere(float duration, float speed)
    {
        var system = Fountain();
        // Builds up live particles under sane settings, so there is something to lose when a
        // length of zero, a speed that is not a number or a huge one arrives.
        Run(0.54f);
        system.main.duration = duration;
        system.main.simulationSpeed = speed;
        Run(0.1f);
        Assert.NotEqual(0, system.Particles.Length);
        Assert.All(system.Particles.ToArray(), particle => Assert.True(float.IsFinite(particle.Position.Z)));
    }

    [Fact]
    public void A_copy_of_a_template_bursts_anew_each_time_it_is_switched_on()
    {
        var template = new SceneObject("Flash", engine.Scenes.Templates);
        var flash = template.Add<ParticleSystem>();
        flash.main.looping = false;
        flash.main.duration = 0.1f;
        flash.main.startLifetime = 0.2f;
        flash.emission.rateOverTime = 0;
        flash.emission.bursts = [new(0, 12)];
        var copy = template.Copy();
        var system = copy.Get<ParticleSystem>()!;

        for (var i = 0; i < 2; i++)
        {
            Run(0.02f);
            Assert.Equal(12, system.Particles.Length);
            // Longer than the duration of 0.1 and the lifetime of 0.2, so the system comes to its
            // own end. Switching the object off and on must then start it over, and the second
            // round checks that.
            Run(0.3f);
            Assert.True(system.IsStopped);
            copy.Active = false;
            copy.Active = true;
        }
    }

    [Theory]
    [InlineData(0.3f)] // longer than the flash
    [InlineData(0)] // time stands still
    public void A_flash_is_seen_in_the_frame_it_begins_in_however_long_that_is(float frame)
    {
        var flash = Fountain();
        flash.main.startLifetime = 0.05f;
        flash.emission.rateOverTime = 0;
        flash.emission.bursts = [new(0, 3)];
        // Nothing may be alive beforehand; the burst has to come from the restart inside the frame
        // itself.
        flash.Stop();
        flash.SceneObject.Add<Trigger>();

        // The particles live 0.05 seconds, so ageing them by the full frame of 0.3 would kill them
        // unseen, and a frame of 0 must still bring them forth. They may go only in the next step.
        engine.Step(frame);
        Assert.Equal(3, flash.Particles.Length);
        engine.Step(0.3f);
        Assert.Equal(0, flash.Particles.Length);
    }

    sealed class Trigger : ScriptComponent
    {
        protected override void OnStart() => Get<ParticleSystem>()!.Restart();
    }

    [Fact]
    public void A_stored_template_keeps_its_settings()
    {
        var template = new SceneObject("Smoke", engine.Scenes.Templates);
        var made = template.Add<ParticleSystem>();
        made.main.startLifetime = new(2, 3);
        made.main.simulationSpace = ParticleSpace.World;
        made.main.startColor = new(new Colour(1, 0, 0), new Colour(0, 1, 0, 0.5f));
        made.emission.bursts = [new(0.5f, 3, 6)];
        made.shape.shapeType = ParticleShapeType.BoxEdge;
        made.sizeOverLifetime.x = new(2, KeyframeCurve.Linear((0, 1), (1, 3)));
        made.colorOverLifetime.enabled = true;
        made.colorOverLifetime.color = new(new Gradient { AlphaKeys = [new(1, 0), new(0, 1)] });
        made.trails.ratio = 0.25f;
        // Points back at the object being stored, so loading has to resolve it to the loaded
        // Transform.
        made.collision.planes[0] = made.Transform;
        var writer = new BundleWriter();
        writer.Add("Smoke", template);
        var file = Path.GetTempFileName();
        writer.Save(file);

        var read = Bundle.Open(file)!.Load<ParticleSystem>("Smoke")!;
        // Deleted before the checks, so that a failing one leaves no file behind; the loaded
        // system has to manage without it from here on.
        File.Delete(file);

        Assert.Equal(made.main.startLifetime, read.main.startLifetime);
        Assert.Equal(made.main.startColor, read.main.startColor);
        Assert.Equal((ParticleSpace.World, 0.25f), (read.main.simulationSpace, read.trails.ratio));
        Assert.Equal(made.emission.bursts, read.emission.bursts);
        Assert.Equal(ParticleShapeType.BoxEdge, read.shape.shapeType);
        // The curve is at 2 halfway between 1 and 3, and the factor of 2 makes it 4, so both the
        // keys and the scale must have been stored.
        Assert.Equal(4, read.sizeOverLifetime.x.Evaluate(0.5f));
        Assert.Equal(0.5f, read.colorOverLifetime.color.Evaluate(0.5f).A);
        Assert.Same(read.Transform, read.collision.planes[0]);
    }
}
