using Vaskel.Content.Sounds;

namespace Vaskel.Content.Tests;

public sealed class SoundCatalogueTests(SoundCatalogueTests.Made made) : IClassFixture<SoundCatalogueTests.Made>
{
    /// <summary>All sounds, made once: it takes seconds.</summary>
    public sealed class Made : IDisposable
    {
        readonly Engine engine = new();

        public SoundBank Bank { get; } = SoundCatalogue.Build();

        public void Dispose() => engine.Dispose();
    }

    IEnumerable<(string Name, SoundLayer Layer, Sound Sound)> All =>
        from posted in made.Bank.events
        from layer in posted.layers
        from sound in layer.sounds
        select (posted.name, layer, sound);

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
            var largestStep = samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(b - a)).Max();
            var seam = MathF.Abs(samples[0] - samples[^1]);
            Assert.True(seam <= largestStep, $"{name} jumps by {seam}");
        }
    }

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
        var rifle = made.Bank.events.Single(posted => posted.name == "Wpn/PLR/Shot_Rifle").layers;
        Assert.True(Measure.SecondsToLoudest(rifle[0].sounds[0]!) < 0.015f);
        Assert.True(Measure.SecondsHeard(rifle[0].sounds[0]!) < 0.4f);

        var (open, town, valley) = (Answer("Default"), Answer("Town"), Answer("Valley"));
        Assert.True(valley > 1.3f * town && town > open * 0.8f && open > 0.4f, $"{open} {town} {valley}");

        float Answer(string place) =>
            Measure.SecondsHeard(rifle.Single(layer => layer.switchValue == place).sounds[0]!);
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
            var off = Measure.PitchNear(instrument(wanted, 1.5f).Samples, wanted) / wanted - 1;
            Assert.True(MathF.Abs(off) < 0.004f, $"{instrument.Method.Name} is off by {off:P1}"); // less is not heard
        }
    }

    [Fact]
    public void Every_weapon_of_the_card_table_can_be_heard()
    {
        var table = TableFiles.Read("AllTheCards2.JSON");
        var events = made.Bank.events.Select(posted => posted.name).ToHashSet();
        Assert.All(
            UlvarJson.ToObject<AllTheCards>(table, UlvarJson.JsonLib.EngineJson)!.weaponCardDefinitions,
            weapon => Assert.Contains(weapon.wpnShotSound, events)
        );
    }
}
