/*
 * Measures ray casts through a town that is built twice, once from engine colliders and once from
 * bodies in a Jitter2 world. The constructor gives both the same places and shapes, and the same
 * rays go through either. Move and CastRays work on the engine's side, MoveBodies and
 * CastRaysAtBodies on the library's, and each pair is timed as one frame. A benchmark makes a Town
 * of its own and disposes of it, so movement doesn't carry over to the next.
 */
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Body = Jitter2.Dynamics.RigidBody;

namespace Vaskel.Bench;

/// <summary>
/// Casts through a town of 2,000 boxes, spheres and capsules, of which 400 move every frame, against the physics
/// library's own tree that holds the same shapes. It finds the nearest of them, we find all.
/// </summary>
public static class Casts
{
    const int Colliders = 2000;
    /// <summary>
    /// The colliders with the lowest indices; both sides have to pick the same ones.
    /// </summary>
    const int Moving = 400;
    const int Rays = 100;
    const int Runs = 2000;

    public static Result Frame_of_moves_and_100_rays()
    {
        using var town = new Town();
        var ours = Measures.Best(
            () =>
            {
                town.Move();
                town.CastRays();
            },
            Runs
        );
        var baseline = Measures.Best(
            () =>
            {
                town.MoveBodies();
                town.CastRaysAtBodies();
            },
            Runs
        );
        return new Result(ours, baseline, 1.5);
    }

    public static Result One_hundred_long_rays()
    {
        using var town = new Town();
        // Nothing moves here, so this is the cost of casting alone, in trees that stay as they
        // were built.
        return new Result(Measures.Best(town.CastRays, Runs), Measures.Best(town.CastRaysAtBodies, Runs), 1.5);
    }

    public static Result Bytes_allocated_in_a_frame()
    {
        using var town = new Town();
        var bytes = Measures.Allocated(() =>
        {
            town.Move();
            town.CastRays();
        });
        return Result.NoBytes(bytes);
    }

    sealed class Town : IDisposable
    {
        readonly Engine engine = new();
        readonly Jitter2.World world = new();
        readonly List<Transform> moving = [];
        readonly List<Body> bodies = [];
        readonly List<(Vector3 Origin, Vector3 Direction)> rays = [];
        readonly List<RayHit> hits = [];
        /// <summary>
        /// Shared by both kinds of move: MoveBodies goes on from where Move stopped. The positions
        /// then differ a little between the sides, but not the number of moves.
        /// </summary>
        float time;

        public Town()
        {
            var random = new Random(1);
            for (var i = 0; i < Colliders; i++)
            {
                // The upper bounds are exclusive: whole numbers from -100 to 99 across and 0 to 19
                // up. Shapes may overlap.
                var place = new Vector3(random.Next(-100, 100), random.Next(20), random.Next(-100, 100));
                AddOurs(i, place);
                AddTheirs(i, place);
            }
            // Runs once all bodies are in and before any cast, so the baseline is measured on a
            // tidy tree.
            world.DynamicTree.Optimize();
            for (var i = 0; i < Rays; i++)
            {
                var origin = new Vector3(random.Next(-100, 100), random.Next(20), random.Next(-100, 100));
                // Nearly level: the rise is below 0.1 before normalising, while each horizontal
                // part lies between -0.5 and 0.5. So the rays run along the town and don't leave
                // it upwards at once.
                var aim = new Vector3(
                    random.NextSingle() - 0.5f,
                    0.1f * random.NextSingle(),
                    random.NextSingle() - 0.5f
                );
                rays.Add((origin, aim.Normalised()));
            }
        }

        public void Dispose()
        {
            world.Dispose();
            engine.Dispose();
        }

        public void Move()
        {
            time += 0.02f;
            for (var i = 0; i < moving.Count; i++)
            {
                // The shift is added to where the shape is now, so it sums up over the frames. A
                // step is at most 0.05, and as the sine changes sign the shape swings within about
                // 5 units (2 * 0.05 / 0.02) instead of drifting away.
                var place = moving[i].LocalPosition;
                moving[i]
                    .SetLocalPose(
                        place with
                        {
                            X = place.X + 0.05f * MathF.Sin(time + i),
                        },
                        Rotation.About(Vector3.UnitY, time * 50)
                    );
            }
        }

        public void MoveBodies()
        {
            time += 0.02f;
            for (var i = 0; i < Moving; i++)
            {
                var place = bodies[i].Position;
                bodies[i].Position = new JVector(place.X + 0.05f * MathF.Sin(time + i), place.Y, place.Z);
                bodies[i].Orientation = JQuaternion.CreateRotationY(time);
            }
        }

        public void CastRays()
        {
            foreach (var (origin, direction) in rays)
            {
                // One list serves all rays and keeps its capacity when cleared, which matters to
                // the measure of allocated bytes.
                hits.Clear();
                Physics.RayCastAll(origin, direction, hits, 200);
            }
        }

        public void CastRaysAtBodies()
        {
            foreach (var (origin, direction) in rays)
                world.DynamicTree.RayCast(origin, direction, 200, null, null, out _, out _, out _);
        }

        void AddOurs(int i, Vector3 place)
        {
            var item = new SceneObject();
            item.Transform.Position = place;
            // Has to match the switch in AddTheirs in order and in size: index 4, for example, is
            // a sphere of radius 0.6 on both sides.
            switch (i % 3)
            {
                case 0:
                    item.Add<BoxCollider>().Size = new Vector3(1, 2, 1);
                    break;
                case 1:
                    item.Add<SphereCollider>().Radius = 0.6f;
                    break;
                default:
                    var capsule = item.Add<CapsuleCollider>();
                    (capsule.Radius, capsule.Height) = (0.3f, 1.6f);
                    break;
            }
            if (i < Moving)
                moving.Add(item.Transform);
        }

        void AddTheirs(int i, Vector3 place)
        {
            var body = world.CreateRigidBody();
            // The library's capsule length leaves out the round ends: 1 + 2 * 0.3 is the 1.6 that
            // AddOurs sets as Height.
            body.AddShape(
                (i % 3) switch
                {
                    0 => new BoxShape(1, 2, 1),
                    1 => new SphereShape(0.6f),
                    _ => (RigidBodyShape)new CapsuleShape(0.3f, 1),
                }
            );
            body.Position = place;
            // Kinematic bodies are placed by hand in MoveBodies; the others stay where they are.
            body.MotionType = i < Moving ? MotionType.Kinematic : MotionType.Static;
            bodies.Add(body);
        }
    }
}
