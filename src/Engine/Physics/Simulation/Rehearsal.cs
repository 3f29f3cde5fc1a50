using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel;

/// <summary>
/// Lets two joined limbs fall in a world of their own while a level loads. Compiling what that takes would otherwise halt
/// the picture when the first character dies.
/// </summary>
static class Rehearsal
{
    static bool done;

    public static void Run()
    {
        if (done)
            return;
        done = true;
        using var world = new World { SolveMode = SolveMode.Deterministic };
        var floor = world.CreateRigidBody();
        floor.MotionType = MotionType.Static;
        floor.AddShape(new BoxShape(10, 1, 10));
        var trunk = AddLimb(world, new BoxShape(0.3f, 0.3f, 0.2f), 0.6f);
        var arm = AddLimb(world, new CapsuleShape(0.05f, 0.2f), 0.9f);
        world.CreateConstraint<BallSocket>(trunk, arm).Initialize(new JVector(0, 0.75f, 0));
        world.CreateConstraint<AngularServo>(trunk, arm).Initialize();
        world
            .CreateConstraint<TwistAngle>(trunk, arm)
            .Initialize(JVector.UnitX, JVector.UnitX, AngularLimit.FromDegree(-5, 5));
        world
            .CreateConstraint<EllipticalConeLimit>(trunk, arm)
            .Initialize(JVector.UnitX, JVector.UnitY, AngularLimit.FromDegree(0, 5), AngularLimit.FromDegree(0, 5));
        for (var i = 0; i < 10; i++)
            world.Step(0.01f, multiThread: false);
    }

    static Body AddLimb(World world, RigidBodyShape shape, float height)
    {
        var limb = world.CreateRigidBody();
        limb.AddShape(new TransformedShape(shape, JVector.Zero, JMatrix.Identity));
        limb.Position = new JVector(0, height, 0);
        return limb;
    }
}
