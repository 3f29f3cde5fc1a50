/*
 * Checks how people are built: their number of triangles, the removal of what can't be seen, the
 * fit of hats, and their size and skeleton. Most of it reads the mesh and bones of a finished
 * template. The tests of hidden parts and of hats work a stage earlier, on a body that is still
 * being put together and on the bare corners of a hat. Nothing is animated.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Tests.Characters;

public class PersonTests
{
    [Fact]
    public void Everybody_stays_within_their_triangles()
    {
        using var engine = new Engine();
        foreach (var person in Townspeople.All.Concat(Guards.All))
        {
            Assert.InRange(TrianglesOf(person), 1000, 1800);
            Assert.InRange(TrianglesOf(person with { Near = true }), 3000, 5000);
        }

        static int TrianglesOf(Person person) =>
            person.ToTemplate("Person").Get<SkinnedRenderer>()!.Mesh!.Indices.Length / 3;
    }

    [Theory]
    [InlineData("Head", 12)]
    [InlineData("Neck", 24)] // it can come out when the head turns
    public void What_lies_within_something_that_moves_with_it_has_no_triangles(string bone, int triangles)
    {
        using var engine = new Engine();
        var person = new Person();
        var body = person.Bare(person.AddSkeleton(new SceneObject("Person")), fine: false);
        // Places are relative to the bone that carries them. Adding the way from the bone to the
        // head puts the small box inside the large one, whichever bone carries it.
        var place = Skeleton.Plan[Skeleton.NumberOf("Head")].Place - Skeleton.Plan[Skeleton.NumberOf(bone)].Place;

        body.Carry("Head", Build.Box(0.4f, 0.4f, 0.4f, Colour.White));
        body.Carry(bone, Build.Box(0.2f, 0.2f, 0.2f, Colour.White).At(place + new Vector3(0, 0.1f, 0)));
        body.RemoveHidden();

        // A box has 12 triangles and the body has one tag for each. So 12 means that only the
        // outer box is left, and 24 that both are.
        Assert.Equal(triangles, body.Tags.Count);
    }

    [Fact]
    public void No_hat_cuts_through_a_brow()
    {
        var skull = new Skull(jaw: 1);
        // Finds hats by reflection, so a new one is tested at once. It needs a constructor that
        // takes just a colour, or creating it throws.
        var hats = typeof(Headwear)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Headwear)))
            .Select(type => (Headwear)Activator.CreateInstance(type, Colour.White)!);
        Assert.All(
            hats,
            hat =>
            {
                var corners = hat.Make(skull).Corners;
                // Hidden or not, all points of the brow must agree; both answers for one hat mean
                // that its edge runs across the brow. The brow is given in hundredths of the
                // corners' unit.
                Assert.Single(Head.Brow.Select(place => IsHidden(place * 0.01f, corners)).Distinct());
            }
        );

        // Whether a triangle lies between the place and somebody who looks into the face.
        static bool IsHidden(Vector3 place, IReadOnlyList<Corner> corners)
        {
            for (var i = 0; i < corners.Count; i += 3)
            {
                var (a, b, c) = (
                    corners[i].Position - place,
                    corners[i + 1].Position - place,
                    corners[i + 2].Position - place
                );
                // Seen along Z, each value is twice the signed area of the triangle between the
                // place, now the origin, and two corners. If all three have the sign of their sum,
                // the place lies within, whichever way the triangle is wound. Weighted by them,
                // the corners' Z gives the depth there: 1, 1 and 2 with each Z at 2 give 8 / 4 =
                // 2, in front. A triangle seen edge-on has a sum of 0 and fails before the
                // division.
                var (ofA, ofB, ofC) = (Turn(b, c), Turn(c, a), Turn(a, b));
                var all = ofA + ofB + ofC;
                if (ofA * all > 0 && ofB * all > 0 && ofC * all > 0 && (ofA * a.Z + ofB * b.Z + ofC * c.Z) / all > 0)
                    return true;
            }
            return false;
        }

        static float Turn(Vector3 from, Vector3 to) => from.X * to.Y - from.Y * to.X;
    }

    [Theory]
    [InlineData(1.6f, 0.85f)]
    [InlineData(2, 1.3f)]
    public void People_are_as_tall_as_they_should_be_and_have_the_bones_that_the_game_knows(float height, float girth)
    {
        using var engine = new Engine();
        var person = new Person { Height = height, Girth = girth }.ToTemplate("Person");
        var bones = person.Get<SkinnedRenderer>()!.Bones;
        // A bone that is missing makes this throw, so the test fails for it too.
        Vector3 PlaceOf(string bone) => Array.Find(bones, found => found!.Name == bone)!.Position;

        var box = person.Get<SkinnedRenderer>()!.Mesh!.Bounds;
        Assert.Equal(
            (0, height),
            (box.Min.Y, box.Max.Y),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.01f && MathF.Abs(a.Item2 - b.Item2) < 0.03f
        );
        string[] upwards =
        [
            "GameRoot",
            "L_Foot",
            "L_Leg_Lower",
            "L_Leg",
            "Root",
            "Spine",
            "Shoulders",
            "Neck",
            "Head",
            "Head_End",
        ];
        string[] outwards = ["Shoulders", "R_Arm", "R_Arm_Upper", "R_Arm_Lower", "R_Wrist", "R_Wrist_End"];
        // Sorting keeps bones of equal height as they are listed, so only a bone that is truly out
        // of order fails.
        Assert.Equal(upwards, upwards.OrderBy(bone => PlaceOf(bone).Y));
        Assert.Equal(outwards, outwards.OrderBy(bone => PlaceOf(bone).X));
        foreach (var bone in (string[])["Camera_Prop", "R_Hand_Prop", "L_Hand_Prop", "R_Toe", "R_Toe_End"])
            Assert.NotEqual(Vector3.Zero, PlaceOf(bone));
        Assert.Equal(60, bones.Length);
    }
}
