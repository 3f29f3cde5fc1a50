/*
 * Lets townspeople walk, idle, flee and die on a bare plane and checks where their bodies go. The
 * constructor lays out the ground, a path of three points and a spot, which people find by name.
 * Run advances the engine at 30 frames a second and can call a check after each frame. What is
 * measured are positions of bodies and bones, not internal states, apart from the puppet's.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Tests.Ai;

public sealed class BystanderTests : IDisposable
{
    readonly Engine engine = new();
    readonly Extras extras = new();

    public BystanderTests()
    {
        // The box is 1 high and centred at -0.5, so its top lies at height 0. The height checks
        // below count from there.
        var ground = new SceneObject("Ground").Add<BoxCollider>();
        (ground.Size, ground.Centre) = (new Vector3(200, 1, 200), new Vector3(0, -0.5f, 0));
        // The object is called "Path lane" and the walker's path "lane"; the spot "well" works
        // likewise. The children's order is the order of the points.
        var path = new SceneObject("Path lane").Transform;
        foreach (var place in (ReadOnlySpan<Vector3>)[new(0, 0, 0), new(0, 0, 12), new(9, 0, 12)])
        {
            var point = new SceneObject("Point").Transform;
            point.SetParent(path, keepWorldPose: false);
            point.LocalPosition = place;
        }
        new SceneObject("Spot well").Transform.SetPose(new Vector3(0, 0, 60), Rotation.FromEulerAngles(0, 90, 0));
    }

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The callback sees the state after the frame. Run(3) makes 90 frames.
    /// </summary>
    void Run(float seconds, Action? each = null)
    {
        for (var i = 0; i < seconds * 30; i++)
        {
            engine.Step(1 / 30f);
            each?.Invoke();
        }
    }

    SceneObject Walker() =>
        extras.Make("Walker", Townspeople.Clerk, life => (life.path, life.longestStop) = ("lane", 5)).Copy();

    SceneObject Idler() => extras.Make("Idler", Townspeople.Clerk, life => life.spot = "well").Copy();

    [Fact]
    public void Somebody_walks_along_the_path_to_all_of_its_points_and_back()
    {
        var walker = Walker().Transform;
        var visits = new List<int>();
        Run(
            120,
            () =>
            {
                for (var i = 0; i < 3; i++)
                {
                    var point = Find.Named("Path lane")!.Transform.Child(i);
                    // A point counts once per visit, however many frames he stays near it. The
                    // default of -1 lets point 0 count as the very first visit.
                    if (Vector3.Distance(point.Position, walker.Position) < 1 && visits.LastOrDefault(-1) != i)
                        visits.Add(i);
                }
                Assert.Equal(0, walker.Position.Y, 0.01f);
            }
        );
        // Five visits are one way and back, 0 1 2 1 0. The next check forbids shortcuts: a step
        // from 2 straight to 0 would differ by 2.
        Assert.True(visits.Count >= 5, string.Join(" ", visits));
        Assert.All(visits.Zip(visits.Skip(1)), step => Assert.Equal(1, Math.Abs(step.First - step.Second)));
        Assert.Equal(3, visits.Distinct().Count());
    }

    [Fact]
    public void A_strike_nearby_drives_people_off_until_it_is_quiet_again()
    {
        var (idler, walker) = (Idler().Transform, Walker().Transform);
        // Gives both time to settle, so that the place noted below is where the idler really
        // stands.
        Run(3);
        var head = Skeleton.In(idler.SceneObject, "Head");
        var lowest = 2f;
        var farthest = 0f;
        var place = idler.Position;

        // The strike is 2 away from the idler, while the marksman is some 300 away. People have to
        // react to where the bullet lands.
        Bystander.HearStrike(place + new Vector3(2, 0, 0), marksman: new Vector3(0, 50, -300));
        Run(
            12,
            () =>
            {
                lowest = MathF.Min(lowest, head.Position.Y);
                farthest = MathF.Max(farthest, Vector3.Distance(place, idler.Position));
            }
        );

        Assert.True(lowest < 1.4f, $"The head stayed at {lowest}");
        Assert.Equal(0, walker.Position.X, 10f); // has heard nothing, and walks on
        // By then the idler has to be back within 1 of his place and upright again.
        Run(90);
        Assert.True(Vector3.Distance(place, idler.Position) < 1);
        Assert.True(head.Position.Y > 1.5f);
    }

    [Fact]
    public void Somebody_who_is_shot_while_walking_falls_and_lies_still_on_the_ground()
    {
        var person = Walker();
        var walks = person.Transform.Position;
        Run(30, () => { });
        var bones = Skeleton.Plan.Select(bone => Skeleton.In(person, bone.Name)).ToList();
        // Taken while he is alive. A ragdoll whose joints give way would stretch these distances,
        // which the loop at the end would show.
        var lengths = bones.ConvertAll(bone => bone.LocalPosition.Length());
        var puppet = person.GetBelow<Puppet>(includeInactive: true)!;

        puppet.Mode = PuppetMode.Active;
        puppet.Kill();
        Run(5);
        // Noted after five seconds of falling; five more without movement prove that the body has
        // come to rest.
        var place = bones[1].Position;
        Run(5);

        Assert.Equal(PuppetState.Frozen, puppet.State);
        Assert.True(bones[1].Position.IsNear(place));
        // The camera's marker hangs on the hips at eye level; it leaves the body when the back bends.
        var inBody = bones.Where(bone => bone.Name != "Camera_Prop");
        // The lower bound catches bones that sink into the ground, the upper one a body that is
        // still propped up.
        Assert.All(inBody, bone => Assert.InRange(bone.Position.Y, -0.02f, 0.6f));
        for (var i = 2; i < bones.Count; i++)
            Assert.Equal(lengths[i], bones[i].LocalPosition.Length(), 1e-3f);
    }
}
