/*
 * Tests how the animator passes between states and what clips do on the way: triggers, exit times,
 * fades, speeds, forced states, driven parameters and calls to components. Controllers are built
 * in code and played on a Puppet, whose Step splits a longer time into frames of a tenth of a
 * second. The frame in which a parameter sets off a transition leaves the new state at its
 * starting time, and the next one moves it on; several expected numbers rest on this.
 */
namespace Vaskel.Tests;

public sealed class AnimatorTests
{
    static readonly int fire = Animator.Hash("trFire");
    static readonly int reload = Animator.Hash("reload");
    static readonly int weight = Animator.Hash("aimWeight");

    /// <summary>Aims at 0 degrees, fires at 40 for half a second, reloads at 80 while told to.</summary>
    static AnimatorController Marksman()
    {
        var controller = new AnimatorController("ARMS_Rifle").Trigger("trFire").Bool("reload").Float("reloadSpeed", 1);
        controller.Layer("Fullbody").State("Move", Puppet.Held(-10));
        // Covers Spine and the bones below it, so what plays here leaves the leg at the -10
        // degrees of Move. The tests address this layer as 1.
        var upper = controller.Layer("Upperbody", "Spine");
        var aim = upper.State("Aim", Puppet.Held(0));
        var shot = upper.State("Fire", Puppet.Held(40, loops: false)).Tagged("busy");
        // The speed is 1 times the parameter, so a reloadSpeed of 2 halves the time that the clip
        // takes.
        var reloading = upper.State("Reload", Puppet.Held(80, loops: false)).AtSpeed(1, "reloadSpeed");
        upper.FromAny(shot).When("trFire").Fading(0.1f);
        upper.FromAny(reloading).When("reload").Fading(0);
        shot.To(aim).After(0.5f).Fading(0.1f);
        reloading.To(aim).Unless("reload").Fading(0);
        return controller;
    }

    [Fact]
    public void A_trigger_starts_its_transition_once_and_the_exit_time_leads_back()
    {
        using var puppet = new Puppet(Marksman());
        puppet.Step(0.1f);
        puppet.Animator.SetTrigger(fire);
        Assert.True(puppet.Animator.GetBool(fire));

        // The frame that starts the transition uses up the trigger. Aim stays the current state,
        // with Fire as the next one, until the fade is over.
        puppet.Step(0.05f);
        Assert.False(puppet.Animator.GetBool(fire));
        Assert.Equal(Animator.Hash("Upperbody.Aim"), puppet.Animator.CurrentState(1).FullPathHash);
        Assert.Equal(Animator.Hash("Upperbody.Fire"), puppet.Animator.NextState(1).FullPathHash);
        Assert.Equal("busy", puppet.Animator.NextState(1).Tag);

        // Now 0.05 s of the fade of 0.1 have passed: halfway from 0 to 40.
        puppet.Step(0.05f);
        Assert.Equal(20, Puppet.Pitch(puppet.Spine), 0.5f);
        Assert.Equal(-10, Puppet.Pitch(puppet.Leg), 0.1f);

        puppet.Step(0.1f);
        Assert.Equal(Animator.Hash("Upperbody.Fire"), puppet.Animator.CurrentState(1).FullPathHash);
        // A hash of 0 stands for no next state.
        Assert.Equal(0, puppet.Animator.NextState(1).FullPathHash);
        Assert.Equal(40, Puppet.Pitch(puppet.Spine), 0.1f);

        // Fire has run for 0.15 s. It leaves at 0.5 and has faded out at 0.6, which 0.15 + 0.6 =
        // 0.75 passes.
        puppet.Step(0.6f);
        Assert.Equal(Animator.Hash("Upperbody.Aim"), puppet.Animator.CurrentState(1).FullPathHash);
        Assert.Equal(0, Puppet.Pitch(puppet.Spine), 0.1f);
    }

