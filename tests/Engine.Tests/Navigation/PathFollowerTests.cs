/*
 * Lets a path follower lead a walker through the test level and checks where it stops, how long it
 * takes and when it searches. The constructor puts the mesh into the static Navigation.Mesh and
 * sets up the walker with its funnel and follower. Searches are answered during engine steps, so
 * each test has to step before it can expect a path. The tests move the walker themselves: the
 * follower just tells a velocity.
 */
namespace Vaskel.Tests;

public sealed class PathFollowerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the engine exists before the target object is
    /// made.
    /// </summary>
    readonly Engine engine = new();
    readonly PathFollower follower;
    readonly Transform target = new SceneObject("Target").Transform;

    public PathFollowerTests()
    {
        Navigation.Mesh = TestLevel.Walk(TestLevel.Build());
        var walker = new SceneObject("Walker");
        walker.Transform.Position = TestLevel.BehindTheWall;
        walker.Add<PathFunnel>();
        follower = walker.Add<PathFollower>();
        follower.minMoveScale = 1;
        follower.target = target;
        target.Position = TestLevel.Platform;
    }

    public void Dispose() => engine.Dispose();

    /// <summary>Moves as the follower says, for a number of seconds or until it stops.</summary>
    float Walk(float seconds)
    {
        var time = 0f;
        for (; time < seconds; time += Time.Delta)
        {
            // The step comes first so that an answer can arrive before the velocity is asked for.
            engine.Step();
            var velocity = follower.CalculateVelocity(follower.GetFeetPosition());
            // A velocity of zero means arrival only once there is a path; before that the walker
            // is merely waiting.
            if (follower.Path != null && velocity.Equals(Vector3.Zero))
                break;
            follower.Transform.Position += velocity * Time.Delta;
            var ground = Navigation.Mesh!.Nearest(follower.Transform.Position).Position;
            // Height is left out of the comparison, because it is corrected from the mesh just
            // below. Sideways the walker may stray less than 0.3 m.
            Assert.True(
                Vector2.Distance(
                    new(ground.X, ground.Z),
                    new(follower.Transform.Position.X, follower.Transform.Position.Z)
                ) < 0.3f
            );
            follower.Transform.Position = follower.Transform.Position with { Y = ground.Y };
        }
        return time;
    }

    [Fact]
    public void It_leads_a_walker_to_its_target_at_its_speed_and_stops_there()
    {
        follower.endReachedDistance = 0.5f;

        var time = Walk(60);

        Assert.Equal(0.5f, Vector3.Distance(TestLevel.Platform, follower.Transform.Position), 0.15f);
        // The way is 30 to 32 m long and the walker stops half a metre early.
        Assert.InRange(time, 29 / follower.speed, 32 / follower.speed);

        target.Position = TestLevel.Door;
        for (var i = 0; i < 60; i++)
            engine.Step();
        Assert.True(Walk(60) > 4); // it has looked again by itself, and goes on
    }

    [Fact]
    public void It_gets_near_enough_to_a_target_that_stands_against_a_wall()
    {
        follower.endReachedDistance = 1;
        // The target is too close to the wall to stand on, so the mesh ends before it. The
        // distance still counts from the target itself.
        target.Position = new Vector3(-8, 0, 0.1f);

        Walk(10);

        Assert.InRange(Vector3.Distance(target.Position, follower.Transform.Position), 0.9f, 1);
    }

    [Fact]
    public void Answers_come_after_the_call_and_to_everybody_who_listens()
    {
        NavigationPath? heard = null;
        follower.Seeker.pathCompleted += found => heard = found;
        // This step uses up the search that the follower starts on its own, so that what is heard
        // later belongs to the explicit call.
        engine.Step();
        heard = null;
        follower.Search();
        Assert.Null(heard);

        engine.Step();

        Assert.NotNull(heard);
        Assert.Same(heard, follower.Path);
        Assert.Same(heard, follower.Seeker.Path);
    }

    [Fact]
    public void It_searches_only_when_it_is_allowed_and_due()
    {
        var searches = 0;
        follower.Seeker.pathCompleted += _ => searches++;
        follower.repathRate = 0.5f;
        for (var i = 0; i < 120; i++)
            engine.Step();
        // With 0.5 s between searches, 120 steps bring four. The count must then stand still,
        // first with searching forbidden and then with no target.
        Assert.Equal(4, searches);

        follower.canSearch = false;
        for (var i = 0; i < 120; i++)
            engine.Step();
        Assert.Equal(4, searches);

        follower.canSearch = true;
        follower.target = null;
        for (var i = 0; i < 120; i++)
            engine.Step();
        Assert.Equal(4, searches);
    }

    [Fact]
    public void Without_a_mesh_or_a_path_it_stands()
    {
        Navigation.Mesh = null;
        for (var i = 0; i < 5; i++)
            engine.Step();

        Assert.Equal(Vector3.Zero, follower.CalculateVelocity(Vector3.Zero));
        // A search without a mesh still completes, with a path that has no points rather than with
        // null.
        Assert.Empty(follower.Path!.Points);
    }
}
