namespace Vaskel.Tests;

public sealed class PuppetTests : IDisposable
{
    readonly Engine engine = new();
    readonly Transform character;
    readonly Vaskel.Puppet puppet;
    readonly RigidBody[] bodies;

    public PuppetTests()
    {
        var floor = new SceneObject("Floor").Add<BoxCollider>();
        (floor.Size, floor.Centre) = (new Vector3(60, 1, 60), new Vector3(0, -0.5f, 0));
        var template = Skeleton.Build();
        HumanPuppet.Build<Vaskel.Puppet>(template.Child(0), mass: 75);
        character = template.SceneObject.Copy(new Vector3(2, 0, 0), Rotation.FromEulerAngles(0, 90, 0)).Transform;
        template.SceneObject.DestroyNow();
        puppet = character.SceneObject.GetBelow<Vaskel.Puppet>()!;
        bodies = [.. puppet.SceneObject.GetAllBelow<RigidBody>(includeInactive: true)];
    }

    public void Dispose() => engine.Dispose();

    void Run(float seconds)
    {
        for (var i = 0; i < seconds * 50; i++)
            engine.Step(0.02f);
    }

    Transform Bone(string name) => character.SceneObject.GetAllBelow<Transform>().Find(bone => bone.Name == name)!;

    [Fact]
    public void A_killed_character_falls_lies_still_and_gets_up_as_it_was()
    {
        var bones = character.Child(0).SceneObject.GetAllBelow<Transform>();
        var living = bones.ConvertAll(bone => (bone.LocalPosition, bone.LocalRotation));
        Run(0.1f);
        Assert.Equal(16, bodies.Length);
        Assert.Equal(0, Physics.RayCastAll(new Vector3(2, 1.3f, -5), Vector3.UnitZ, new List<RayHit>(), 10));

        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        Run(6);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        Assert.True(Bone("Head").Position.Y < 0.5f);
        Assert.All(bodies, body => Assert.True(body.IsSleeping));
        Assert.All(bodies, body => Assert.True(body.Get<Collider>()!.Bounds.Min.Y > -0.02f));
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

    [Fact]
    public void The_shot_decides_where_the_body_falls_and_the_run_goes_on_in_it()
    {
        Run(0.1f);
        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        var chest = Array.Find(bodies, body => body.Name == "Shoulders")!;
        for (var i = 0; i < 100; i++)
        {
            if (i < 10)
            {
                character.Position += new Vector3(0, 0, 0.08f); // runs on for a moment, at four metres a second
                chest.AddForce(new Vector3(800, 0, 0));
            }
            engine.Step(0.02f);
        }

        Assert.True(Bone("Root").Position.X > 2.5f);
        Assert.True(Bone("Root").Position.Z > 0.6f);
    }

    [Theory]
    [InlineData(0.2f)] // metres from the middle of the character
    [InlineData(0.35f)]
    [InlineData(0.5f)]
    public void Who_dies_with_a_limb_behind_a_wall_comes_to_rest_in_one_piece(float away)
    {
        var wall = new SceneObject("Wall").Add<BoxCollider>();
        (wall.Size, wall.Centre) = (new Vector3(8, 3, 0.1f), new Vector3(0, 1.5f, away));
        Run(0.1f);

        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        Run(6);

        Assert.Equal(PuppetState.Frozen, puppet.State);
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

        Assert.Equal(freezePermanently, Vector3.Distance(before, bodies[0].Transform.Position) < 0.01f);
        Assert.Equal(freezePermanently ? PuppetState.Frozen : PuppetState.Dead, puppet.State);
    }
}
