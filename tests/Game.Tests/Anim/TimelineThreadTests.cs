/*
 * Checks what a playing timeline does to particles, sounds, animators, materials, transforms,
 * event handlers and objects that load their content late. Most tests build an object tree in
 * code, copy it with Play, then move time themselves: Run and CountPuffs step the engine frame by
 * frame, and nothing advances between those calls. Assertions read the components in the copy, so
 * a test has to look them up there and not on what it built. Each test gets an engine of its own,
 * which Dispose ends before the data folder is emptied.
 */
using Ulvar;
using Vaskel.Content;
using Vaskel.Tests.Assets;
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Timeline;

namespace Vaskel.Tests.Anim;

/// <summary>What a timeline does with the components of its objects.</summary>
public sealed class TimelineThreadTests : IDisposable
{
    /// <summary>
    /// A power of two, so adding it up in a float is exact: Run(1) is 16 steps and leaves no
    /// rounding that could add or drop a frame at a boundary.
    /// </summary>
    const float Frame = 1 / 16f;

    readonly Engine engine = new();

    public void Dispose()
    {
        engine.Dispose();
        AssetManager.CleanDataFolder();
    }

    /// <summary>
    /// Steps whole frames until the sum reaches the given seconds, so a length between two frames
    /// is rounded up. Run(Frame) is one step, Run(2 * Frame) two.
    /// </summary>
    void Run(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame)
            engine.Step(Frame);
    }

    /// <summary>
    /// Puts the item below an object with a timeline 20 seconds long and returns the controller of
    /// the copy. The parts find the item by its name, which is why the tracks say "Item".
    /// </summary>
    static TimelineController Play(SceneObject item, params TimelinePart[] parts) =>
        Build.Object("Timeline", item, Build.Timeline(20, parts)).Copy().Get<TimelineController>()!;

    /// <summary>Begins a timeline whose only object has one component.</summary>
    static TimelineController Play<T>(out T component, Action<T>? set, TimelineTrack track)
        where T : Component, new()
    {
        var timeline = Play(Build.Object("Item", Build.With(set)), track);
        // Searches the copy, since that is what plays. Inactive objects count too: a track that
        // begins at 1 has not begun yet when the component is looked up.
        component = timeline.SceneObject.GetBelow<T>(includeInactive: true)!;
        return timeline;
    }

    [Fact]
    public void Particles_follow_the_timeline_and_stop_with_it()
    {
        var timeline = Play<ParticleSystem>(
            out var particles,
            smoke => smoke.main.duration = 4,
            Track("Item", from: 1, to: 9).Value<ParticleSystem>("emissionRate", (0, 0), (8, 80))
        );
        // Stops right at the start of the track, before any of its time has passed.
        Run(1);
        Assert.True(particles.IsStopped);

        // The track starts at 1, so timeline time 3 is 2 seconds into the particles.
        timeline.Time = 3;
        Run(2 * Frame);
        Assert.Equal(2, particles.Time, 0.25f);
        // Keys count from the start of the track and are joined by a curve that is flat at both
        // ends. A straight line from 0 to 80 would give about 20 here; the curve gives 80 * (3 *
        // 0.26² - 2 * 0.26³), about 13.4.
        Assert.Equal(13.5f, particles.emission.rateOverTime.ConstantMax, 1.5f);
        // Brings the track to a little over 5 seconds, which is a little over 1 in the next round
        // of the 4-second duration.
        Run(3);
        Assert.Equal(1, particles.Time, 0.25f); // in its second round

        timeline.GetTimeModifierComponent().TimeScale = 0.5f;
        Run(2 * Frame);
        Assert.Equal(0.5f, particles.main.simulationSpeed);
    }

    [Theory]
    [InlineData(false, 1.7f, 0.7f)] // whether the second of sound repeats, the timeline's time, the sound's
    [InlineData(false, 3.2f, null)]
    [InlineData(true, 3.2f, 0.2f)]
    public void A_sound_plays_from_where_its_thread_is(bool repeats, float time, float? heard)
    {
        engine.Add(new AudioOutput());
        // The clip has one second of samples and the track starts at 1. Time 1.7 is therefore 0.7
        // into the sound; time 3.2 is 2.2, past the end of a single play but 0.2 into the third
        // round of a repeating one.
        var timeline = Play<AudioSource>(
            out var sound,
            source => (source.clip, source.loop) = (new Sound(new short[Mixer.SampleRate]), repeats),
            Track("Item", from: 1)
        );
        timeline.Time = time;
        Run(Frame);

        Assert.Equal(heard != null, sound.IsPlaying);
        // A sound that is not playing has to stand at 0. Two frames of tolerance cover the step
        // that Run takes after the jump.
        Assert.Equal(heard ?? 0, sound.Time, 2 * Frame);
    }

    [Theory]
    [InlineData(true)] // whether the time stands at the end of a range, or because nothing lets it run
    [InlineData(false)]
    public void Sounds_and_particles_play_once_while_the_time_stands(bool pauses)
    {
        engine.Add(new AudioOutput());
        TimeManager.Create();
        engine.Step(Frame);
        var item = Build.Object(
            "Item",
            Build.With<AudioSource>(source => source.clip = new Sound(new short[2 * Mixer.SampleRate])),
            Build.With<ParticleSystem>(Puff(at: 1.1f))
        );
        // The range ends at 1 and pauses there, while the burst is due at 1.1. Time thus comes to
        // stand just before the puff, and the two cases differ in whether the puff still comes.
        var timeline = Play(item, Track("Item"), Range("In", 0, 1, Pause));
        var (sound, particles) = (
            timeline.SceneObject.GetBelow<AudioSource>(includeInactive: true)!,
            timeline.SceneObject.GetBelow<ParticleSystem>(includeInactive: true)!
        );
        timeline.PlayRange("In");
        Run(1);
        if (!pauses)
            timeline.GetTimeModifierComponent().TimeScale = 0;
        Assert.True(sound.IsPlaying);

        // At the end of a range the particles run on and puff once in five seconds; with a time
        // scale of 0 they stand still and do not puff. The two-second sound has to be over in both
        // cases and must not start again.
        Assert.Equal(pauses ? 1 : 0, CountPuffs(particles, seconds: 5, Frame));
        Assert.False(sound.IsPlaying);
    }

    [Theory]
    [InlineData(1)] // second that the time stands
    [InlineData(8)]
    public void A_sound_is_in_step_again_when_the_time_runs_on(float stands)
    {
        engine.Add(new AudioOutput());
        // Six seconds of sound, one of them played before the stand. Five are left, so a stand of
        // 1 second ends inside the sound and a stand of 8 lasts longer than all that remains.
        var timeline = Play<AudioSource>(
            out var sound,
            source => source.clip = new Sound(new short[6 * Mixer.SampleRate]),
            Track("Item")
        );
        Run(1);

        timeline.GetTimeModifierComponent().TimeScale = 0;
        Run(stands);
        timeline.GetTimeModifierComponent().TimeScale = 1;
        Run(1);

        Assert.True(sound.IsPlaying);
        // One second before the stand and one after it make 2. A sound that had simply run on
        // through a stand of 1 would be at 3, and after a stand of 8 it would be over.
        Assert.Equal(2, sound.Time, 2 * Frame);
    }

    [Fact]
    public void What_a_timeline_jumps_over_never_shows()
    {
        var timeline = Play(out var particles, Puff(at: 1.1f), Track("Item"));
        Run(0.5f);
        // Jumps from 0.5 to 5 across the burst at 1.1. The particles have to be moved on without
        // showing what they would have emitted on the way.
        timeline.Time = 5;

        Assert.Equal(0, CountPuffs(particles, seconds: 2, Frame));
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 30f)]
    public void Each_round_of_a_range_shows_the_puff_at_the_start_of_its_track(float frame)
    {
        // The track covers 0.5 to 1.5 of a two-second loop, so puffs are due at 0.5, 2.5, 4.5 and
        // 6.5. The next would come at 8.5, well after the 7.9 seconds that are counted.
        var timeline = Play(out var particles, Puff(at: 0), Track("Item", 0.5f, 1.5f));
        timeline.PlayRange(0, 2, Loop);

        Assert.Equal(4, CountPuffs(particles, seconds: 7.9f, frame));
    }

    [Fact]
    public void Rounds_of_a_range_that_is_shorter_than_drift_show_it_too()
    {
        var timeline = Play(out var particles, Puff(at: 0), Track("Item"));
        // Has to be shorter than the round of 0.2 seconds. With the 0.2 that Puff sets, the old
        // particle could die in the frame in which the new one appears, and CountPuffs would see
        // no rise.
        particles.main.startLifetime = 0.1f;
        timeline.PlayRange(0, 0.2f, Loop);

        // Rounds begin at 0, 0.2, 0.4 and so on up to 2.8, which makes 15 within 2.95 seconds.
        Assert.Equal(15, CountPuffs(particles, seconds: 2.95f, Frame));
    }

    /// <summary>
    /// Counts the frames in which the number of live particles has grown. Particles that live
    /// already are not counted, several born in one frame count once, and one that replaces a dying
    /// one in the same frame goes unseen. Lifetimes must therefore be shorter than the gap between
    /// puffs.
    /// </summary>
    int CountPuffs(ParticleSystem particles, float seconds, float frame)
    {
        var (puffs, seen) = (0, particles.Particles.Length);
        for (var time = 0f; time < seconds; time += frame)
        {
            engine.Step(frame);
            puffs += particles.Particles.Length > seen ? 1 : 0;
            seen = particles.Particles.Length;
        }
        return puffs;
    }

    /// <summary>
    /// Sets up particles that show exactly one particle per play: no steady emission, no looping,
    /// and one burst at the given second of a duration of 2. They do not play on waking, so a puff
    /// can be put down to the timeline.
    /// </summary>
    static Action<ParticleSystem> Puff(float at) =>
        particles =>
        {
            (particles.main.playOnAwake, particles.main.looping, particles.main.duration) = (false, false, 2);
            particles.main.startLifetime = 0.2f;
            particles.emission.rateOverTime = 0;
            particles.emission.bursts = [new ParticleBurst(at, count: 1)];
        };

    [Fact]
    public void An_animator_runs_as_fast_as_its_thread()
    {
        var timeline = Play<Animator>(out var animator, null, Track("Item"));
        timeline.GetTimeModifierComponent().TimeScale = 2;
        Run(1);
        Assert.Equal(2, animator.speed);
    }

    [Fact]
    public void Values_of_a_renderers_own_material_are_animated()
    {
        var shared = new Material(Shader.Find("Ulvar/Scenery"));
        var timeline = Play<MeshRenderer>(
            out var renderer,
            wall => wall.SharedMaterial = shared,
            Track("Item").Paint("_Color", (0, Colour.Black), (10, Colour.White))
        );
        timeline.Time = 5;
        Run(Frame);

        // Time 5 is halfway between black at 0 and white at 10. By now the renderer holds a
        // material other than the one it was given; had the shared one been painted, it would be
        // grey as well and the next line would fail.
        Assert.Equal(0.5f, renderer.SharedMaterial!.Colour.R, 0.02f);
        Assert.Equal(Colour.White, shared.Colour);
    }

    [Fact]
    public void A_thread_that_claims_the_number_of_another_gets_a_copy_of_its_record_and_a_number_of_its_own()
    {
        var timeline = Play(Build.Object("Item"), Track("Item", from: 1, to: 2).Scale((0, Vector3.One)));
        var twin = new SceneObject("Twin").Add<TimelineThread>();
        // The twin is put below the timeline before it claims a number, since the number refers to
        // a record of that timeline's controller.
        twin.Transform.Parent = timeline.Transform;
        twin.ThreadID = timeline.threadAnimations[0].threadID;

        Assert.Equal((2, 1, 2), (twin.ThreadID, twin.StartTime, twin.EndTime));
        // The copied record has to point at the twin's own transform. If it still named that of
        // "Item", both threads would scale the same object.
        Assert.Same(twin.Transform, timeline.GetThreadAnimation(twin)!.animationProperties[0].propertyObject);
    }

    /// <summary>
    /// Keeps the messages in the order in which they are sent, so that tests can compare the whole
    /// sequence.
    /// </summary>
    sealed class Handler : TimelineEventHandlerVaskel
    {
        public readonly List<string> Sent = [];

        protected override void Send(string message) => Sent.Add(message);
    }

    sealed class Bell : TimelineEventGameBase
    {
        public int rings;

        public override void FireEvent(TimelineEventCallbackData cbData) => rings++;
    }

    [Fact]
    public void A_handler_turns_ranges_into_messages_and_events_into_what_stands_below_them()
    {
        // "In" leads on to "Out", which lasts 0.01 seconds, less than one frame of 1/16. Its start
        // and end have to be reported although no frame falls inside it.
        var timeline = Play(
            Build.Object("Item"),
            Range("In", 0, 1, then: "Out"),
            Range("Out", 2, 2.01f), // over before it is seen to play
            Event("toll", 0.5f)
        );
        var bell = timeline.SceneObject.GetAllBelow<TimelineEvent>(includeInactive: true)[0].SceneObject.Add<Bell>();
        var handler = new SceneObject("Scene").Add<Handler>();
        timeline.Transform.Parent = handler.Transform;
        // Reports the end of each range that plays here, whereas starts are reported for the names
        // in the list below.
        handler.messageOnRangeEnd = true;
        handler.messageOnRangeStartList = ["In", "Out"];
        handler.disableOnRangeEndList = ["Out"];
        engine.Step(Frame);
        timeline.PlayRange("In");
        Run(4);

        Assert.Equal(["In_START", "In_END", "Out_START", "Out_END"], handler.Sent);
        Assert.Equal(1, bell.rings);
        Assert.False(timeline.SceneObject.Active);
    }

    [Fact]
    public void A_handler_from_a_pool_reports_its_first_range_in_each_use()
    {
        var template = Build.Object(
            "Scene",
            Build.Object("Timeline", Build.Timeline(10, "In", Range("In", 0, 5))),
            Build.With<Handler>(handler => handler.messageOnRangeStartList = ["In"]),
            Build.With<PoolObject>(pool => pool.maxInstances = 1)
        );
        for (var use = 1; use <= 2; use++)
        {
            var scene = ObjectPoolManager.Instance.Instantiate(template)!;
            Run(1);
            // Sent is kept from one use to the next, so the count is 1 and then 2. The range lasts
            // 5 seconds and is still running when the object goes back, so a handler that
            // remembered it as already reported would stay silent the second time.
            Assert.Equal(use, scene.Get<Handler>()!.Sent.Count);
            ObjectPoolManager.Instance.Destroy(scene);
            Run(Frame);
        }
    }

    [Theory]
    [InlineData("Scene")]
    [InlineData("Timeline")]
    public void A_range_that_begins_again_after_its_object_was_off_is_reported_again(string switched)
    {
        var scene = Build
            .Object(
                "Scene",
                Build.Object("Timeline", Build.Timeline(10, "In", Range("In", 0, 5))),
                Build.With<Handler>(handler => handler.messageOnRangeStartList = ["In"])
            )
            .Copy();
        var part = switched == "Scene" ? scene : scene.Transform.Find(switched)!.SceneObject;
        // One second on, one off, one on. The range of 5 seconds cannot end in that time, so the
        // second message can only come from its beginning again.
        foreach (var active in (bool[])[true, false, true])
        {
            part.Active = active;
            Run(1);
        }

        Assert.Equal(["In_START", "In_START"], scene.Get<Handler>()!.Sent);
    }

    [Fact]
    public void Several_places_can_show_one_asset_that_still_has_to_load()
    {
        const string crate = "Assets/Props/Crate.prefab";
        var pack = new PackWriter("props");
        pack.Add("props.bundle", crate, Build.Object("Crate"));
        pack.Install();
        Packages.Bind("props");
        // Makes the load take some frames, so that both places ask for the crate while it is still
        // on its way. Each has to end up with a child of its own.
        AssetManager.Instance.asyncLoading = true;
        var place = Build.Object(
            "Place",
            Build.With<TimelineObjectReference>(reference =>
                (reference.objectReferencePath, reference.pathReference) = (crate, true)
            )
        );
        var template = Build.Object(
            "Timeline",
            place.At().Named("Left"),
            place.At().Named("Right"),
            Build.Timeline(10, Track("Left"), Track("Right"))
        );
        var timeline = template.Copy().Transform;
        Run(1);

        Assert.NotNull(timeline.Find("Left/Crate"));
        Assert.NotNull(timeline.Find("Right/Crate"));
    }

    [Fact]
    public void A_proxy_moves_the_part_that_it_is_bound_to()
    {
        var chest = new SceneObject("Chest");
        var lid = new SceneObject("Lid");
        lid.Transform.Parent = chest.Transform;
        Play<TimelineTransformProxy>(
            out var proxy,
            part => part.targetName = "Lid",
            Track("Item").Position((0, new(0, 2, 0)))
        );
        // The proxy looks for "Lid" below the object it is bound to. The chest stands at the
        // origin, so the lid's world position equals what the track gives the proxy.
        proxy.BindTarget(chest);
        Run(Frame);

        Assert.Equal(new Vector3(0, 2, 0), lid.Transform.Position);
    }
}
