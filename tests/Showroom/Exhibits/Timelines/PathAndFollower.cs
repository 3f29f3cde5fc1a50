/*
 * Lays a closed curve through fixed posts, draws it as balls and sends a box along it. Build
 * gathers the still shapes in one mesh, then makes the box and hands its script the same curve.
 * FindFault asks the curve how far the box has strayed, so Build must have run first.
 */
using Ulvar;

namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// A smooth path through posts, with balls at equal distances along it; the large one follows the path, and the white one
/// is the point of it that is nearest to the lamp.
/// </summary>
public sealed class PathAndFollower : Exhibit
{
    static readonly Vector3[] posts =
    [
        new(-4, 0.2f, -2),
        new(-2, 1.2f, 1.5f),
        new(0.5f, 0.4f, 0.5f),
        new(1.5f, 1.6f, -2.5f),
        new(4, 0.3f, 0),
        new(1, 0.8f, 3),
        new(-3, 2, 3.5f),
    ];

    readonly Curve path = new(posts, loopFlag: true);
    SceneObject? follower;

    public override Vector3 Centre => new(0, 0.6f, 0.5f);

    public override float Distance => 10.5f;

    public override (float Up, float Round) Angle => (38, 200);

    public override int Frames => 100;

    public override void Build()
    {
        var plain = new Material(Shader.Find("Ulvar/Scenery"));
        var shapes = new Shapes().Box(new(0, -0.1f, 0.5f), new(11, 0.2f, 9), new Colour(0.62f, 0.58f, 0.48f));
        foreach (var post in posts)
            shapes.Cone(post with { Y = 0 }, post.Y, 0.08f, 0.08f, 6, new Colour(0.4f, 0.3f, 0.22f));
        const int balls = 90;
        // The cast prevents whole-number division, which would put every ball at 0. The last share
        // is 89/90, as 1 would fall on the first ball again.
        for (var i = 0; i < balls; i++)
            shapes.Ball(path.Position(i / (float)balls, out _), 0.07f, 8, new Colour(0.25f, 0.45f, 0.65f));

        var lamp = new Vector3(0, 0.6f, -3.4f);
        // The time counts within the segment found, so Position needs both to reach the point.
        var time = path.FindNearest(lamp, out var segment, out _);
        shapes.Ball(lamp, 0.2f, 10, new Colour(0.95f, 0.8f, 0.3f));
        shapes.Ball(path.Position(time, segment), 0.15f, 10, Colour.White);
        shapes.Show("Path", plain);

        var body = new Shapes().Box(Vector3.Zero, new(0.35f, 0.35f, 0.8f), new Colour(0.8f, 0.3f, 0.2f));
        follower = body.Show("Follower", plain).SceneObject;
        follower.Add<Follower>().Path = path;
    }

    public override string? FindFault(Picture picture)
    {
        // The distance comes back squared, hence the root in the message: 0.001 allows about 0.03
        // metres.
        path.FindNearest(follower!.Transform.Position, out _, out var distance);
        return distance > 0.001f ? $"The follower is {MathF.Sqrt(distance)} metres off its path" : null;
    }

    sealed class Follower : ScriptComponent
    {
        const float Speed = 2.5f; // metres a second

        public Curve? Path;

        float way;

        protected override void OnFrame()
        {
            // The remainder starts the loop anew without losing the surplus: on 30 metres, 29.9
            // plus a step of 0.25 gives 0.15.
            way = (way + Speed * Time.Delta) % Path!.Length();
            Transform.Position = Path.Position(out var direction, way / Path.Length(), out _);
            Transform.Forward = direction;
        }
    }
}
