using Jitter2;

namespace Vaskel;

/// <summary>
/// Lets bodies fall, pushes them out of each other and keeps them out of obstacles. Only colliders on solid layers are
/// here; casts have a tree of their own.
/// </summary>
sealed partial class Simulation : IDisposable
{
    // Joints and landings are twice as firm at a hundred steps a second as at fifty.
    const float LongestStep = 0.0101f;

    readonly PhysicsWorld physics;
    readonly World world = new();
    readonly ContactFilter contacts;

    // In the order in which they began to fall, so that within a hierarchy, each is drawn after its parent.
    readonly List<RigidBody> falling = [];

    public Simulation(PhysicsWorld physics)
    {
        this.physics = physics;
        contacts = new ContactFilter(world);
        Rehearsal.Run();
        world.DynamicTree.Filter = PairFilter.CanMeet;
        world.BroadPhaseFilter = new PairFilter(world, contacts);
        world.NarrowPhaseFilter = contacts;
        world.SubstepCount = 2;
        world.SolveMode = SolveMode.Deterministic;
        world.SolverIterations = (solver: 4, relaxation: 2);
    }

    public void Dispose() => world.Dispose();

    public void Step(float seconds)
    {
        StopMovers();
        UpdateColliders(seconds);
        if (falling.Count == 0)
            return;
        MakeNearObstacles();
        var steps = (int)MathF.Ceiling(seconds / LongestStep);
        var step = contacts.Step = seconds / steps;
        UpdateJoints(seconds, step);
        foreach (var body in falling)
            Prepare(body, step);
        for (var i = 0; i < steps; i++)
            world.Step(step, multiThread: false);
        foreach (var body in falling)
            ReadBack(body);
    }

    /// <summary>Draws falling bodies between their places after the last two steps.</summary>
    /// <param name="share">How much of the next step has passed.</param>
    public void Draw(float share)
    {
        foreach (var body in falling)
            Draw(body, share);
    }
}
