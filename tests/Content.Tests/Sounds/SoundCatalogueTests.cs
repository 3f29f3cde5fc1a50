/*
 * Builds the whole sound catalogue once and tests it in two ways. Some tests measure the samples
 * of the bank directly, with Measure and Levels; the others post events through Made.Hear, which
 * steps the engine and reads the recorder's loudness. The engine, the loaded bank, and the
 * switches and presets of Audio are shared by the tests of this class, so Hear stops what still
 * sounds before it posts anything. A test that adds a preset has to remove it again.
 */
using Vaskel.Content.Sounds;

namespace Vaskel.Content.Tests;

public sealed class SoundCatalogueTests(SoundCatalogueTests.Made made) : IClassFixture<SoundCatalogueTests.Made>
{
    /// <summary>
    /// One engine step and one reading of Hear, so an index into its result is a time divided by
    /// this: heard[8] is 0.4 s after the arrival.
    /// </summary>
    const float Frame = 0.05f; // seconds

    /// <summary>All sounds, made once: it takes seconds.</summary>
    public sealed class Made : IDisposable
    {
        readonly Engine engine = new();
        readonly Recorder ears;

        /// <summary>
        /// The initialisers have run by now, so the engine exists and Bank is built before it is
        /// loaded.
        /// </summary>
        public Made()
        {
            ears = engine.Add(new Recorder());
            Audio.Load(Bank);
        }

        public SoundBank Bank { get; } = SoundCatalogue.Build();

        /// <summary>How loud an event is from so far ahead, for each twentieth of a second from when it arrives.</summary>
        public float[] Hear(string name, float seconds, float metres = 0)
        {
            Audio.StopAll(0);
            // Lets the stop take effect first, since any remains of an earlier event would be
            // taken for the arrival of the next one.
            engine.Step(Frame);
            Audio.PostAt(name, Vector3.UnitZ * metres);
            // The query itself drives the engine: each element drawn is one step. Twenty steps
            // more than asked for leave a second for delay and travel, and Take ends the stepping
            // once there are enough readings. For 0.2 s that makes 4 readings out of at most 24
            // steps. An event that isn't heard gives an empty array, on which Max and Average
            // throw in the callers.
            return
            [
                .. Enumerable
                    .Range(0, (int)(seconds / Frame) + 20)
                    .Select(_ =>
                    {
                        engine.Step(Frame);
                        return ears.Loudness;
                    })
                    .SkipWhile(loudness => loudness == 0)
                    .Take((int)(seconds / Frame)),
            ];
        }

        public void Dispose() => engine.Dispose();
    }

    /// <summary>
    /// One entry for each sound, so an event with several layers or variants comes up several times
    /// under the same name. The query runs anew at each use.
    /// </summary>
    IEnumerable<(string Name, SoundLayer Layer, Sound Sound)> All =>
        from posted in made.Bank.events
        from layer in posted.layers
        from sound in layer.sounds
        select (posted.name, layer, sound);

    /// <summary>
    /// The first sound of the event's first layer; throws if no event with sounds has that name.
    /// </summary>
    Sound First(string name) => All.First(one => one.Name == name).Sound;

    [Fact]
    public void Every_event_can_be_heard_and_is_in_a_group_that_can_be_set()
    {
        var groups = made.Bank.groups.Select(group => group.name).ToHashSet();
        Assert.All(made.Bank.events, posted => Assert.Contains(posted.group, groups));
        Assert.All(made.Bank.events, posted => Assert.NotEmpty(posted.layers));
        Assert.All(
            All,
            one =>
            {
                // The lower limit makes sure there is something to hear, the upper one keeps the
                // mix below full scale.
                Assert.InRange(Measure.Peak(one.Sound), 0.05f, 0.99f);
                Assert.InRange(MathF.Abs(Measure.Mean(one.Sound)), 0, 0.01f); // else it would click at both ends
            }
        );
    }

    [Fact]
    public void A_loop_goes_from_its_end_to_its_start_without_a_click()
    {
        foreach (var (name, _, sound) in All.Where(one => one.Layer.loop))
        {
            var samples = Measure.Mono(sound);
            // The seam is judged by the sound itself: the jump from the last sample to the first
            // may be as large as the largest step within the loop, so a noisy loop may jump
            // further than a smooth one.
            var largestStep = samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max();
            var seam = MathF.Abs(samples[0] - samples[^1]);
            Assert.True(seam <= largestStep, $"{name} jumps by {seam}");
        }
    }

