/*
 * Builds a small throwaway world with a triangle floor and two jointed limbs, and steps it so that
 * contact, joint and solver code has run before play. The constructor of Simulation calls Run, and
 * only the first call does the work. Nothing from this world is kept; it is disposed when Run
 * returns.
 */
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

/// <summary>
/// Lets two joined limbs fall in a world of their own while a level loads. Otherwise, compiling that code would freeze
/// the picture when the first character dies.
/// </summary>
static class Rehearsal
{
    const float Step = 0.01f;

    static bool done;

    public static void Run()
    {
        if (done)
            return;
        // Set before the work, so a run that throws is not tried again by the next Simulation.
        done = true;
        using var world = new World { SolveMode = SolveMode.Deterministic };
        var contacts = new ContactFilter(world) { Step = Step };
        (world.BroadPhaseFilter, world.NarrowPhaseFilter) = (new Landings(world, contacts), contacts);
        var floor = world.CreateRigidBody();
        floor.MotionType = MotionType.Static;
        // The corners are ordered so that both normals point up; reversed, Landing would take the
        // limbs to be behind the floor and register no contact.
        var ground = new TriangleMesh([new(-9, 0, -9), new(-9, 0, 9), new(9, 0, 9), new(9, 0, -9)], [0, 1, 2, 0, 2, 3]);
        floor.AddShapes(TriangleShape.CreateAllShapes(ground), MassInertiaUpdateMode.Preserve);
        // The box reaches from -0.01 to 0.29, so it overlaps the floor from the first step, and
        // the capsule starts at 0.29, where the socket holds both.
        var trunk = AddLimb(world, new BoxShape(0.3f, 0.3f, 0.2f), 0.14f);
        var arm = AddLimb(world, new CapsuleShape(0.05f, 0.2f), 0.44f);
        // These are the four constraint types that Simulation.Join creates; one missing here would
        // first be compiled during play.
        world.CreateConstraint<BallSocket>(trunk, arm).Initialize(new JVector(0, 0.29f, 0));
        world.CreateConstraint<AngularServo>(trunk, arm).Initialize();
        world
            .CreateConstraint<TwistAngle>(trunk, arm)
            .Initialize(JVector.UnitX, JVector.UnitX, AngularLimit.FromDegree(-5, 5));
        world
            .CreateConstraint<EllipticalConeLimit>(trunk, arm)
            .Initialize(JVector.UnitX, JVector.UnitY, AngularLimit.FromDegree(0, 5), AngularLimit.FromDegree(0, 5));
        for (var i = 0; i < 10; i++)
            world.Step(Step, multiThread: false);
    }

    static Body AddLimb(World world, RigidBodyShape shape, float height)
    {
        var limb = world.CreateRigidBody();
        limb.AddShape(new TransformedShape(shape, JVector.Zero, JMatrix.Identity));
        limb.Position = new JVector(0, height, 0);
        return limb;
    }

    /// <summary>
    /// Goes straight to PairFilter.Land, because these shapes have no colliders for
    /// PairFilter.Filter to look up.
    /// </summary>
    sealed class Landings(World world, ContactFilter contacts) : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            PairFilter.Land(world, contacts, (RigidBodyShape)a, (RigidBodyShape)b);
    }
}
