/*
 * Checks how rigid bodies fall, rest, collide, sleep, follow scripts and hang on joints, by
 * building small scenes, stepping the engine and looking at where things end up. Drop and AddFloor
 * build the scenes, and Run moves time on in steps of 0.02 seconds. Scene objects are not handed
 * the engine, though it has to exist before them; the field initialiser sees to that. xUnit makes
 * a new test object for each case, so the cases don't share an engine, and Dispose ends it.
 * Heights in the checks follow from the floor's top lying at zero and a default box resting with
 * its middle at 0.5.
 */
namespace Vaskel.Tests;

public sealed class BodyTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// The collider goes on before the body, and the body is what comes back; callers reach the
    /// shape through Get and change it before the first step. Default shapes stand 0.5 high to the
    /// middle for a box or sphere, and 1 for an upright capsule.
    /// </summary>
    static RigidBody Drop<T>(Vector3 position, int layer = 0)
        where T : Collider, new()
    {
        var item = new SceneObject("Thing") { Layer = layer };
        item.Transform.Position = position;
        item.Add<T>();
        return item.Add<RigidBody>();
    }

    /// <summary>
    /// Both kinds of floor have their top at zero and measure 100 by 100, so tests can expect the
    /// same heights from either: the box has its middle at -0.1 and is 0.2 thick, the mesh is a
    /// square from -1 to 1 scaled by 50.
    /// </summary>
    static void AddFloor(bool ofTriangles)
    {
        var floor = new SceneObject("Floor");
        if (!ofTriangles)
        {
            floor.Transform.Position = new Vector3(0, -0.1f, 0);
            floor.Add<BoxCollider>().Size = new Vector3(100, 0.2f, 100);
            return;
        }
        floor.Transform.LocalScale = new Vector3(50);
        // Both triangles are wound so that the cross product of their edges points up: for the
        // first, (0, 0, 2) x (2, 0, 2) = (0, 4, 0). Keep that order when changing the corners.
        floor.Add<MeshCollider>().Mesh = new Mesh
        {
            Vertices = [new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)],
            Indices = [0, 1, 2, 0, 2, 3],
        };
    }

    /// <summary>
    /// Fifty steps make a second. The counter is compared with a fraction, so a time that is no
    /// multiple of 0.02 gets one step more: 0.03 seconds would run two.
    /// </summary>
    void Run(float seconds)
    {
        for (var i = 0; i < seconds * 50; i++)
            engine.Step(0.02f);
    }

    [Fact]
    public void A_body_may_keep_its_turn_or_pass_through_things()
    {
        AddFloor(ofTriangles: false);
        var (tipping, steady, ghost) = (
            Drop<BoxCollider>(new(-3, 1, 0)),
            Drop<BoxCollider>(new(0, 1, 0)),
            Drop<BoxCollider>(new(3, 1, 0))
        );
        var hit = new Vector3(2, 0, 0);
        steady.FreezeRotation = true;
        ghost.DetectCollisions = false;

        // The push lands one unit above the middle, so it has a lever to turn the box with. The
        // frozen one gets the same push and must turn all of it into sideways speed.
        tipping.AddForceAt(hit, tipping.Transform.Position + Vector3.UnitY, ForceMode.Impulse);
        steady.AddForceAt(hit, steady.Transform.Position + Vector3.UnitY, ForceMode.Impulse);
        Run(0.2f);
        Assert.True(tipping.AngularVelocity.Length() > 1);
        Assert.True(steady.Transform.Rotation.IsNear(Quaternion.Identity));
        Assert.True(steady.Velocity.X > 1);

        Run(1);
        Assert.True(ghost.Transform.Position.Y < -2);
        Assert.True(steady.Transform.Position.Y > 0.4f);

        // Now the steady box hangs in place without being solid. A sphere dropped over it must
        // reach the floor and rest at 0.5; had it landed on the box, it would lie near 1.5.
        steady.IsKinematic = true;
        steady.DetectCollisions = false;
        var falling = Drop<SphereCollider>(steady.Transform.Position + new Vector3(0, 2, 0));
        Run(2);
        Assert.Equal(0.5f, falling.Transform.Position.Y, 0.05f);
    }

    /// <summary>
    /// At speed 150 a body covers 150 * 0.02 = 3 units in one step, its whole starting height and
    /// far more than the 0.2 of the box floor. Testing for overlap just at the end of a step would
    /// miss the floor.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 150)]
    [InlineData(true, 0)]
    [InlineData(true, 150)]
    public void Bodies_of_every_shape_come_to_rest_on_the_floor_however_fast_they_fall(bool ofTriangles, float speed)
    {
        AddFloor(ofTriangles);
        RigidBody[] bodies =
        [
            Drop<BoxCollider>(new(-6, 3, 0)),
            Drop<SphereCollider>(new(-3, 3, 0)),
            Drop<CapsuleCollider>(new(0, 3, 0)),
            Drop<BoxCollider>(new(3, 3, 0)),
            Drop<CapsuleCollider>(new(6, 3, 0)),
        ];
        bodies[3].Get<BoxCollider>()!.Size = new Vector3(0.05f, 0.1f, 0.9f); // as thin as a rifle
        // Lays the capsule on its side, so that it rests at its radius of 0.5 instead of at 1.
        bodies[4].Get<CapsuleCollider>()!.Direction = 0;
        foreach (var body in bodies)
            body.Velocity = new Vector3(0, -speed, 0);

        Run(5);

        // The greatest resting height of each body's middle, in the order of the bodies. The check
        // allows less, since an upright capsule may topple and lie at 0.5, but anything under 0.01
        // has sunk into the floor.
        float[] heights = [0.5f, 0.5f, 1, 0.05f, 0.5f];
        for (var i = 0; i < bodies.Length; i++)
            Assert.InRange(bodies[i].Transform.Position.Y, 0.01f, heights[i] + 0.02f);
        Assert.Equal(0.5f, bodies[0].Transform.Position.Y, 0.02f);
        Assert.True(bodies[0].IsSleeping);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.002f)] // in slow motion
    public void What_begins_to_fall_inside_another_thing_is_pushed_out_and_not_thrown(float step)
    {
        AddFloor(ofTriangles: false);
        // The heavy box fills heights 0 to 1 and the light one starts from 0.7 to 1.7, so they
        // overlap by 0.3. The weight of 1000 makes the light one yield.
        Drop<BoxCollider>(new(0, 0.5f, 0)).Mass = 1000;
        var body = Drop<BoxCollider>(new(0, 1.2f, 0));
        body.MaxDepenetrationVelocity = 0.1f;
        // The fixed step is set to the length passed to Step, so that one call stands for one
        // physics step in slow motion too.
        Time.FixedStep = step;

        var highest = 0f;
        for (var time = 0f; time < 2; time += step)
        {
            engine.Step(step);
            highest = MathF.Max(highest, body.Transform.Position.Y);
        }

        // Resting on the lower box puts the middle at 1.5. Less than 1.45 means it was not pushed
        // out, more than 1.55 that it was thrown up.
        Assert.InRange(highest, 1.45f, 1.55f);
    }

    /// <summary>
    /// The share is the speed that one unit of push gives a body of mass 4. For a push of 8 that
    /// makes 8 * 0.02 / 4 = 0.04 as a force, 0.16 as an acceleration, 8 / 4 = 2 as an impulse and 8
    /// as a change of velocity.
    /// </summary>
    [Theory]
    [InlineData(ForceMode.Force, 0.02f / 4)]
    [InlineData(ForceMode.Acceleration, 0.02f)]
    [InlineData(ForceMode.Impulse, 1f / 4)]
    [InlineData(ForceMode.VelocityChange, 1)]
    public void A_push_works_at_once_by_its_mode(ForceMode mode, float share)
    {
        var body = Drop<BoxCollider>(new(0, 50, 0));
        body.Mass = 4;

        body.AddForce(new Vector3(8, 0, 0), mode);
        // No step has run since the push, so the velocity has to change within AddForce itself.
        Assert.Equal(8 * share, body.Velocity.X, 1e-4f);

        // The lever (0.2, 0, 0) crossed with the push (0, 0, 8) gives (0, -1.6, 0), hence a
        // negative turn about Y. The speed along Z must be the same as for a push through the
        // middle.
        body.AddForceAt(new Vector3(0, 0, 8), body.WorldCentreOfMass + new Vector3(0.2f, 0, 0), mode);
        Assert.Equal(8 * share, body.Velocity.Z, 1e-4f);
        Assert.True(body.AngularVelocity.Y < 0); // pushed ahead on the right, it turns to the left
    }

    [Fact]
    public void A_lift_carries_what_stands_on_it_and_nothing_moves_the_lift()
    {
        var lift = Drop<BoxCollider>(new(0, 0, 0));
        lift.IsKinematic = true;
        lift.Get<BoxCollider>()!.Size = new Vector3(4, 1, 4);
        // The lift's top is at 0.5, so the load starts 0.01 above it and settles during the first
        // second.
        var load = Drop<BoxCollider>(new(0, 1.01f, 0));
        load.Mass = 1000;
        Run(1);

        for (var i = 1; i <= 100; i++)
        {
            // Over 100 steps the lift goes 2 across and 3 up and turns by 40 degrees, in small
            // moves that the load has to follow through contact.
            lift.Transform.SetPose(new Vector3(i * 0.02f, i * 0.03f, 0), Rotation.About(Vector3.UnitY, i * 0.4f));
            engine.Step(0.02f);
        }
        Run(1);

        // The lift is compared without tolerance, because a load of 1000 must not shift it at all.
        // The load should stand at 3 + 0.5 + 0.5 = 4; its place across and its turn get more room,
        // since friction alone passes them on.
        Assert.Equal(new Vector3(2, 3, 0), lift.Transform.Position);
        Assert.Equal(4, load.Transform.Position.Y, 0.05f);
        Assert.Equal(2, load.Transform.Position.X, 0.5f);
        Assert.Equal(40, load.Transform.EulerAngles.Y, 12f);
    }

    [Fact]
    public void A_body_goes_where_a_script_puts_it_and_not_where_its_parent_goes()
    {
        var parent = new SceneObject("Parent").Transform;
        var body = Drop<BoxCollider>(new(0, 10, 0));
        body.Transform.Parent = parent;
        // Without gravity the body has no reason to move, so any change of place comes from the
        // parent or from the script.
        body.UseGravity = false;
        Run(0.1f);

        parent.Position = new Vector3(5, 0, 0);
        Run(0.1f);
        Assert.Equal(0, Vector3.Distance(new(0, 10, 0), body.Transform.Position), 1e-3f);

        body.Transform.Position = new Vector3(1, 2, 3);
        Run(0.1f);
        Assert.Equal(0, Vector3.Distance(new(1, 2, 3), body.Transform.Position), 1e-3f);
    }

    /// <summary>
    /// A frame of 1/120 second is shorter than the fixed step of 0.02, so some frames contain no
    /// physics step. Drawing raw steps would show jumps of 0 or 6 * 0.02 = 0.12; drawn evenly, a
    /// frame moves the body by 6 / 120 = 0.05.
    /// </summary>
    [Fact]
    public void Falling_is_drawn_evenly_between_fixed_steps()
    {
        var body = Drop<SphereCollider>(new(0, 100, 0));
        body.UseGravity = false;
        body.Velocity = new Vector3(6, 0, 0);
        engine.Step(0.1f);

        for (var i = 0; i < 30; i++)
        {
            var before = body.Transform.Position.X;
            engine.Step(1 / 120f);
            Assert.Equal(6 / 120f, body.Transform.Position.X - before, 1e-3f);
        }
    }

    [Theory]
    [InlineData(10, 0, false)] // hit zones are for bullets alone
    [InlineData(15, 26, false)] // a corpse and what it wore
    [InlineData(15, 0, true)]
    [InlineData(26, 25, true)]
    public void Layers_decide_what_runs_into_what(int falling, int standing, bool stops)
    {
        new SceneObject("Table") { Layer = standing }.Add<BoxCollider>();
        var body = Drop<BoxCollider>(new(0, 2, 0), falling);

        Run(1);

        // A box that the table stops rests with its middle at 1; one that passes through is below
        // zero after a second.
        Assert.Equal(stops, body.Transform.Position.Y > 0);
    }

    [Fact]
    public void A_trigger_stops_nobody_and_a_collider_that_goes_lets_its_load_fall()
    {
        var floor = new SceneObject("Floor").Add<BoxCollider>();
        var body = Drop<BoxCollider>(new(0, 1.2f, 0));
        Run(2);
        Assert.Equal(1, body.Transform.Position.Y, 0.02f);

        // The body has lain still for a while and nothing touches it here, so the change to its
        // support must itself set it falling, even if it sleeps.
        floor.IsTrigger = true;
        Run(1);

        Assert.True(body.Transform.Position.Y < -1);
    }

    [Fact]
    public void A_body_asleep_in_the_air_falls_when_it_gets_its_weight()
    {
        var body = Drop<BoxCollider>(Vector3.Zero);
        body.UseGravity = false;
        Run(3);
        Assert.True(body.IsSleeping);

        // A sleeping body doesn't notice gravity by itself; switching it on has to wake the body.
        body.UseGravity = true;
        Run(1);

        Assert.True(body.Transform.Position.Y < -1);
    }

    [Fact]
    public void What_was_dropped_from_a_hand_flies_off_as_it_was_pushed()
    {
        AddFloor(ofTriangles: true);
        var hand = new SceneObject("Hand").Transform;
        hand.Position = new Vector3(3, 1.2f, 0);
        var weapon = new SceneObject("Rifle");
        // Keeping the local pose puts the weapon right into the hand at (3, 1.2, 0). The step that
        // follows lets it be carried for a moment before it gets a shape and a body.
        weapon.Transform.SetParent(hand, keepWorldPose: false);
        engine.Step();

        weapon.Transform.Parent = null;
        weapon.Add<BoxCollider>().Size = new Vector3(0.05f, 0.1f, 0.9f);
        var body = weapon.Add<RigidBody>();
        // With this mass an impulse of 0.1 gives 0.1 / 0.05 = 2 units a second along X and half of
        // that upwards. The point of the push is the world's origin, three units away from the
        // weapon.
        body.Mass = 0.05f;
        // Far from the middle of so light a thing: it must neither spin out of sight nor fall through the floor.
        body.AddForceAt(new Vector3(0.1f, 0.05f, 0), Vector3.Zero, ForceMode.Impulse);
        Run(4);

        Assert.InRange(weapon.Transform.Position.Y, 0.01f, 0.1f);
        Assert.InRange(weapon.Transform.Position.X, 3.3f, 15);
    }

    [Fact]
    public void A_joint_holds_two_bodies_together_and_stops_at_its_limits()
    {
        var post = Drop<BoxCollider>(new(0, 5, 0));
        post.IsKinematic = true;
        var arm = Drop<BoxCollider>(new(0, 4, 0));
        arm.AngularDrag = 2;
        var joint = arm.SceneObject.Add<CharacterJoint>();
        joint.ConnectedBody = post;
        // The anchor is in the arm's own space: (0, 4, 0) + (0, 1, 0) is the middle of the post.
        // The arm thus hangs at length 1, and its box overlaps the post's when it swings, so the
        // two must not collide.
        joint.Anchor = new Vector3(0, 1, 0);
        joint.Axis = Vector3.UnitX;
        joint.SwingAxis = Vector3.UnitZ;
        (joint.LowTwistLimit, joint.HighTwistLimit) = (new JointLimit(-20), new JointLimit(70));
        (joint.Swing1Limit, joint.Swing2Limit) = (new JointLimit(40), new JointLimit(10));

        // Pushes, and how far the arm hangs out then, in degrees.
        foreach (
            var (push, angle) in new[]
            {
                (new Vector3(0, 0, 100), 20),
                (new Vector3(0, 0, -100), 70),
                (new Vector3(100, 0, 0), 40),
                (new Vector3(-100, 0, 0), 40),
            }
        )
        {
            for (var i = 0; i < 200; i++)
            {
                // Pushed anew before each of the 200 steps, so that the arm is held against its
                // limit for four seconds and has time to settle there.
                arm.AddForce(push);
                engine.Step(0.02f);
            }
            var hang = arm.Transform.Position - post.Transform.Position;
            Assert.Equal(1, hang.Length(), 0.03f);
            // The angle between straight down and the arm, measured towards the push. A hang of
            // (0, -0.94, 0.34) under the first push gives 20 degrees. A twist about X is negative
            // towards +Z, which is why that side stops at 20 and the other at 70.
            Assert.Equal(angle, float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(hang, push / 100), -hang.Y)), 4f);
        }
    }

    [Fact]
    public void Bad_pushes_places_and_joints_are_refused_with_one_line_and_the_world_goes_on()
    {
        AddFloor(ofTriangles: false);
        var good = Drop<BoxCollider>(new(0, 2, 0));
        var pushed = Drop<BoxCollider>(new(3, 2, 0));
        var moved = Drop<BoxCollider>(new(6, 2, 0));
        var joined = Drop<BoxCollider>(new(9, 2, 0));
        joined.SceneObject.Add<CharacterJoint>();
        Drop<BoxCollider>(new(0, 9, 9)).Get<BoxCollider>()!.Size = new Vector3(0.001f, 0.001f, 1000);
        // Listening starts after the joint without a partner and the needle-thin box are made, yet
        // both belong to the four lines expected below, with the bad push and the bad place. Their
        // lines have to come while the engine steps.
        using var log = new HeardLog();

        engine.Step(0.02f);
        pushed.AddForce(new Vector3(float.NaN, 0, 0));
        moved.Transform.Position = new Vector3(float.PositiveInfinity, 0, 0);
        Run(3);

        // The refused push and move leave their bodies falling as before, so these land on the
        // floor like the good one.
        Assert.All([good, pushed, moved, joined], body => Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f));
        Assert.Equal(4, log.Count);
    }

    /// <summary>
    /// Each entry spoils one value of a body or joint that has already been simulated. The keys
    /// serve as test data, so a new entry becomes a new case by itself. The flat hull is three
    /// corners in one plane, which enclose no volume.
    /// </summary>
    static readonly Dictionary<string, Action<RigidBody, CharacterJoint>> mistakes = new()
    {
        ["mass"] = (body, _) => body.Mass = float.PositiveInfinity,
        ["drag"] = (body, _) => body.Drag = float.NaN,
        ["centre of mass"] = (body, _) => body.CentreOfMass = new(float.NaN),
        ["point of a push"] = (body, _) => body.AddForceAt(new(9, 0, 0), new(float.NaN), ForceMode.Impulse),
        ["anchor"] = (_, joint) => joint.Anchor = new(float.NaN),
        ["limit"] = (_, joint) => joint.Swing1Limit = new JointLimit(float.NaN),
        ["place of the hook"] = (_, joint) => joint.ConnectedBody!.Transform.Position = new(float.NaN),
        ["flat hull"] = (body, _) =>
            body.SceneObject.Add<MeshCollider>().Mesh = new Mesh
            {
                Vertices = [Vector3.Zero, Vector3.UnitZ / 4, Vector3.UnitX / 4],
                Indices = [0, 1, 2],
            },
    };

    public static TheoryData<string> Mistakes => [.. mistakes.Keys];

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void A_value_that_cannot_be_simulated_costs_one_line_and_the_body_lies_on(string mistake)
    {
        AddFloor(ofTriangles: false);
        // This is the resting height on the floor, so the body should stay there before and after
        // the mistake.
        var place = new Vector3(0, 0.5f, 0);
        var body = Drop<BoxCollider>(place);
        var hook = new SceneObject("Hook").Add<RigidBody>();
        hook.IsKinematic = true;
        var joint = body.SceneObject.Add<CharacterJoint>();
        joint.ConnectedBody = hook;
        // Lets body and joint run with good values first, and the log is opened only afterwards,
        // so that just the mistake itself is counted.
        Run(0.1f);
        using var log = new HeardLog();

        mistakes[mistake](body, joint);
        Run(1);

        // Fifty steps have run with the bad value in place, so a complaint repeated at each step
        // would fail here.
        Assert.Single(log);
        Assert.Equal(0, Vector3.Distance(place, body.Transform.Position), 0.02f);
    }
}
