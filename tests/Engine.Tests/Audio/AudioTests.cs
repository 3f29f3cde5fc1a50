/*
 * Plays sine tones through the whole engine and measures what a recorder hears. A test loads a
 * bank, posts events through the static Audio class, runs frames with Step and then reads the
 * recorder, which holds the last frame. Events that sound together mostly get pitches of their
 * own, so that ears.Tone can tell them apart. After a change the tests often run two frames and
 * measure the second, so that a fade inside the first does not count. A tone of the usual height
 * 0.2 has an effective level of 0.2 / √2 = 0.14, and two in step give 0.28.
 */
namespace Vaskel.Tests;

public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// The two pitches lie a factor of ten apart, which leaves room for a filter's edge between
    /// them.
    /// </summary>
    const float Low = 400;
    const float High = 4000;

    readonly Engine engine = new();
    readonly Recorder ears;

    public AudioTests() => ears = engine.Add(new Recorder());

    public void Dispose() => engine.Dispose();

    static Sound Tone(float hertz = Low, float seconds = 1, float height = 0.2f) =>
        new([.. Wave(hertz, seconds, height)]);

    /// <summary>
    /// Each sample is the sine at time i / SampleRate, scaled to 16 bits: a height of 0.2 peaks
    /// near 0.2 * 32767 = 6553. A height above 1 would not fit into a short.
    /// </summary>
    static IEnumerable<short> Wave(float hertz, float seconds, float height) =>
        Enumerable
            .Range(0, (int)(seconds * Mixer.SampleRate))
            .Select(i => (short)(short.MaxValue * height * MathF.Sin(2 * MathF.PI * hertz * i / Mixer.SampleRate)));

    static SoundEvent Event(string name, string group = "", params SoundLayer[] layers) =>
        new()
        {
            name = name,
            group = group,
            layers = layers,
        };

    /// <summary>
    /// The recording lasts one second, so a pitch in whole hertz fits a whole number of cycles into
    /// it and the end joins the start without a jump. A fractional pitch would click at each turn.
    /// </summary>
    static SoundLayer Loop(float hertz) => new() { sounds = [Tone(hertz)], loop = true };

    static SoundLayer Once(float hertz, float seconds) => new() { sounds = [Tone(hertz, seconds)] };

    static void Load(params SoundEvent[] events) => Audio.Load(new SoundBank { events = events });

    /// <summary>Runs one frame, or several where the engine would cut one short. The last one is what was heard.</summary>
    void Step(float seconds = 0.1f)
    {
        // Long times are cut into frames of 0.2 s until the rest fits into one. The recorder then
        // holds just that rest, which can be short, so callers run another Step before they
        // measure.
        for (; seconds > Time.LargestFrame; seconds -= 0.2f)
            engine.Step(0.2f);
        engine.Step(seconds);
    }

    /// <summary>
    /// Beyond "near" the level falls as near / distance: 10 / 20 = 0.5 and 10 / 40 = 0.25. Past
    /// "far", at 101 of 100, nothing is left.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0, 1.0f)] // inside "near": as loud as can be
    [InlineData(0, 0, 20, 0.5f)]
    [InlineData(0, 0, 40, 0.25f)]
    [InlineData(0, 0, 101, 0)]
    public void A_sound_is_quieter_from_further_away(float x, float y, float z, float share)
    {
        Load(
            new SoundEvent
            {
                name = "Shot",
                layers = [Loop(Low)],
                near = 10,
                far = 100,
            }
        );
        new SceneObject("Player").Add<AudioListener>();
        var rifle = new SceneObject("Rifle");
        rifle.Transform.Position = new(x, y, z);

        Assert.True(Audio.Post("Shot", rifle));
        Step();

        // A full share is 0.1 and not 0.14 because a placed sound is divided between both ears:
        // 0.14 / √2 = 0.1.
        Assert.Equal(0.1f * share, ears.Loudness, 0.005f);
    }

    /// <summary>
    /// The car stands still at the right while the player turns half round, so the louder ear has
    /// to change although no position did.
    /// </summary>
    [Fact]
    public void A_sound_comes_from_where_its_object_is_as_the_listener_turns()
    {
        Load(
            new SoundEvent
            {
                name = "Engine",
                layers = [Loop(Low)],
                near = 30,
                far = 100,
            }
        );
        var player = new SceneObject("Player");
        player.Add<AudioListener>();
        var car = new SceneObject("Car");
        car.Transform.Position = new(10, 0, 0);
        Audio.Post("Engine", car);
        Step();
        Assert.True(Levels.Of(ears.Right) > 5 * Levels.Of(ears.Left));

        player.Transform.EulerAngles = new(0, 180, 0);
        Step();
        Step();
        Assert.True(Levels.Of(ears.Left) > 5 * Levels.Of(ears.Right));

        // The car is still some 27 degrees off the player's axis, which further away would favour
        // one ear clearly. This near, the left may lead by no more than 1.4 times.
        car.Transform.Position = new(0.1f, 0, 0.2f); // in the player's own hands
        Step();
        Step();
        Assert.InRange(Levels.Of(ears.Left) / Levels.Of(ears.Right), 1, 1.4f);
    }

    /// <summary>
    /// "near" is 1000, so distance takes nothing from the level at 343 and the loss of highs can be
    /// measured alone. Each bang holds a low and a high tone of equal height, which makes their
    /// ratio 1 when nothing is filtered.
    /// </summary>
    [Fact]
    public void A_bang_far_away_comes_after_its_flash_and_has_lost_its_highs()
    {
        SoundEvent Bang(string name) =>
            new()
            {
                name = name,
                layers = [Once(Low, 2), Once(8000, 2)],
                near = 1000,
                far = 1500,
            };
        Load(Bang("Near"), Bang("Far"));
        new SceneObject("Player").Add<AudioListener>();
        var rifle = new SceneObject("Rifle");
        Audio.Post("Near", rifle);
        Step();
        Assert.Equal(1, ears.Tone(8000) / ears.Tone(Low), 0.1f);
        // Together with the frame before, this outlasts the 2 s recording, so the first bang
        // cannot be mistaken for the second.
        Step(2);
        Step();
        Assert.Equal(0, ears.Loudness);

        // Sound travels about 343 metres in a second, so nothing may be heard after 0.9 s, and the
        // bang must have arrived by 1.2 s.
        rifle.Transform.Position = new(0, 0, 343);
        Audio.Post("Far", rifle);
        Step(0.9f);
        Assert.Equal(0, ears.Loudness);
        Step(0.3f);
        Step();
        Assert.True(ears.Tone(Low) > 0.1f);
        Assert.InRange(ears.Tone(8000) / ears.Tone(Low), 0.1f, 0.6f);
    }

    /// <summary>
    /// Posts that fall within "apart" of the first still return true but add no voice: five at once
    /// measure 0.14, the level of one.
    /// </summary>
    [Fact]
    public void What_happens_many_times_at_once_is_heard_once()
    {
        var cry = Event("Cry", "", Once(Low, 1));
        cry.apart = 0.25f;
        Load(cry);
        for (var i = 0; i < 5; i++)
            Assert.True(Audio.Post("Cry"));
        Step();
        Assert.Equal(0.14f, ears.Tone(Low), 0.01f);

        // This brings the time since the first cry to 0.3 s, past the 0.25 s that must lie between
        // two. It is also 120 whole cycles of 400 Hz, so the second wave adds to the first instead
        // of cancelling it.
        Step(0.2f);
        Audio.Post("Cry");
        Step();
        Assert.True(ears.Loudness > 0.15f); // a second one beside the first
    }

    /// <summary>
    /// A low pass at 1000 keeps 400 Hz and takes 4000 Hz away, and a high pass at 1500 does the
    /// reverse. With 22000 and 0 both tones lie inside the open range.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, true, false)]
    [InlineData(22000, 1500, false, true)]
    [InlineData(22000, 0, true, true)]
    public void A_groups_filters_take_away_highs_or_lows(float lowPass, float highPass, bool lowHeard, bool highHeard)
    {
        Audio.Load(
            new SoundBank
            {
                groups = [new SoundGroup { name = "Group/Music" }],
                events = [Event("Song", "Group/Music", Loop(Low), Loop(High))],
            }
        );
        Audio.Post("Song");
        Audio.SetLowPass("Group/Music", lowPass);
        Audio.SetHighPass("Group/Music", highPass);
        Step();
        Step();

        Assert.Equal(lowHeard, ears.Tone(Low) > 0.1f);
        Assert.Equal(highHeard, ears.Tone(High) > 0.1f);
        // The comparisons above would accept a tone of 0.09 as unheard. These two demand that it
        // is really gone, below 0.02.
        Assert.True(lowHeard || ears.Tone(Low) < 0.02f);
        Assert.True(highHeard || ears.Tone(High) < 0.02f);
    }

    [Fact]
    public void Filters_come_and_go_without_a_click()
    {
        Audio.Load(
            new SoundBank
            {
                groups = [new SoundGroup { name = "Group/Music" }],
                events = [Event("Song", "Group/Music", Loop(Low))],
            }
        );
        Audio.Post("Song");
        var heard = new List<float>();
        // The steps switch a low pass on, off, then a high pass on and off, with twelve frames, or
        // 0.2 s, for each. Both the coming and the going of each filter are thus in the recording.
        foreach (var (lowPass, highPass) in new[] { (800, 0), (22000, 0), (22000, 3000), (22000, 0) })
        {
            Audio.SetLowPass("Group/Music", lowPass);
            Audio.SetHighPass("Group/Music", highPass);
            for (var frame = 0; frame < 12; frame++)
            {
                Step(1 / 60f);
                // All frames go into one list, so that a jump at the border between two frames is
                // found as well.
                heard.AddRange(ears.Left);
            }
        }

        // The second difference is close to zero on a smooth wave, while a sudden jump shows up in
        // it with nearly its full height. The range leaves out the first and last sample, which
        // lack a neighbour. The limit of 0.02 is a tenth of the tone's peak.
        var sharpestBend = Enumerable
            .Range(1, heard.Count - 2)
            .Max(i => MathF.Abs(heard[i - 1] - 2 * heard[i] + heard[i + 1]));
        Assert.InRange(sharpestBend, 0, 0.02f);
    }

    /// <summary>
    /// The song is measured by its own pitch, since the voice sounds over it at another. Ducking to
    /// 0.25 must give a quarter of the level heard before, and the full level must come back each
    /// time, whether the preset is removed by hand, ends with the voice or runs out.
    /// </summary>
    [Fact]
    public void Music_ducks_while_a_preset_is_on_and_while_a_voice_asks_for_it()
    {
        Audio.Load(
            new SoundBank
            {
                groups =
                [
                    new SoundGroup { name = "Group/All" },
                    new SoundGroup { name = "Group/Music", within = ["Group/All"] },
                ],
                presets =
                [
                    new SoundPreset
                    {
                        name = "Duck_Music",
                        volumes = [new() { group = "Group/Music", volume = 0.25f }],
                    },
                    new SoundPreset
                    {
                        name = "Mute_Music",
                        volumes = [new() { group = "Group/Music", volume = 0 }],
                        lasts = 0.6f,
                    },
                ],
                events =
                [
                    Event("Song", "Group/Music", Loop(Low)),
                    new SoundEvent
                    {
                        name = "Voice",
                        layers = [Once(High, 0.5f)],
                        preset = "Duck_Music",
                    },
                ],
            }
        );
        Audio.Post("Song");
        Step();
        var full = ears.Tone(Low);

        Audio.AddPreset("Duck_Music");
        Settle();
        Assert.Equal(full / 4, ears.Tone(Low), 0.002f);
        Audio.RemovePreset("Duck_Music");
        Settle();
        Assert.Equal(full, ears.Tone(Low), 0.002f);

        // The voice lasts 0.5 s. After one Settle, at 0.4 s, it still holds the music down; two
        // more reach 1.2 s, when the music must be back without any call to RemovePreset.
        Audio.Post("Voice");
        Settle();
        Assert.Equal(full / 4, ears.Tone(Low), 0.002f);
        Settle();
        Settle();
        Assert.Equal(full, ears.Tone(Low), 0.002f);

        // The preset lasts 0.6 s, so it still mutes at 0.4 s and is over at 1.2 s.
        Audio.AddPreset("Mute_Music"); // goes by itself
        Settle();
        Assert.Equal(0, ears.Loudness);
        Settle();
        Settle();
        Assert.Equal(full, ears.Tone(Low), 0.002f);

        // The song belongs to Group/Music, which lies within Group/All, so the outer volume must
        // reach it too.
        Audio.SetVolume("Group/All", 0);
        Settle();
        Assert.Equal(0, ears.Loudness);

        // Four frames make 0.4 s, time for a volume to reach its new value. The checks on the
        // voice and on Mute_Music count on this length.
        void Settle()
        {
            for (var i = 0; i < 4; i++)
                Step();
        }
    }

    [Fact]
    public void A_loop_stops_on_its_object_with_its_release_and_sounds_on_elsewhere()
    {
        Load(
            new SoundEvent
            {
                name = "Gun",
                layers = [Loop(Low)],
                limit = 1, // of shots, not of what goes on until it is stopped
            },
            Event("Gun_Release", "", Once(High, 0.2f))
        );
        var (mine, other) = (new SceneObject("Mine"), new SceneObject("Other"));
        Audio.Post("Gun", mine);
        Audio.Post("Gun", other);
        // Both loops were posted in the same frame and run in step, so their levels add up to
        // 0.28. A limit of 1 that counted loops would leave 0.14.
        Step(2.5f); // longer than the recording
        Assert.Equal(0.28f, ears.Tone(Low), 0.01f);

        // Stop names the object, so the same event on the other one plays on. The release is an
        // event of its own, posted by hand, and IsActive must already answer correctly before the
        // next frame runs.
        Audio.Stop("Gun", mine);
        Audio.Post("Gun_Release", mine);
        Assert.True(!Audio.IsActive("Gun", mine) && Audio.IsActive("Gun", other));
        Step();
        Step();
        Assert.Equal(0.14f, ears.Tone(Low), 0.01f);
        Assert.Equal(0.14f, ears.Tone(High), 0.01f);

        other.DestroyNow(); // nobody is left to stop it
        // The release lasts 0.2 s and has ended by now, so any sound left would come from the loop
        // of the destroyed object.
        Step(0.3f);
        Step();
        Assert.Equal(0, ears.Loudness);
    }

    /// <summary>
    /// The loop is posted once and has to return by itself after the pause, so the order of first
    /// away, then back matters.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_loop_is_silent_while_the_game_is_in_the_background_or_its_object_is_put_away(bool wholeGame)
    {
        Load(Event("Engine", "", Loop(Low)));
        var car = new SceneObject("Car");
        Audio.Post("Engine", car);
        Step();

        foreach (var away in new[] { true, false })
        {
            if (wholeGame)
                engine.Pause(away);
            else
                car.Active = !away;
            Step();
            Step();
            Assert.Equal(away ? 0 : 0.14f, ears.Tone(Low), 0.01f);
        }
    }

    /// <summary>
    /// A shot outlives its object, but whatever would go on for ever must not. "Hum" has to stop at
    /// once, and "Spin" may finish its first step of 0.2 s but not enter its loop, for nobody could
    /// end it.
    /// </summary>
    [Fact]
    public void What_an_object_posts_as_it_goes_is_heard_where_it_was_and_ends_by_itself()
    {
        Load(
            new SoundEvent
            {
                name = "Bang",
                layers = [Once(High, 0.2f)],
                far = 100,
            },
            new SoundEvent
            {
                name = "Spin",
                sequence = true,
                layers = [Once(900, 0.2f), Loop(900)],
            },
            Event("Hum", "", Loop(Low))
        );
        var (player, gunship) = (new SceneObject("Player"), new SceneObject("Gunship"));
        player.Add<AudioListener>();
        // Both stand 500 from the origin while the bang carries 100. Were its place lost with the
        // object and taken as the origin, nothing would be heard.
        player.Transform.Position = gunship.Transform.Position = new(500, 0, 0);

        Audio.Post("Bang", gunship);
        Audio.Post("Spin", gunship);
        Audio.Post("Hum", gunship);
        gunship.DestroyNow();
        Step();
        Assert.True(ears.Tone(High) > 0.1f && ears.Tone(Low) < 0.01f);
        Step(0.3f);
        Step();
        Assert.Equal(0, ears.Loudness);
    }

    /// <summary>
    /// Each step has its own pitch, so the tone heard tells which step is playing.
    /// </summary>
    [Fact]
    public void A_sequence_goes_up_into_its_loop_without_a_gap_and_leaves_it_when_advanced()
    {
        const float up = 300,
            turning = 900,
            down = 2700;
        Load(
            new SoundEvent
            {
                name = "Spin",
                sequence = true,
                layers = [Once(up, 0.3f), Loop(turning), Once(down, 0.3f)],
            }
        );
        Audio.Post("Spin");
        // Thirty frames make 0.5 s, and the first step ends after 0.3 s, at about frame 18.
        // Checking each frame catches even a short gap at the change.
        for (var i = 0; i < 30; i++)
        {
            Step(1 / 60f);
            Assert.True(ears.Loudness > 0.05f, $"gap in frame {i}");
        }
        Assert.True(ears.Tone(turning) > 0.1f && ears.Tone(up) < 0.01f);

        Audio.AdvanceSequence("Spin");
        Step();
        Step();
        Assert.True(ears.Tone(down) > 0.1f && ears.Tone(turning) < 0.01f);
        // The last step lasts 0.3 s and nothing follows it, so the event must have ended by
        // itself.
        Step(0.4f);
        Step();
        Assert.False(Audio.IsActive("Spin"));
    }

    [Fact]
    public void A_sequence_that_is_advanced_just_as_it_reaches_its_loop_goes_on_once()
    {
        Load(
            new SoundEvent
            {
                name = "Spin",
                sequence = true,
                layers = [Once(Low, 0.3f), Loop(900), Once(High, 1)],
            }
        );
        Audio.Post("Spin");
        // Six frames of 0.05 s end just where the first step of 0.3 s does, so the call to advance
        // meets the sequence's own move to the next step.
        for (var i = 0; i < 6; i++)
            Step(0.05f);

        Audio.AdvanceSequence("Spin");
        Step(0.2f);
        Step();

        // 0.14 is the level of one last step. Had both the sequence and the call started it, two
        // in step would give 0.28.
        Assert.Equal(0.14f, ears.Tone(High), 0.01f);
    }

    /// <summary>
    /// NaN added to any number gives NaN, so one bad voice in the sum would ruin the whole mix. The
    /// test asks nothing about the bad events themselves, just that the song keeps its level of
    /// 0.14.
    /// </summary>
    [Fact]
    public void A_sound_from_nowhere_or_of_no_pitch_leaves_the_others_as_they_are()
    {
        Load(
            new SoundEvent
            {
                name = "Lost",
                layers = [Loop(High)],
                far = 100,
            },
            Event("Odd", "", Loop(High)),
            Event("Song", "", Loop(Low))
        );
        var lost = new SceneObject("Lost");
        lost.Transform.Position = new(float.NaN, 0, 0);
        Audio.Post("Lost", lost);
        Audio.SetPitch("Odd", float.NaN);
        Audio.SetVolume("Odd", float.NaN);
        Audio.Post("Odd");
        Audio.Post("Song");
        Step();

        Assert.Equal(0.14f, ears.Tone(Low), 0.01f);
    }

    /// <summary>
    /// Five events with five pitches show which of them PauseAll holds. Loops wait and return,
    /// sounds posted during the pause are heard, and a shot that was cut off stays away afterwards.
    /// </summary>
    [Fact]
    public void What_goes_on_and_on_can_be_held_while_new_sounds_are_heard_and_a_shot_never_goes_off_again()
    {
        Load(
            Event("Shot", "", Once(Low, 2)),
            Event("Wind", "", Loop(6000)),
            Event("New", "", Once(High, 0.2f)),
            Event("Hum", "", Loop(900)),
            new SoundEvent
            {
                name = "Spin",
                sequence = true,
                layers = [Once(2000, 0.35f), Loop(2000)],
            }
        );
        Audio.Post("Shot");
        Audio.Post("Wind");
        Audio.Post("Hum");
        Audio.Post("Spin");
        // The first step of "Spin" has 0.05 s left at this point, so its loop would fall due in
        // the middle of the pause.
        Step(0.3f);
        Audio.PauseAll(fadeOut: 0.1f);
        Audio.Post("New");
        Step();
        Step();
        Assert.True(ears.Tone(High) > 0.1f && ears.Tone(6000) < 0.01f && ears.Tone(900) < 0.01f);
        Assert.True(ears.Tone(Low) < 0.01f);
        Assert.True(ears.Tone(2000) < 0.01f); // nor does its next step begin
        Audio.Post("Hum");
        Step();
        Step();
        Assert.True(ears.Tone(900) > 0.1f);
        // Stopping these two during the pause leaves the wind as the one loop that may return,
        // which the silence at the end relies on.
        Audio.Stop("Hum");
        Audio.Stop("Spin");

        Step(5);
        Audio.ResumeAll();
        Step();
        Assert.True(ears.Tone(6000) > 0.1f && ears.Tone(Low) < 0.01f);
        Audio.Stop("Wind");
        Step(0.2f);
        Step();
        Assert.Equal(0, ears.Loudness);
    }

    /// <summary>
    /// "Menu" belongs to no group and serves as the control: it must sound on through both the
    /// pause and the stop of Group/All.
    /// </summary>
    [Fact]
    public void A_paused_group_waits_with_all_groups_in_it_and_a_stopped_one_leaves_the_others()
    {
        Audio.Load(
            new SoundBank
            {
                groups = [new() { name = "Group/All" }, new() { name = "Group/Music", within = ["Group/All"] }],
                events = [Event("Song", "Group/Music", Once(Low, 1)), Event("Menu", "", Loop(High))],
            }
        );
        Audio.Post("Song");
        Audio.Post("Menu");
        Step();

        Audio.Pause("Group/All");
        Step(2); // longer than the song
        Step();
        Assert.True(ears.Tone(Low) < 0.01f && ears.Tone(High) > 0.1f);
        Audio.Resume("Group/All");
        Step();
        // The song lasts 1 s and had played 0.1 s before a pause of more than 2 s. Hearing it now
        // proves that its position stood still.
        Assert.True(ears.Tone(Low) > 0.1f);

        Audio.Stop("Group/All");
        Step();
        Step();
        Assert.True(ears.Tone(Low) < 0.01f && ears.Tone(High) > 0.1f);
        Audio.StopAll(fadeOut: 0.2f);
        Step();
        // One frame is half of the fade, so the level is on its way from 0.14 to 0.07 and has to
        // lie between the two limits.
        Assert.InRange(ears.Tone(High), 0.05f, 0.13f);
        Step();
        Step();
        Assert.Equal(0, ears.Loudness);
    }

    /// <summary>
    /// Rain and Spin are posted at 0.02 against 0.1 for the bangs, so they are the quietest when 32
    /// bangs crowd in. Their tones reach about 0.14 * 0.02 = 0.0028, which is why the limits here
    /// are so small.
    /// </summary>
    [Fact]
    public void When_too_much_sounds_at_once_the_quietest_gives_way_and_a_loop_returns()
    {
        Load(
            new SoundEvent
            {
                name = "Rain",
                layers = [Loop(Low)],
                volume = 0.02f,
            },
            new SoundEvent
            {
                name = "Spin",
                sequence = true,
                layers = [Once(900, 0.5f), Loop(900)],
                volume = 0.02f,
            },
            new SoundEvent
            {
                name = "Bang",
                layers = [Once(3000, 0.4f)],
                volume = 0.1f,
            }
        );
        Audio.Post("Rain");
        Audio.Post("Spin");
        Step();
        Assert.True(ears.Tone(Low) > 0.001f);

        for (var i = 0; i < 32; i++)
            Audio.Post("Bang");
        Step();
        Step();
        Assert.True(ears.Tone(Low) < 0.0005f);

        // The bangs last 0.4 s and are over by now. "Spin" is past its first step of 0.5 s as
        // well, so it must come back in its loop although it was pushed out during the step
        // before.
        Step(0.4f);
        Step();
        Step();
        Assert.True(ears.Tone(Low) > 0.001f && ears.Tone(900) > 0.001f);
    }

    /// <summary>
    /// The echo layer is heard only while its switch stands at "Valley", and the motor's pitch
    /// follows "Speed" from 1 to 2 times.
    /// </summary>
    [Fact]
    public void Switches_and_parameters_choose_what_is_heard()
    {
        var echo = Loop(High);
        (echo.switchName, echo.switchValue) = ("Env_Switch", "Valley");
        var motor = Loop(Low);
        (motor.parameter, motor.pitchBy) = ("Speed", KeyframeCurve.Linear((0, 1), (1, 2)));
        Audio.Load(
            new SoundBank
            {
                switches = [new SoundSwitch { name = "Env_Switch", values = ["Default", "Valley"] }],
                events = [Event("Car", "", motor, echo)],
            }
        );
        // A value that the switch does not list is refused with false and changes nothing, so the
        // post after it still plays without the echo.
        Assert.False(Audio.SetSwitch("Env_Switch", "Moon"));
        Audio.Post("Car");
        Step();
        Assert.True(ears.Tone(Low) > 0.1f && ears.Tone(High) < 0.01f);

        Assert.True(Audio.SetSwitch("Env_Switch", "Valley"));
        Audio.SetParameter("Speed", 1);
        Audio.Post("Car"); // the motor goes on as it was, only faster
        Step();
        Step();
        // At speed 1 the motor sounds at twice 400 Hz, so it is looked for at 800.
        Assert.True(ears.Tone(2 * Low) > 0.1f && ears.Tone(High) > 0.1f);
    }

    [Fact]
    public void An_event_can_have_a_parameter_of_its_own()
    {
        // This local function hides the method of the same name, hence the "this." further down.
        SoundLayer Step(float hertz) =>
            new()
            {
                sounds = [Tone(hertz)],
                parameter = "FS_BLEND",
                volumeBy = KeyframeCurve.Linear((0, 0.2f), (1, 1)),
            };
        Load(Event("Left", "", Step(Low)), Event("Right", "", Step(High)));
        var player = new SceneObject("Player");

        Audio.Post("Left", player);
        Audio.SetParameter("Left", player, "FS_BLEND", 1);
        Audio.Post("Right", player);
        this.Step();

        // "Left" was given 1 and plays in full, while "Right" stays at 0.2 of its volume: 1 / 0.2
        // = 5. Had the value reached the whole object, the ratio would be 1.
        Assert.Equal(5, ears.Tone(Low) / ears.Tone(High), 0.1f);
    }

    [Fact]
    public void A_source_plays_its_recording_from_any_time_as_a_timeline_asks()
    {
        var source = new SceneObject("Actor").Add<AudioSource>();
        source.clip = Tone(seconds: 1);
        source.Time = 0.7f;
        source.Play();
        Step();
        Step();
        Assert.True(source.IsPlaying && ears.Tone(Low) > 0.1f);
        // It started at 0.7 s and two frames of 0.1 s have passed. Two more lead past the end of
        // the 1 s recording, where IsPlaying has to turn false without a call to stop.
        Assert.Equal(0.9f, source.Time, 0.05f);
        Step();
        Step();
        Assert.False(source.IsPlaying);

        source.Play();
        Step();
        source.SceneObject.Active = false;
        Step();
        Step();
        Assert.Equal(0, ears.Loudness);
    }

    [Fact]
    public void The_volume_of_its_group_holds_for_a_source_too()
    {
        Audio.Load(new SoundBank { groups = [new SoundGroup { name = "Group/Effects" }] });
        var source = new SceneObject("Actor").Add<AudioSource>();
        (source.clip, source.group) = (Tone(seconds: 2), "Group/Effects");
        source.Play();
        Step();
        Assert.True(ears.Tone(Low) > 0.1f);

        Audio.SetVolume("Group/Effects", 0);
        Step();
        Step();
        Assert.Equal(0, ears.Loudness);
        // A muted group silences the source but does not stop it; 0.3 s of its 2 s have gone by.
        Assert.True(source.IsPlaying);
    }

    /// <summary>
    /// Twenty tones of full height add up to twenty times what a sample can hold. The mix has to be
    /// held below 1 and yet stay loud.
    /// </summary>
    [Fact]
    public void However_much_is_posted_the_mix_does_not_clip()
    {
        Load(new SoundEvent { name = "Bang", layers = [new() { sounds = [Tone(height: 1)] }] });
        for (var i = 0; i < 20; i++)
            Audio.Post("Bang");
        Step();

        Assert.InRange(ears.Left.Max(), 0.5f, 1);
        // Cutting the tops off a sine adds odd overtones, the third being the strongest, so 1200
        // Hz shows whether the level was turned down or the wave was cut.
        Assert.Equal(0, ears.Tone(Low * 3), 0.02f); // a cut wave would ring there
    }

    [Fact]
    public void A_steady_mix_allocates_nothing()
    {
        Load(
            new SoundEvent
            {
                name = "Engine",
                layers = [Loop(Low)],
                near = 5,
                far = 100,
            }
        );
        for (var i = 0; i < 10; i++)
            Audio.Post("Engine", new SceneObject("Car"));
        // The first run lets buffers grow and methods compile, which may allocate; the second is
        // the one that counts.
        Run();

        // This counter sees the calling thread alone, so work done on another thread would not
        // show up here.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (var i = 0; i < 30; i++)
                Step();
        }
    }
}