    /// <summary>
    /// The numbers are limits in hertz for Measure.Brightness, the pitch that halves the energy.
    /// Only the first sound of each event is measured.
    /// </summary>
    [Theory]
    [InlineData("Wpn/PLR/Shot_Rifle", 450, 2000)]
    [InlineData("Explosion/Barrel", 60, 1000)]
    [InlineData("Hit/Flesh", 150, 1000)]
    [InlineData("Hud/Select", 1000, 3500)]
    [InlineData("Amb/Rain", 2500, 9000)]
    public void Sounds_have_the_colour_of_what_they_stand_for(string name, float from, float to) =>
        Assert.InRange(Measure.Brightness(First(name)), from, to);

    [Fact]
    public void A_shot_strikes_at_once_and_a_valley_answers_longer_than_a_town()
    {
        // The order of layers matters here: the first is measured as the shot itself, while the
        // answers are found by their switchValue, of which there must be exactly one for each
        // place.
        var rifle = made.Bank.events.Single(posted => posted.name == "Wpn/PLR/Shot_Rifle").layers;
        Assert.True(Measure.SecondsToLoudest(rifle[0].sounds[0]!) < 0.015f);
        Assert.True(Measure.SecondsHeard(rifle[0].sounds[0]!) < 0.4f);

        var (open, town, valley) = (Answer("Default"), Answer("Town"), Answer("Valley"));
        Assert.True(valley > 1.3f * town && town > open * 0.8f && open > 0.4f, $"{open} {town} {valley}");

        float Answer(string place) =>
            Measure.SecondsHeard(rifle.Single(layer => layer.switchValue == place).sounds[0]!);
    }

    [Theory]
    [InlineData("Default")]
    [InlineData("Town")]
    [InlineData("Valley")]
    [InlineData("Hall")]
    public void The_echo_of_a_shot_only_fades_and_fills_the_gaps_of_continuous_fire(string place)
    {
        // Has to be set before Hear posts the shot, so that the echo of this place is the one that
        // is heard.
        Audio.SetSwitch("Env_Switch", place);
        var shot = made.Hear("Wpn/PLR/Shot_Rifle", 1.5f);
        var quietest = float.MaxValue;
        // Each reading may exceed the quietest one so far by at most 1.4 times, or stay below 6 %
        // of the first. If the shot starts at 1 and has sunk to 0.1, up to 0.14 passes; once it
        // has sunk to 0.02, the floor of 0.06 applies. The first reading passes because quietest
        // starts at the greatest float.
        for (var i = 0; i < shot.Length; i++)
        {
            // far hills may answer softly
            Assert.True(
                shot[i] <= MathF.Max(1.4f * quietest, 0.06f * shot[0]),
                $"it swells at {i * Frame:0.00} s: {string.Join(' ', shot)}"
            );
            quietest = MathF.Min(quietest, shot[i]);
        }
        var burst = made.Hear("Wpn/PLR/Shot_Auto", 2);
        // The readings are 0.05 s apart, so a gap between two shots that fell to a tenth of the
        // loudest would show.
        Assert.True(burst.Min() > 0.1f * burst.Max(), string.Join(' ', burst));
    }

    [Theory]
    [InlineData("Veh/Car")]
    [InlineData("Veh/Truck")]
    [InlineData("Veh/Boat")]
    [InlineData("Amb/Turbines")]
    public void An_engine_runs_evenly_round_its_loop(string name)
    {
        var sound = First(name);
        // Compares quarters of a second: the loudest may exceed the quietest by less than a
        // quarter, else the loop would be heard to pulse.
        var parts = Measure.Mono(sound).Chunk(sound.SampleRate / 4).Select(part => Levels.Of(part)).ToList();
        Assert.True(parts.Max() < 1.25f * parts.Min(), string.Join(' ', parts));
    }

    [Fact]
    public void Music_that_goes_on_under_a_mission_takes_its_time() =>
        Assert.All(
            All.Where(one => one.Name.StartsWith("Music/", StringComparison.Ordinal) && one.Layer.loop),
            one => Assert.True(one.Sound.Seconds > (one.Name.EndsWith("_Alert") ? 25 : 40), one.Name)
        );

    [Fact]
    public void A_cry_ends_without_a_hiss() =>
        Assert.All(
            All.Where(one => one.Name == "NSV/NME_Die"),
            one =>
            {
                var samples = Measure.Mono(one.Sound).AsSpan();
                var half = one.Sound.SampleRate / 2;
                // Compares what comes after 0.8 s, which is 8/5 of half a second, with the first
                // half second. At 48000 samples a second the tail starts at sample 38400; a
                // shorter sound would make the slice throw.
                Assert.InRange(Levels.Of(samples[(half * 8 / 5)..]) / Levels.Of(samples[..half]), 0, 0.12f);
            }
        );

