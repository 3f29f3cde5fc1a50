/*
 * Tests the animator together with what surrounds it: state behaviours, a change of controller,
 * components that take over root motion or the ik pass, and a controller read back from a bundle.
 * Each test builds a controller in code, plays it on a Puppet and reads bones, parameters or what
 * a component has noted. Two tests share the static Diary.Pages, so each clears it before the
 * calls that it checks.
 */
namespace Vaskel.Tests;

/// <summary>What animators, the components beside them and stored content have to do with each other.</summary>
public sealed class AnimatorObjectTests
{
    /// <summary>
    /// Writes down the calls that a state gets. The pages are static and gather the calls of all
    /// animators, while entries belongs to the instance: its number shows whether two animators
    /// share one behaviour.
    /// </summary>
    public sealed class Diary : StateBehaviour
    {
        public string label = "";
        public int entries;

        [NotAuthored]
        public static readonly List<string> Pages = [];

        protected override void OnEnter(Animator animator, in AnimatorStateRecord state) =>
            Pages.Add($"enter {label} {++entries}");

        protected override void OnUpdate(Animator animator, in AnimatorStateRecord state) =>
            Pages.Add($"update {label} {state.NormalisedTime:0.0}");

        protected override void OnExit(Animator animator, in AnimatorStateRecord state) => Pages.Add($"exit {label}");

        protected override void OnExitGroup(Animator animator) => Pages.Add($"leave {label}");
    }

    static AnimatorController TwoStates()
    {
        var controller = new AnimatorController("Guard").Trigger("trNext");
        var layer = controller.Layer("Body");
        // The state added first is the one in which the layer begins. The two groups differ, so
        // going from one state to the other also leaves a group and calls OnExitGroup.
        var a = layer.State("A", Puppet.Held(10)).With(new Diary { label = "a" }).In("first");
        var b = layer.State("B", Puppet.Held(20)).With(new Diary { label = "b" }).In("second");
        a.To(b).When("trNext").Fading(0.15f);
        b.To(a).When("trNext").Fading(0.15f);
        return controller;
    }

    [Fact]
    public void State_behaviours_hear_of_their_state_and_keep_their_fields_for_each_animator()
    {
        var controller = TwoStates();
        using var puppet = new Puppet(controller);
        Diary.Pages.Clear();

        // The first frame enters A without an update. In the second, A is updated at 0.2 before
        // the trigger leads to B, which starts at 0, so the third updates B at 0.1. The exit is
        // told when a fade begins, not when it ends: the way back starts 0.1 s into a fade of
        // 0.15.
        puppet.Step(0.1f);
        puppet.Animator.SetTrigger(Animator.Hash("trNext"));
        puppet.Step(0.1f);
        puppet.Animator.SetTrigger(Animator.Hash("trNext"));
        puppet.Step(0.1f);
        Assert.Equal(
            [
                "enter a 1",
                "update a 0.2",
                "exit a",
                "leave a",
                "enter b 1",
                "update b 0.1",
                "exit b",
                "leave b",
                "enter a 2",
            ],
            Diary.Pages
        );

        Diary.Pages.Clear();
        // The same controller on a second animator, while the first is switched off and adds no
        // pages. The count is 1 here although the first had come to 2, so each animator has its
        // own fields.
        var other = new SceneObject("Other").Add<Animator>();
        other.Controller = controller;
        puppet.Animator.Enabled = false;
        puppet.Step(0.1f);
        Assert.Equal(["enter a 1"], Diary.Pages);
    }

    [Fact]
    public void A_new_controller_starts_over_on_the_same_bones_wherever_they_are_now()
    {
        var other = new AnimatorController("ARMS_Pistol").Float("place", 3);
        other.Layer("Body").State("Only", Puppet.Held(50));
        using var puppet = new Puppet(TwoStates());
        puppet.Step(0.1f);
        // From here on the path Hips/Leg leads nowhere. The 50 degrees at the end come about
        // because the animator keeps to the bones that it found in the first step.
        puppet.Leg.Parent = puppet.Head; // as a weapon or a ragdoll does
        puppet.Root.Active = false;

        puppet.Animator.Controller = null;
        puppet.Step(0.1f);
        puppet.Animator.Controller = other;
        // The defaults can be read as soon as the controller is set, before a frame has run and
        // while the object is inactive.
        Assert.Equal(3, puppet.Animator.GetFloat(Animator.Hash("place")));
        puppet.Root.Active = true;
        puppet.Step(0.1f);

        Assert.Equal(50, Puppet.Pitch(puppet.Leg), 0.1f);
        Assert.Equal("Held", Assert.Single(other.Clips).Name);
    }

    sealed class Walker : ScriptComponent, IRootMotionHandler
    {
        [NotAuthored]
        public RootMotion last;