    public sealed class AskForMore : StateBehaviour
    {
        /// <summary>
        /// Works because the trigger that led here is cleared before OnEnter is called. Cleared
        /// afterwards, it would take this new one with it, and Second would not be reached.
        /// </summary>
        protected override void OnEnter(Animator animator, in AnimatorStateRecord state) => animator.SetTrigger(fire);
    }

    [Fact]
    public void A_trigger_that_a_state_sets_as_it_begins_is_for_the_next_transition()
    {
        var controller = new AnimatorController("Test").Trigger("trFire");
        var layer = controller.Layer("Body");
        var aim = layer.State("Aim");
        var first = layer.State("First").With(new AskForMore());
        var second = layer.State("Second");
        aim.To(first).When("trFire").Fading(0);
        first.To(second).When("trFire").Fading(0);
        using var puppet = new Puppet(controller);

        puppet.Animator.SetTrigger(fire);
        // First sets the trigger again within this frame, and its fade takes no time, yet the way
        // to Second waits for the next frame.
        puppet.Step(0.1f);
        Assert.Equal(Animator.Hash("Body.First"), puppet.Animator.CurrentState(0).FullPathHash);
        puppet.Step(0.1f);
        Assert.Equal(Animator.Hash("Body.Second"), puppet.Animator.CurrentState(0).FullPathHash);
    }

    [Fact]
    public void A_new_transition_takes_over_from_the_pose_that_a_fade_has_reached()
    {
        using var puppet = new Puppet(Marksman());
        var pitches = new List<float>();
        // The first shot starts in frame 10 and has its exit time 30 frames later, so the other
        // two come shortly before and after that moment.
        for (var frame = 0; frame < 60; frame++)
        {
            if (frame is 10 or 38 or 41) // the last one while the shot before fades out again
                puppet.Animator.SetTrigger(fire);
            puppet.Step(1 / 60f);
            pitches.Add(Puppet.Pitch(puppet.Spine));
        }

        Assert.Equal(40, pitches.Max(), 0.1f);
        // Spread evenly, a fade over 40 degrees in 0.1 s takes six frames of about 6.7 degrees. A
        // fade that began from a state's full pose, not from the blended one, could jump further.
        Assert.True(pitches.Zip(pitches.Skip(1), (a, b) => MathF.Abs(b - a)).Max() < 10); // nowhere a jump
    }

    [Fact]
    public void States_last_as_long_as_their_parameter_says_and_count_on_past_their_end()
    {
        using var puppet = new Puppet(Marksman());
        puppet.Animator.SetFloat(Animator.Hash("reloadSpeed"), 2);
        puppet.Animator.SetBool(reload, true);
        // Enters Reload at 0. The 0.25 s after it, at double speed, bring it to 0.5.
        puppet.Step(0.1f);
        puppet.Step(0.25f);

        var state = puppet.Animator.CurrentState(1);
        Assert.Equal((Animator.Hash("Upperbody.Reload"), 0.5f, 1f, 1f, 2f, false), Facts(state));
        puppet.Step(0.5f);
        // 0.5 + 0.5 × 2 = 1.5: the time counts on past 1 though the clip does not loop. The bool
        // is true all the while, and the transition from any state does not start Reload over.
        Assert.Equal(1.5f, puppet.Animator.CurrentState(1).NormalisedTime, 1e-3f);

        puppet.Animator.SetInt(reload, 0); // the other kind of number converts
        puppet.Step(0.1f);
        Assert.Equal(Animator.Hash("Upperbody.Aim"), puppet.Animator.CurrentState(1).FullPathHash);

        static (int, float, float, float, float, bool) Facts(AnimatorStateRecord state) =>
            (
                state.FullPathHash,
                MathF.Round(state.NormalisedTime, 3),
                state.Length,
                state.Speed,
                state.SpeedMultiplier,
                state.Loop
            );
    }

