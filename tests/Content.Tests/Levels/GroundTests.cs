/*
 * Checks a surface built from scattered points, and a winding line with a width, against answers
 * that plain arithmetic gives. The first test gathers points from a course, a field and a scatter,
 * has Ground join them, and compares its heights with a known slope at random places. The second
 * walks along a course with After and asks From how far off each place lies.
 */
namespace Vaskel.Content.Tests;

public class GroundTests
{
    [Fact]
    public void Ground_has_no_gaps_and_follows_its_heights()
    {
        // A plane, so flat triangles between points on it give its exact height however the points
        // are joined.
        static float Slope(Vector2 place) => place.X * 0.5f - place.Y * 0.25f;
        var lane = new Course(width: 4, new(0, 50), new(40, 55), new(100, 50));
        var field = new Field(new(50, 20), 40, 20, 0, default); // its border lies along the axes, point behind point
        List<Vector2> places =
        [
            new(0, 0),
            new(0, 100),
            new(100, 100),
            new(100, 0),
            .. lane.Beside(2, 5),
            .. field.Border(4),
        ];
        places.AddRange(Scatter.Over(new Rect(0, 0, 100, 100), 2, place => 2 + place.X * 0.1f));
        var ground = new Ground(places, Slope);

        var random = new Random(1);
        for (var i = 0; i < 5000; i++)
        {
            // Gives 3 to 97 on both axes, inside the four corners at 0 and 100.
            var place = new Vector2(random.NextSingle(), random.NextSingle()) * 94 + new Vector2(3);
            Assert.Equal(Slope(place), ground.At(place).Y, 0.01f);
        }
    }

    [Fact]
    public void A_course_knows_what_is_near_it()
    {
        var bend = new Course(width: 6, new(0, 0), new(60, 0), new(60, 80), new(0, 80));

        var (start, direction) = bend.After(0);
        var (distance, nearest) = bend.From(new(30, 1));

        Assert.True(start.IsNear(Vector2.Zero) && direction.X > 0.9f);
        Assert.InRange(Vector2.Distance(nearest, new(30, 1)) - distance, -0.01f, 0.01f);
        for (var at = 0f; at < bend.Length; at += 3.3f)
        {
            var (place, along) = bend.After(at);
            Assert.InRange(bend.From(place).Distance, 0, 0.05f);
            // The step aside goes to the outer side of both bends: along (1, 0) gives (0, -4). No
            // other leg comes nearer there, so the distance stays about 4. It counts from the
            // middle line, not from the edge of the width.
            Assert.InRange(bend.From(place + new Vector2(along.Y, -along.X) * 4).Distance, 3.5f, 4.01f);
        }
    }
}