        /// <summary>
        /// With this handler on the object the animator leaves the root where it is, and the
        /// frame's movement has to be read from RootDelta.
        /// </summary>
        public void OnRootMotion() => last = Get<Animator>()!.RootDelta;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Root_motion_goes_on_over_loops_and_belongs_to_the_component_that_takes_it(bool taken)
    {
        // A quarter turn to the right and two metres ahead in each second; the blend halves the speed.
        var circle = new ClipBuilder("Circle", length: 1, loops: true)
            .Go(time => new RootMotion(new Vector3(0, 0, 2 * time), Rotation.FromEulerAngles(0, 90 * time, 0)))
            .Build();
        var controller = new AnimatorController("Test").Float("blend", 0.5f);
        controller.Layer("Body").State("Walk", Motion.Along("blend", (0, circle), (1, Puppet.Held(0))));
        using var puppet = new Puppet(controller);
        puppet.Root.Transform.EulerAngles = new Vector3(0, 90, 0);
        var walker = taken ? puppet.Root.Add<Walker>() : null;

        puppet.Step(0.1f);
        // 2 m/s halved by the blend makes 0.1 m in 0.1 s. The root faces 90 degrees to the right,
        // so ahead is +X: the delta is given in world space.
        Assert.Equal(0, Vector3.Distance(new Vector3(0.1f, 0, 0), puppet.Animator.RootDelta.Position), 1e-3f);
        puppet.Step(3.9f);

        // The steps add up to four loops of the clip. At half of 90 degrees a second that is 180
        // degrees, from 90 to 270.
        Assert.Equal(taken ? 90 : 270, puppet.Root.Transform.EulerAngles.Y, 0.5f);
        if (walker != null)
        {
            Assert.Equal(Vector3.Zero, puppet.Root.Transform.Position);
            Assert.Equal(0.1f, walker.last.Position.Length(), 1e-3f);
        }
        else
        {
            // Half a circle at 1 m/s and 45 degrees a second has a radius of about 1.27 m, so it
            // ends some 2.5 m away.
            Assert.True(puppet.Root.Transform.Position.Length() > 2);
        }
    }

    sealed class Gazer : ScriptComponent, IIkHandler
    {
        [NotAuthored]
        public List<int> layers = [];

        [NotAuthored]
        public float weight;

        [NotAuthored]
        public float pitchSeen;

        public void OnIkPass(int layer)
        {
            layers.Add(layer);
            // The animated pose is already on the bones: 0.2 s into the rise, in the second step,
            // is 18 degrees.
            pitchSeen = Puppet.Pitch(Transform.Find("Hips/Leg")!);
            // The head is at (0, 3, 0), so the point lies level with it along +X: a yaw of 90 at
            // full weight, 45 at half.
            Get<Animator>()!.LookAt(new Vector3(5, 3, 0), weight);
        }
    }

    [Theory]
    [InlineData(1, 90)]
    [InlineData(0.5f, 45)]
    [InlineData(0, 0)]
    public void In_the_ik_pass_the_upper_body_can_be_turned_towards_a_point(float weight, float yaw)
    {
        var controller = new AnimatorController("Test");
        controller.Layer("Body").State("Idle", Puppet.Held(0));
        controller.Layer("Arms").WithIk().State("Idle", Puppet.Rising().Build());
        using var puppet = new Puppet(controller);
        var gazer = puppet.Root.Add<Gazer>();
        gazer.weight = weight;

        puppet.Step(0.1f);
        puppet.Step(0.1f); // a second time, from the animated pose again

        // Arms, at index 1, is the layer with ik, and it gets one call in each step.
        Assert.Equal([1, 1], gazer.layers);
        Assert.Equal(18, gazer.pitchSeen, 0.1f);
        Assert.Equal(yaw, puppet.Head.EulerAngles.Y, 1);
        Assert.Equal(0, puppet.Hips.EulerAngles.Y, 0.1f);
    }

    [Fact]
    public void Controllers_and_clips_come_back_from_a_bundle()
    {
        // Rises from 0 to 1 in 0.1 s and repeats. At 0.35 s it is halfway through its fourth
        // round, hence the 0.5 below.
        var flicker = KeyframeCurve.Linear((0, 0), (0.1f, 1));
        flicker.PostWrap = WrapMode.Loop;
        var clip = Puppet
            .Rising(loops: true, length: 0.7f)
            .Move("Hips", (0, Vector3.One))
            .Drive("aimWeight", flicker)
            .Call(0.1f, "OnStep", "Gravel", 7)
            .Go(Vector3.UnitZ)
            .Build();
        using var puppet = new Puppet();
        var controller = TwoStates().Float("aimWeight");
        // The same clip stands at both ends, so the pose does not depend on aimWeight, which the
        // clip itself drives.
        controller.layers[0].states[1].motion = Motion.Along("aimWeight", (0, clip), (1, clip));
        var writer = new BundleWriter();
        writer.Add("Guard", controller);
        var file = Path.GetTempFileName();
        writer.Save(file);

        var read = Bundle.Open(file)!.Load<AnimatorController>("Guard")!;
        File.Delete(file);
        puppet.Animator.Controller = read;
        // Asked for before the first frame, so B is entered in place of A. That the page reads "b"
        // also shows that the behaviour's label was stored.
        puppet.Animator.Play(Animator.Hash("Body.B"));
        Diary.Pages.Clear();
        puppet.Step(0.35f);

        Assert.NotSame(controller, read);
        Assert.Equal("enter b 1", Diary.Pages[0]);
        Assert.Equal(45, Puppet.Pitch(puppet.Leg), 0.1f);
        Assert.Equal(Vector3.One, puppet.Hips.LocalPosition);
        Assert.Equal(0.5f, puppet.Animator.GetFloat(Animator.Hash("aimWeight")), 1e-3f);
        // Go takes metres per second, not the way of the whole clip, which would give 0.5 here.
        Assert.Equal(0.35f, puppet.Root.Transform.Position.Z, 1e-3f);
        Assert.Equal(clip.Events, read.Clips[1].Events);
    }
}