    [Fact]
    public void A_state_can_begin_in_step_with_another_layer()
    {
        var controller = new AnimatorController("Test").Trigger("trAim").Float("moveSync");
        controller.Layer("Fullbody").State("Move", Puppet.Rising(loops: true).Build());
        var upper = controller.Layer("Upperbody");
        var fire = upper.State("Fire");
        var aim = upper.State("Aim", Puppet.Rising(loops: true).Build()).StartingAt("moveSync");
        fire.To(aim).When("trAim").Fading(0);
        using var puppet = new Puppet(controller);
        puppet.Step(0.4f);

        puppet.Animator.SetFloat(Animator.Hash("moveSync"), 0.5f); // where the legs are in the next frame
        puppet.Animator.SetTrigger(Animator.Hash("trAim"));
        // The first frame of 0.1 brings Move from 0.4 to 0.5 and enters Aim at the 0.5 of
        // moveSync. The other 0.2 s move both to 0.7.
        puppet.Step(0.3f);

        Assert.Equal(0.7f, puppet.Animator.CurrentState(0).NormalisedTime, 1e-3f);
        Assert.Equal(0.7f, puppet.Animator.CurrentState(1).NormalisedTime, 1e-3f);
    }

    [Theory]
    [InlineData("Body.Rise")]
    [InlineData("Rise")]
    public void The_game_can_force_a_state_and_its_time(string name)
    {
        var controller = new AnimatorController("Test");
        var layer = controller.Layer("Body");
        layer.State("Idle", Puppet.Held(5));
        layer.State("Rise", Puppet.Rising().Build());
        using var puppet = new Puppet(controller);

        // The time is a share of the state's length. The frame adds 0.1 to it: 0.6 of 90 degrees
        // is 54.
        puppet.Animator.Play(Animator.Hash(name), 0, 0.5f);
        puppet.Step(0.1f);
        Assert.Equal(54, Puppet.Pitch(puppet.Leg), 0.1f);
        // A hash of 0 means the state that is playing, put back to 0.2 here. The two calls after
        // it name a state and a layer that do not exist, and change nothing.
        puppet.Animator.Play(0, 0, 0.2f);
        puppet.Animator.Play(Animator.Hash("Body.Missing"));
        puppet.Animator.Play(Animator.Hash("Body.Rise"), layer: 7);
        // A frame of no length still writes the pose: 0.2 of 90 degrees is 18.
        puppet.Step(0);
        Assert.Equal(18, Puppet.Pitch(puppet.Leg), 0.1f);
    }

    [Fact]
    public void Missing_parameters_read_as_nothing_and_ignore_writes()
    {
        using var puppet = new Puppet(Marksman());
        using var log = new HeardLog();

        // The write neither adds a parameter, as the list below shows, nor leaves a line in the
        // log.
        puppet.Animator.SetFloat(Animator.Hash("unknown"), 3);
        puppet.Root.Add<Animator>().SetTrigger(fire); // without a controller

        Assert.Equal(0, puppet.Animator.GetFloat(Animator.Hash("unknown")));
        Assert.Equal(["trFire", "reload", "reloadSpeed"], puppet.Animator.Parameters.Select(p => p.name));
        Assert.Empty(log);
    }

    [Fact]
    public void Clip_curves_drive_parameters_and_leave_them_when_they_end()
    {
        var aiming = new ClipBuilder("Aiming", length: 1)
            .Drive("aimWeight", KeyframeCurve.Linear((0, 0), (1, 1)))
            .Build();
        var controller = new AnimatorController("Test").Float("aimWeight", 0.25f).Bool("aim").Bool("canMove", true);
        var layer = controller.Layer("Body");
        var idle = layer.State("Idle", Puppet.Held(0));
        var aim = layer.State("Aim", aiming);
        idle.To(aim).When("aim").Fading(0);
        aim.To(idle).Unless("aim").Fading(0);
        using var puppet = new Puppet(controller);

        puppet.Animator.SetFloat(weight, 0.7f);
        puppet.Step(0.1f);
        Assert.Equal(0.7f, puppet.Animator.GetFloat(weight)); // nobody drives it yet

        puppet.Animator.SetBool(Animator.Hash("aim"), true);
        puppet.Step(0.1f);
        // The frame before has entered Aim at 0, and the curve rises by 1 a second, which makes
        // 0.6.
        puppet.Step(0.6f);
        Assert.Equal(0.6f, puppet.Animator.GetFloat(weight), 1e-3f);

        puppet.Animator.SetBool(Animator.Hash("aim"), false);
        puppet.Step(0.1f);
        // When its curve ends, the parameter goes back to the controller's default, not to the 0.7
        // written earlier. This happens once: the next value written stays.
        Assert.Equal(0.25f, puppet.Animator.GetFloat(weight));
        puppet.Animator.SetFloat(weight, 0.7f);
        puppet.Step(0.1f);
        Assert.Equal(0.7f, puppet.Animator.GetFloat(weight));
    }