    [Fact]
    public void The_quietest_weapon_is_heard_over_the_music_of_every_place()
    {
        // The peak of the shot is held against the average of ten seconds of music, so a single
        // loud note doesn't decide.
        var shot = made.Hear("Wpn/PLR/Shot_Suppressed", 0.2f).Max();
        foreach (var music in (string[])["Mission_GetReady", "Harbour_GetReady", "Dam_GetReady"])
            Assert.True(shot > 2 * made.Hear($"Music/{music}", 10).Average(), music);
    }

    [Theory]
    [InlineData("Wpn/PLR/Shot_Rifle")]
    [InlineData("Wpn/PLR/Shot_Heavy")]
    [InlineData("Wpn/PLR/Shot_Shotgun")]
    public void The_chime_for_a_kill_comes_soon_after_the_shot_but_isnt_drowned_by_it(string shot)
    {
        const string Chime = "VO/Kill_Text";
        var delay = made.Bank.events.Single(static posted => posted.name == Chime).layers.Single().delay;

        Assert.InRange(delay, 0, 0.2f);
        // Hear leaves out the silence before an event, so the chime's first reading belongs to the
        // moment at which the delay is over. The shot is read at that same moment: a delay of 0.1
        // s gives index 2. As the delay is at most 0.2 s, the index stays within the ten readings.
        var (chime, rest) = (made.Hear(Chime, 0.1f)[0], made.Hear(shot, 0.5f)[(int)MathF.Round(delay / Frame)]);
        Assert.True(chime > 0.7f * rest, $"{chime} {rest}");
    }

    [Fact]
    public void A_shot_from_afar_is_mostly_echo()
    {
        var (near, far) = (Echo(metres: 10), Echo(metres: 160));
        Assert.True(far > 1.4f * near, $"{far} {near}");

        // The share of the echo is the average from 0.4 s on, divided by the loudest reading, so
        // that the loss of loudness over the distance cancels out. Six shots are averaged to even
        // out differences between them.
        float Echo(float metres) =>
            Enumerable
                .Range(0, 6)
                .Select(_ => made.Hear("Wpn/NME/Shot_Rifle", 1, metres))
                .Average(heard => heard[8..].Average() / heard.Max());
    }

    [Fact]
    public void What_loses_a_mission_is_heard_before_the_world_gets_quiet()
    {
        var usual = made.Hear("Explosion/Barrel", 0.5f, metres: 150).Average();
        // Added right before the explosion is posted, so that the event falls into the beginning
        // of the preset, as when a mission is lost.
        Audio.AddPreset("MissionFail");
        var last = made.Hear("Explosion/Barrel", 0.5f, metres: 150).Average();
        Audio.RemovePreset("MissionFail");
        // The result isn't needed: the call runs the shared engine on for a while after the preset
        // is gone, before another test listens.
        made.Hear("Explosion/Barrel", 2);

        Assert.True(last > 0.45f * usual, $"{last} {usual}");
    }

    [Theory]
    [InlineData("D3")]
    [InlineData("A4")]
    [InlineData("Bb5")]
    public void Instruments_play_in_tune(string note)
    {
        var wanted = Notes.Pitch(note);
        foreach (var instrument in new Instrument[] { Instruments.Guitar, Instruments.Whistle })
        {
            // A relative error: 0.004 is about 7 hundredths of a semitone, or 0.6 Hz at D3, and
            // eight times the step in which PitchNear searches. A note of 1.5 s covers the full
            // second which that method reads.
            var off = Measure.PitchNear(instrument(wanted, 1.5f, 0).Samples, wanted) / wanted - 1;
            Assert.True(MathF.Abs(off) < 0.004f, $"{instrument.Method.Name} is off by {off:P1}"); // less is not heard
        }
    }

    [Fact]
    public void Every_weapon_of_the_card_table_can_be_heard()
    {
        // The names come from the shipped table, so a weapon added there fails here until the
        // catalogue has an event for its shot.
        var table = TableFiles.Read("AllTheCards2.JSON");
        var events = made.Bank.events.Select(posted => posted.name).ToHashSet();
        Assert.All(
            UlvarJson.ToObject<AllTheCards>(table, UlvarJson.JsonLib.EngineJson)!.weaponCardDefinitions,
            weapon => Assert.Contains(weapon.wpnShotSound, events)
        );
    }
}
