/*
 * Checks the ragdoll of a character: that it falls when killed, comes to rest, freezes, can get up
 * again, and holds together under pushes, walls and overlapping bodies. The constructor builds a
 * floor and one living character, and the tests share its puppet and its bodies. The usual path is
 * to set the mode to Active, call Kill, step the engine and then compare the bones with the bodies
 * that drive them.
 */
namespace Vaskel.Tests;

public sealed class PuppetTests : IDisposable
{
    readonly Engine engine = new();
    readonly Transform character;
    readonly Vaskel.Puppet puppet;
    readonly RigidBody[] bodies;

    /// <summary>
    /// The puppet is built on a template, but the tests use a copy, so the links between bones,
    /// bodies and joints have to survive copying. The template goes at once, so that it can't get
    /// in the way. The floor's top is at zero.
    /// </summary>
    public PuppetTests()
    {
        var floor = new SceneObject("Floor").Add<BoxCollider>();
        (floor.Size, floor.Centre) = (new Vector3(60, 1, 60), new Vector3(0, -0.5f, 0));
        var template = Skeleton.Build();
        HumanPuppet.Build<Vaskel.Puppet>(template.Child(0), mass: 75);
        character = template.SceneObject.Copy(new Vector3(2, 0, 0), Rotation.FromEulerAngles(0, 90, 0)).Transform;
        template.SceneObject.DestroyNow();
        puppet = character.SceneObject.GetBelow<Vaskel.Puppet>()!;
        // Inactive bodies are asked for as well, because the puppet's bodies may be switched off
        // while the character lives.
        bodies = [.. puppet.SceneObject.GetAllBelow<RigidBody>(includeInactive: true)];
    }

    public void Dispose() => engine.Dispose();

    void Run(float seconds)
    {
        for (var i = 0; i < seconds * 50; i++)
            engine.Step(0.02f);
    }

    Transform Bone(string name) => character.SceneObject.GetAllBelow<Transform>().Find(bone => bone.Name == name)!;

    /// <summary>
    /// A body bears the name of the bone it belongs to, so one name finds both through Bone and
    /// BodyOf. An unknown name gives null and fails at its first use.
    /// </summary>
    RigidBody BodyOf(string name) => Array.Find(bodies, body => body.Name == name)!;

