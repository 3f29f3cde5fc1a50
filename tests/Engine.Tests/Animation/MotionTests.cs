/*
 * Tests which pose a motion gives: a single clip, blends along a line or over a plane, layers on
 * top of each other, and a ClipPlayer without a controller. Apart from that last case the
 * controllers come from Playing, whose single state keeps transitions out of the result. A Held
 * clip has a fixed pitch and a Rising one turns the leg by 90 degrees a second, so the pitch of a
 * bone tells the weights or the time.
 */
namespace Vaskel.Tests;

public sealed class MotionTests
{
    [Theory]
    [InlineData(false, 0.25f, 22.5f)]
    [InlineData(false, 0.999f, 89.91f)]
    [InlineData(false, 3f, 90f)] // holds its end
    [InlineData(true, 0.25f, 22.5f)]
    [InlineData(true, 3.5f, 45f)]
    public void A_clip_plays_on_or_holds_its_end(bool loops, float seconds, float pitch)
    {
        using var puppet = new Puppet(Playing(Puppet.Rising(loops).Build()));

        puppet.Step(seconds);

        Assert.Equal(pitch, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    [Fact]
    public void Speed_scale_and_switch_govern_the_pose()
    {
        using var puppet = new Puppet(Playing(Puppet.Rising().Build()));
        puppet.Animator.speed = 2;
        puppet.Step(0.2f);
        // 0.2 s at double speed are 0.4 of the clip: 36 degrees.
        Assert.Equal(36, Puppet.Pitch(puppet.Leg), 0.1f);

        puppet.Animator.Enabled = false;
        puppet.Step(0.2f);
        puppet.Animator.Enabled = true;
        Time.Scale = 0;
        puppet.Step(0.2f);
        // One check for both steps: neither the disabled animator nor the halted time has moved
        // the clip on.
        Assert.Equal(36, Puppet.Pitch(puppet.Leg), 0.1f);

        Time.Scale = 1;
        puppet.Root.Active = false; // away, as in a pool: begins anew
        puppet.Root.Active = true;
        // Begun anew, 0.1 s at double speed give 18 degrees. Going on from before would give 54.
        puppet.Step(0.1f);
        Assert.Equal(18, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0.25f, 10)]
    [InlineData(0.5f, 20)]
    [InlineData(2, 40)]
    [InlineData(9, 60)]
    public void A_line_of_motions_blends_the_two_on_either_side(float place, float pitch)
    {
        // The places are not given in order, and one of them holds a blend of its own, which rests
        // at 20 while "other" is 0. A place of 2 lies halfway between 1 and 3, so 40; beyond
        // either end the last motion holds.
        var line = Motion.Along(
            "place",
            (0, Puppet.Held(0)),
            (3, Puppet.Held(60)),
            (0.5f, Motion.Along("other", (0, Puppet.Held(20)), (1, Puppet.Held(50)))),
            (1, Puppet.Held(20))
        );
        using var puppet = new Puppet(Playing(line).Float("other"));

        puppet.Animator.SetFloat(Animator.Hash("place"), place);
        puppet.Step(0.1f);

        Assert.Equal(pitch, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 40)]
    [InlineData(0, -1, -20)]
    [InlineData(0.5f, 0, 20)]
    [InlineData(7, 0, 40)]
    public void A_plane_of_motions_blends_those_around_the_place(float x, float y, float pitch)
    {
        // Halfway to (1, 0) gives half of its 40 degrees, and a place far outside, such as (7, 0),
        // gets the motion at the edge.
        var plane = Motion.Over(
            "place",
            "y",
            (0, 0, Puppet.Held(0)),
            (1, 0, Puppet.Held(40)),
            (-1, 0, Puppet.Held(-40)),
            (0, 1, Puppet.Held(20)),
            (0, -1, Puppet.Held(-20))
        );
        using var puppet = new Puppet(Playing(plane).Float("y"));

        puppet.Animator.SetFloat(Animator.Hash("place"), x);
        puppet.Animator.SetFloat(Animator.Hash("y"), y);
        puppet.Step(0.1f);

        Assert.Equal(pitch, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    [Fact]
    public void A_layer_covers_its_bones_by_its_weight_and_leaves_the_others()
    {
        var controller = Playing(Puppet.Held(10));
        controller.Layer("Upperbody", "Spine").State("Aim", Puppet.Held(50));
        // A state without a motion covers nothing, even in the topmost layer.
        controller.Layer("Empty").State("Nothing");
        using var puppet = new Puppet(controller);

        puppet.Step(0.1f);
        AssertPitches(10, 50, 50);

        puppet.Animator.SetLayerWeight(1, 0.25f);
        // 10 + 0.25 × (50 - 10) = 20. The head follows, as the layer takes in the bones below
        // Spine.
        puppet.Step(0.1f);
        AssertPitches(10, 20, 20);

        void AssertPitches(float leg, float spine, float head)
        {
            Assert.Equal(leg, Puppet.Pitch(puppet.Leg), 0.2f);
            Assert.Equal(spine, Puppet.Pitch(puppet.Spine), 0.2f);
            Assert.Equal(head, Puppet.Pitch(puppet.Head), 0.2f);
        }
    }

    [Fact]
    public void Keys_are_passed_smoothly_and_a_loop_has_no_seam()
    {
        // There is no key at 1: after 0.75 the curve has to find its way back to the first key, at
        // height 1.
        var swing = new ClipBuilder("Swing", length: 1, loops: true)
            .Move("Hips", (0, new Vector3(0, 1, 0)), (0.25f, new Vector3(0, 2, 0)), (0.75f, new Vector3(0, 0, 0)))
            .Build();
        using var puppet = new Puppet(Playing(swing));
        var heights = new List<float>();
        for (var i = 0; i < 60; i++)
        {
            puppet.Step(1 / 30f);
            heights.Add(puppet.Hips.LocalPosition.Y);
        }

        Assert.Equal(2, heights.Max(), 0.02f);
        Assert.Equal(0, heights.Min(), 0.02f);
        var steps = heights.Zip(heights.Skip(1), (a, b) => b - a).ToArray();
        // Straight lines between the keys would move 0.13 in a frame and turn round at 2 and 0, a
        // change of at least 0.13 from one step to the next.
        Assert.True(steps.Zip(steps.Skip(1), (a, b) => MathF.Abs(b - a)).Max() < 0.1f); // nowhere a jolt
    }

    [Fact]
    public void A_clip_player_plays_its_clip_from_the_start_whenever_it_is_told()
    {
        using var puppet = new Puppet();
        var player = puppet.Root.Add<ClipPlayer>();
        player.clip = Puppet.Rising().Build();
        // Having a clip is not enough: the leg stays at 0 until Play is called.
        puppet.Step(0.5f);
        Assert.Equal(0, Puppet.Pitch(puppet.Leg));

        player.Play();
        puppet.Step(0.5f);
        Assert.Equal(45, Puppet.Pitch(puppet.Leg), 0.1f);
        player.Play();
        // 0.1 s from the start are 9 degrees; playing on would have led to 54.
        puppet.Step(0.1f);
        Assert.Equal(9, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    static AnimatorController Playing(Motion motion)
    {
        // Declares "place" for the blends. A test that needs a further parameter or layer adds it
        // to the controller returned.
        var controller = new AnimatorController("Test").Float("place");
        controller.Layer("Body").State("Only", motion);
        return controller;
    }
}
