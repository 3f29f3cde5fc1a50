/*
 * Runs the effects that redraw a text block over time (typing, morphing, counting) on a
 * TestScreen. Every test attaches an effect component to the shared block, moves time on with Wait
 * or Step, and then reads the block's mesh or text. Time passes only through those calls, so the
 * waits add up: a check after 0.4 and then 0.14 seconds looks at 0.54 seconds.
 */
using Vaskel.Showroom;

namespace Vaskel.Tests.Ui;

public sealed class TextEffectTests : IDisposable
{
    const string Typing = "Hud/TextLoop";

    readonly TestScreen screen = new();
    readonly UITextBlock block = UiSamples.Canvas().Write("Target", UiSamples.Style());

    /// <summary>
    /// Looked up anew on each use, so the checks still read the right mesh if the holder has been
    /// given another.
    /// </summary>
    Mesh Drawn => block.Get<MeshHolder>()!.Mesh!;

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData("Target", false)]
    [InlineData("Target", true)]
    [InlineData("T", false)]
    public void A_typed_text_comes_and_goes_and_then_falls_silent(string text, bool flashes)
    {
        Engine.Current.Add(new AudioOutput());
        var loop = new SoundLayer { sounds = [new Sound(new short[1000])], loop = true };
        Audio.Load(new SoundBank { events = [new() { name = Typing, layers = [loop] }] });
        block.Text = text;
        var typer = block.SceneObject.Add<UITextTyper>();
        typer.randomFlashes = typer.randomDecodeText = flashes;

        // State adds up the alpha of four vertices per letter and divides by 4, so "Target" counts
        // 6 when fully shown.
        screen.Wait(0.4f);
        Assert.Equal((0, false), State());
        screen.Wait(0.14f);
        Assert.True(State() is (> 0 and < 1.5f, true), $"{State()}");
        screen.Wait(1);
        Assert.Equal((text.Length, false), State());
        typer.hideText = true;
        screen.Wait(2);
        Assert.Equal((0, false), State());

        (float, bool) State() => (Drawn.Colours.Sum(static colour => colour.A) / 4, Audio.IsActive(Typing));
    }

    [Fact]
    public void A_typewriter_waits_for_its_text_and_is_not_held_up_by_later_changes()
    {
        block.Text = "";
        block.SceneObject.Add<UITextTyper>();
        screen.Wait(1);
        block.Text = "Target";
        screen.Wait(0.2f);
        Assert.All(Drawn.Colours, static colour => Assert.Equal(0, colour.A));

        // The text changes while the block is collapsed, and one step after it returns its letters
        // must be opaque, not typed again.
        block.Visibility = UIElement.VisibilityType.Collapsed;
        block.Text = "Gone";
        screen.Wait(1);
        block.Visibility = UIElement.VisibilityType.Visible;
        screen.Step();
        Assert.All(Drawn.Colours, static colour => Assert.Equal(1, colour.A));
    }

    [Fact]
    public void Morphing_letters_grow_in_turn_and_are_whole_again_without_the_morpher()
    {
        screen.Step();
        var whole = Widths();
        var morpher = block.SceneObject.Add<UITextBlockMorpher>();

        screen.Wait(0.2f);
        // Zip pairs only the quads drawn so far with the full widths, so fewer than 6 shares means
        // that later letters are still missing.
        Assert.True(
            Shares() is [> 0.3f and < 0.5f, > 0.2f and < 0.4f, ..] and { Length: < 6 },
            string.Join(' ', Shares())
        );
        screen.Wait(0.7f);
        Assert.False(morpher.dir);
        morpher.Enabled = false;
        screen.Step();
        Assert.Equal(whole, Widths());

        float[] Widths() => [.. Drawn.Vertices.Chunk(4).Select(static quad => quad[1].X - quad[0].X)];

        float[] Shares() => [.. Widths().Zip(whole, static (width, full) => width / full)];
    }

    [Fact]
    public void A_counter_starts_again_after_its_largest_number()
    {
        // With a frequency of 0 the number moves on at each step, so five steps give 1, 2, 3 and
        // then 1 again.
        var counter = block.SceneObject.Add<UITextBlockNumberGen>();
        (counter.countToMax, counter.max, counter.updateFreqency, counter.postfix) = (true, 3, 0, "m");

        var shown = "";
        for (var i = 0; i < 5; i++)
        {
            screen.Step();
            shown += block.Text;
        }

        Assert.Equal("1m2m3m1m2m", shown);
    }
}