    /// <summary>
    /// Takes the calls of clip events, which find these private methods by name, so a new name has
    /// to be given in the clips too. The method's parameter decides what it is handed: the whole
    /// event, its text, its number or nothing.
    /// </summary>
    sealed class Ear : ScriptComponent
    {
        [NotAuthored]
        public List<string> heard = [];

        void OnEvent(AnimationEvent call) => heard.Add($"event {call.Text} {call.Number}");

        void OnText(string text) => heard.Add($"text {text}");

        void OnNumber(int number) => heard.Add($"number {number}");

        void OnNothing() => heard.Add("nothing");
    }

    [Theory]
    [InlineData(true, new[] { "event left 1", "text right", "number 7", "event left 1", "text right", "number 7" })]
    [InlineData(false, new[] { "event left 1", "text right", "number 7", "nothing" })]
    public void Events_reach_the_objects_components_each_time_that_the_clip_gets_there(bool loops, string[] expected)
    {
        // In 1.85 s a loop passes 0 and 0.5 twice, the second time at 1 and 1.5. The call at 0.7
        // finds no method and is passed over.
        var clip = new ClipBuilder("Steps", length: 1, loops)
            .Call(0, "OnEvent", "left", 1)
            .Call(0.5f, "OnText", "right")
            .Call(0.5f, "OnNumber", number: 7)
            .Call(0.7f, "NobodyHasThis");
        // The builder itself changes, so the result need not be kept. The call lies on the very
        // end and comes once, though the state's time runs on to 1.85.
        if (!loops)
            clip.Call(1, "OnNothing");
        var controller = new AnimatorController("Test").Float("blend", 0.3f);
        // The two clips have weights of 0.7 and 0.3 and the same events, yet each event is heard
        // once, not once for each clip.
        controller.Layer("Body").State("Walk", Motion.Along("blend", (0, clip.Build()), (1, clip.Build())));
        using var puppet = new Puppet(controller);
        var ear = puppet.Root.Add<Ear>();

        puppet.Step(1.85f);

        Assert.Equal(expected, ear.heard);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.15f)]
    public void A_state_makes_its_last_calls_and_goes_its_whole_way_however_abruptly_it_ends(float fade)
    {
        // 4 m/s for 0.25 s make one metre. Frames end at 0.2 and 0.3, so the end of the clip, with
        // its call, falls between two of them.
        var leap = new ClipBuilder("Leap", length: 0.25f).Go(new Vector3(0, 0, 4)).Call(0.25f, "OnText", "landed");
        var controller = new AnimatorController("Test");
        var layer = controller.Layer("Body");
        // Leap is created before Stand, so the layer begins with it. After without a time waits
        // for the end of the clip.
        layer.State("Leap", leap.Build()).To(layer.State("Stand")).After().Fading(fade);
        using var puppet = new Puppet(controller);
        var ear = puppet.Root.Add<Ear>();

        puppet.Step(1);

        Assert.Equal(["text landed"], ear.heard);
        // Stopping at the last frame before the end would give 0.8, running on to the next 1.2.
        Assert.Equal(1, puppet.Root.Transform.Position.Z, 1e-3f);
    }
}