    [Fact]
    public void A_killed_character_falls_lies_still_and_gets_up_as_it_was()
    {
        var bones = character.Child(0).SceneObject.GetAllBelow<Transform>();
        // Keeps the pose from before the first step, to compare with after the death and again
        // after getting up.
        var living = bones.ConvertAll(bone => (bone.LocalPosition, bone.LocalRotation));
        Run(0.1f);
        Assert.Equal(16, bodies.Length);
        // This ray crosses the place where the character stands, at chest height, and must find
        // nothing while it is alive.
        Assert.Equal(0, Physics.RayCastAll(new Vector3(2, 1.3f, -5), Vector3.UnitZ, new List<RayHit>(), 10));

        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        Run(6);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        Assert.True(Bone("Head").Position.Y < 0.5f);
        Assert.All(bodies, body => Assert.True(body.IsSleeping));
        Assert.All(bodies, body => Assert.True(body.Get<Collider>()!.Bounds.Min.Y > -0.02f));
        // Skips the first bone, which moves freely with the fall. The others may turn, but must
        // keep their distance from their parents, or the body would have been stretched.
        for (var i = 1; i < bones.Count; i++)
            Assert.Equal(living[i].LocalPosition.Length(), bones[i].LocalPosition.Length(), 1e-3f);

        puppet.Mode = PuppetMode.Disabled;
        puppet.Resurrect();
        Run(0.1f);
        Assert.Equal(PuppetState.Alive, puppet.State);
        for (var i = 0; i < bones.Count; i++)
            Assert.Equal(0, Vector3.Distance(living[i].LocalPosition, bones[i].LocalPosition), 1e-4f);
        Assert.Equal(1.54f, Bone("Head").Position.Y, 1e-3f);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.002f)] // in slow motion
    public void Who_dies_over_the_dead_falls_and_is_not_thrown(float step)
    {
        const int pairs = 12;
        // Twelve bodies are laid out four units apart and get two seconds to fall. Twelve more
        // then die 0.2 beside them, turned differently, so that limbs begin inside one another.
        for (var i = 0; i < pairs; i++)
            Kill(new Vector3(i * 4, 0, 9), turn: i * 50);
        Run(2);
        var bodies = Enumerable
            .Range(0, pairs)
            .Select(i => Kill(new Vector3(i * 4 + 0.2f, 0, 9), turn: i * 80))
            .ToList();
        // Set only now, so that those underneath fall at the usual step and just the second group
        // dies in slow motion.
        Time.FixedStep = step;

        var fastest = new float[pairs]; // upwards
        for (var time = 0f; time < 1; time += step)
        {
            engine.Step(step);
            for (var i = 0; i < pairs; i++)
                fastest[i] = MathF.Max(fastest[i], bodies[i].Max(static body => body.Velocity.Y));
        }

        // Takes the fastest upward speed of any limb in each pair and checks the average, so that
        // a single unlucky limb doesn't decide the test.
        Assert.InRange(fastest.Average(), 0, 2.6f);

        List<RigidBody> Kill(Vector3 place, float turn)
        {
            var person = character.SceneObject.Copy(place, Rotation.FromEulerAngles(0, turn, 0));
            var fall = person.GetBelow<Vaskel.Puppet>()!;
            (fall.Mode, var limbs) = (
                PuppetMode.Active,
                fall.SceneObject.GetAllBelow<RigidBody>(includeInactive: true)
            );
            // Limits how fast overlapping limbs are driven apart, and has to be in place before
            // Kill starts the fall.
            foreach (var limb in limbs)
                limb.MaxDepenetrationVelocity = 1;
            fall.Kill();
            return limbs;
        }
    }

    [Fact]
    public void The_shot_decides_where_the_body_falls_and_the_run_goes_on_in_it()
    {
        Run(0.1f);
        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        var chest = BodyOf("Shoulders");
        for (var i = 0; i < 100; i++)
        {
            if (i < 10)
            {
                // The character itself moves on by 10 * 0.08 = 0.8 along Z while the body already
                // falls. The last check wants more than 0.6 of that in the root, and the push must
                // carry it from 2 past 2.5 along X.
                character.Position += new Vector3(0, 0, 0.08f); // runs on for a moment, at four metres a second
                chest.AddForce(new Vector3(800, 0, 0));
            }
            engine.Step(0.02f);
        }

        Assert.True(Bone("Root").Position.X > 2.5f);
        Assert.True(Bone("Root").Position.Z > 0.6f);
    }

    [Theory]
    [InlineData("Shoulders")]
    [InlineData("L_Wrist")] // a hundredth of the weight
    public void A_push_in_the_moment_of_death_moves_the_whole_body_and_tears_nothing_off(string struck)
    {
        Run(0.1f);
        puppet.Mode = PuppetMode.Active;
        puppet.Kill();

        BodyOf(struck).AddForce(new Vector3(150, 0, 0), ForceMode.Impulse);

        Run(0.04f);
        // Joints pass a push on but neither add to it nor lose any, so mass times speed still sums
        // to 150 after two steps. Shared by 75 units of mass that is 2 a second; a wrist of 0.75
        // alone would fly off at 200.
        Assert.Equal(150, bodies.Sum(body => body.Mass * body.Velocity.X), 1f);
        for (var i = 0; i < 10; i++)
        {
            engine.Step(0.02f);
            Assert.InRange(Vector3.Distance(Bone(struck).Position, BodyOf(struck).Transform.Position), 0, 0.05f);
        }
    }

    [Theory]
    [InlineData(0.4f)] // seconds in which the muscles let go
    [InlineData(3)]
    public void Who_dies_in_slow_motion_without_a_push_does_not_freeze_on_his_feet(float killDuration)
    {
        // With very short steps a body that starts without a push moves very little per step,
        // which could be taken for rest while it still stands.
        Time.FixedStep = Time.ShortestFixedStep;
        puppet.Mode = PuppetMode.Active;
        puppet.Kill(new PuppetSettings { killDuration = killDuration });

        // Ends as soon as the puppet freezes, or after ten seconds. The head is at 1.54 when
        // standing, so below 0.5 it is on the ground.
        for (var i = 0; i < 1000 && puppet.State != PuppetState.Frozen; i++)
            engine.Step(0.01f);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        Assert.InRange(Bone("Head").Position.Y, 0, 0.5f);
    }

    [Fact]
    public void The_shapes_that_a_character_carries_do_not_push_its_own_body()
    {
        foreach (var item in (SceneObject[])[character.SceneObject, Bone("Root").SceneObject])
        {
            // The added spheres are on the puppet's own layer, so layers alone don't separate them
            // from its limbs that they overlap.
            item.Layer = puppet.SceneObject.Layer;
            item.Add<SphereCollider>().Radius = 0.3f;
        }
        puppet.Mode = PuppetMode.Active;
        puppet.Kill();

        Run(6);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        Assert.InRange(Vector3.Distance(character.Position, Bone("Root").Position), 0, 0.8f);
    }

    [Theory]
    [InlineData(0.2f)] // metres from the middle of the character
    [InlineData(0.35f)]
    [InlineData(0.5f)]
    public void Who_dies_with_a_limb_behind_a_wall_comes_to_rest_in_one_piece(float away)
    {
        // The wall is 0.1 thick, and its nearness to the character decides which parts begin
        // behind it.
        var wall = new SceneObject("Wall").Add<BoxCollider>();
        (wall.Size, wall.Centre) = (new Vector3(8, 3, 0.1f), new Vector3(0, 1.5f, away));
        Run(0.1f);

        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        Run(6);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        // A limb caught by the wall would be held back while its bone goes with the rest; a gap
        // under 0.06 shows that the joints held.
        Assert.All(
            bodies,
            body => Assert.True(Vector3.Distance(body.Transform.Position, Bone(body.Name).Position) < 0.06f)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_body_at_rest_can_be_pushed_again_unless_it_froze_for_good(bool freezePermanently)
    {
        puppet.Mode = PuppetMode.Active;
        puppet.Kill(new PuppetSettings { freezePermanently = freezePermanently });
        Run(6);
        var before = bodies[0].Transform.Position;

        bodies[0].AddForce(new Vector3(0, 2, 4), ForceMode.VelocityChange);
        Run(0.5f);

        // The same push must leave a body frozen for good within 0.01 of its place. Otherwise it
        // moves on, and the state goes back from Frozen to Dead.
        Assert.Equal(freezePermanently, Vector3.Distance(before, bodies[0].Transform.Position) < 0.01f);
        Assert.Equal(freezePermanently ? PuppetState.Frozen : PuppetState.Dead, puppet.State);
    }
}
