/*
 * Runs a real engine in steps of 0.02 seconds and checks which touch messages scripts hear, in
 * what order and with what contact data. Witness scripts write their messages to one static list,
 * which the constructor replaces before each test, as xUnit makes a new instance for each. Objects
 * are never handed to the engine: a test builds them while it is alive, steps, moves them and
 * steps again.
 */
namespace Vaskel.Tests;

public sealed class TouchTests : IDisposable
{
    readonly Engine engine = new();

    public TouchTests() => Witness.Told = [];

    public void Dispose() => engine.Dispose();

    sealed class Witness : ScriptComponent
    {
        [NotAuthored]
        public static List<string> Told = [];

        [NotAuthored]
        public Vector3 speed,
            impulse;

        /// <summary>
        /// Grows with each collision, while speed and impulse keep only the latest, so a test that
        /// expects a single contact also expects a single hit.
        /// </summary>
        [NotAuthored]
        public List<ContactPoint> contacts = [];

        protected override void OnTriggerEnter(Collider other) => Tell($"{other.Name} enters");

        protected override void OnTriggerStay(Collider other) => Tell($"{other.Name} stays");

        protected override void OnTriggerExit(Collider other) => Tell($"{other.Name} leaves");

        protected override void OnCollisionEnter(Collision collision)
        {
            (speed, impulse) = (collision.RelativeVelocity, collision.Impulse);
            contacts.AddRange(collision.Contacts);
            Tell($"hits {collision.SceneObject.Name}");
        }

        protected override void OnCollisionExit(Collision collision) => Tell($"leaves {collision.SceneObject.Name}");

        /// <summary>
        /// Leaves out a message that equals the last one, so a visitor who stays for many steps
        /// takes one line. Only neighbours are compared: two visitors who stay in turn would fill
        /// the list alternately.
        /// </summary>
        void Tell(string what)
        {
            if (Told.LastOrDefault() != $"{Name}: {what}")
                Told.Add($"{Name}: {what}");
        }
    }

    /// <summary>
    /// The body is kinematic, so neither gravity nor a push moves a guest, and it is just where the
    /// test put it.
    /// </summary>
    static RigidBody MakeGuest(string name, Vector3 place)
    {
        var guest = new SceneObject(name) { Layer = 10 };
        guest.Transform.Position = place;
        guest.Add<CapsuleCollider>();
        var body = guest.Add<RigidBody>();
        body.IsKinematic = true;
        return body;
    }

    [Fact]
    public void A_trigger_tells_who_enters_stays_and_leaves_in_a_steady_order()
    {
        var zone = new SceneObject("Zone");
        zone.Add<BoxCollider>().IsTrigger = true;
        zone.Add<Witness>();
        new SceneObject("Wall").Add<BoxCollider>(); // has no body: it always was there
        var first = MakeGuest("First", new(5, 0, 0));
        var second = MakeGuest("Second", new(5, 0, 0));
        engine.Step(0.02f);
        Assert.Empty(Witness.Told);

        // Second goes in one step before First. In the step after that, the entering of First must
        // be told before the staying of Second, although Second was there earlier.
        second.Transform.Position = Vector3.Zero;
        engine.Step(0.02f);
        first.Transform.Position = Vector3.Zero;
        engine.Step(0.02f);
        first.Transform.Position = new Vector3(0.9f, 0, 0.9f); // in the box around the zone, but not in the zone
        // Destroyed while it is inside, yet the next step must still tell that it leaves, and by
        // its name.
        second.SceneObject.DestroyNow();
        engine.Step(0.02f);

        Assert.Equal(
            [
                "Zone: Second enters",
                "Zone: First enters",
                "Zone: Second stays",
                "Zone: First leaves",
                "Zone: Second leaves",
            ],
            Witness.Told
        );
    }

    [Fact]
    public void A_visitor_hears_of_the_triggers_that_any_part_of_its_body_is_in()
    {
        new SceneObject("Zone").Add<BoxCollider>().IsTrigger = true;
        var guest = MakeGuest("Guest", new(0, 3, 0));
        var foot = new SceneObject("Foot");
        // The foot ends up at y = 3 - 2.4 = 0.6, near the zone at the origin, while the guest
        // itself stays at 3. It has no body of its own, so its collider counts for the guest's
        // body and the Witness there hears of it.
        foot.Transform.SetParent(guest.Transform, keepWorldPose: false);
        foot.Transform.LocalPosition = new Vector3(0, -2.4f, 0);
        foot.Add<SphereCollider>();
        guest.SceneObject.Add<Witness>();

        engine.Step(0.02f);

        Assert.Equal(["Guest: Zone enters"], Witness.Told);
    }

    sealed class Mine : ScriptComponent
    {
        /// <summary>
        /// Switches its own object off in the middle of the messages, so what touches changes while
        /// others still wait to be told.
        /// </summary>
        protected override void OnTriggerEnter(Collider other) => SceneObject.Active = false;
    }

    [Fact]
    public void A_short_visit_is_told_though_a_script_before_goes_at_that_moment()
    {
        // Mine and the zone lie in the same place and the guest enters both in one step, so the
        // zone's message is due in the step in which Mine goes.
        var mine = new SceneObject("Mine");
        mine.Add<BoxCollider>().IsTrigger = true;
        mine.Add<Mine>();
        var zone = new SceneObject("Zone");
        zone.Add<BoxCollider>().IsTrigger = true;
        zone.Add<Witness>();
        var guest = MakeGuest("Guest", Vector3.Zero);

        engine.Step(0.02f);
        guest.Transform.Position = new Vector3(5, 0, 0);
        engine.Step(0.02f);

        Assert.Equal(["Zone: Guest enters", "Zone: Guest leaves"], Witness.Told);
    }

    [Fact]
    public void A_collision_tells_how_hard_where_and_with_whom()
    {
        var floor = new SceneObject("Floor");
        floor.Add<BoxCollider>().Size = new Vector3(10, 1, 10);
        floor.Add<Witness>();
        var ball = new SceneObject("Ball");
        ball.Transform.Position = new Vector3(2, 1.2f, 0);
        ball.Add<SphereCollider>();
        var body = ball.Add<RigidBody>();
        body.Mass = 3;
        var witness = ball.Add<Witness>();
        body.Velocity = new Vector3(0, -5, 0);

        // At 5 units a second the ball moves about 0.1 in a step, so five steps take it about 0.5
        // down from 1.2, enough to meet the floor's top at 0.5.
        for (var i = 0; i < 5; i++)
            engine.Step(0.02f);

        Assert.Equal(["Floor: hits Ball", "Ball: hits Floor"], Witness.Told);
        // The floor rests, so what the ball hears is the other's velocity less its own: 0 - (-5) =
        // 5. For the same reason the normal points up, from the floor to the one who hears.
        Assert.Equal(5, witness.speed.Y, 0.5f);
        Assert.True(witness.impulse.Y > 0);
        var contact = Assert.Single(witness.contacts);
        Assert.Equal(0, Vector3.Distance(new(2, 0.5f, 0), contact.Point), 0.1f);
        Assert.Equal(1, contact.Normal.Y, 1e-3f);
        Assert.Same(ball.Get<SphereCollider>(), contact.ThisCollider);

        body.Transform.Position = new Vector3(2, 5, 0);
        engine.Step(0.02f);
        Assert.Contains("Ball: leaves Floor", Witness.Told);
    }
}
