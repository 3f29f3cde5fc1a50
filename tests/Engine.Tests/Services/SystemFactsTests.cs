/*
 * Checks what is read from the machine: that the static facts are there without a window, and that
 * the texts of sound tools and processor descriptions become numbers.
 */
using System.Reflection;

namespace Vaskel.Tests;

public class SystemFactsTests
{
    [Fact]
    public void Every_fact_can_be_had_without_a_window() =>
        Assert.All(
            typeof(SystemFacts).GetProperties(BindingFlags.Public | BindingFlags.Static),
            fact => Assert.NotNull(fact.GetValue(null))
        );

    /// <summary>
    /// A volume above 1 is cut to 1, a mute in either spelling gives 0, and a text without a number
    /// gives null rather than silence.
    /// </summary>
    [Theory]
    [InlineData("Volume: 0.45", 0.45f)]
    [InlineData("Volume: 1.20", 1f)]
    [InlineData("Volume: 0.45 [MUTED]", 0f)]
    [InlineData(
        "Volume: front-left: 29491 /  45% / -20.81 dB,   front-right: 29491 /  45% / -20.81 dB\nMute: no",
        0.45f
    )]
    [InlineData("Volume: front-left: 65536 / 100% / 0.00 dB\nMute: yes", 0f)]
    [InlineData("45%", 0.45f)]
    [InlineData("missing value%", null)]
    [InlineData("", null)]
    public void Sound_servers_say_in_many_ways_how_loud_they_are(string answer, float? volume) =>
        Assert.Equal(volume, SystemVolume.Read(answer));

    /// <summary>
    /// The fraction is dropped and the second processor's 800 ignored; a description without a
    /// clock line gives 0.
    /// </summary>
    [Theory]
    [InlineData("processor\t: 0\ncpu MHz\t\t: 3400.125\n\nprocessor\t: 1\ncpu MHz\t\t: 800.0", 3400)]
    [InlineData("processor\t: 0\nBogoMIPS\t: 108.00", 0)]
    public void The_first_processors_clock_counts(string description, int megahertz) =>
        Assert.Equal(megahertz, ProcessorClock.ReadDescription(description.Split('\n')));
}
