using Vaskel.Content.Characters;

namespace Vaskel.Content.Tests.Characters;

public class PersonTests
{
    [Fact]
    public void Whatever_people_wear_they_stay_within_their_triangles()
    {
        using var engine = new Engine();
        foreach (var hat in Enum.GetValues<Headwear>())
        {
            foreach (var top in Enum.GetValues<Garment>())
            {
                var person = new Person { Hat = hat, Top = top };
                Assert.InRange(TrianglesOf(person), 1000, 1500);
                var laden = person with { Beard = true, Hair = Haircut.Long, Vest = true, Backpack = true };
                Assert.InRange(TrianglesOf(laden), 1000, 1500);
                Assert.InRange(TrianglesOf(laden with { Near = true }), 3000, 5000);
            }
        }

        static int TrianglesOf(Person person) =>
            person.ToTemplate("Person").Get<SkinnedRenderer>()!.Mesh!.Indices.Length / 3;
    }

    [Theory]
    [InlineData(1.6f, 0.85f)]
    [InlineData(2, 1.3f)]
    public void People_are_as_tall_as_they_should_be_and_have_the_bones_that_the_game_knows(float height, float girth)
    {
        using var engine = new Engine();
        var person = new Person { Height = height, Girth = girth }.ToTemplate("Person");
        var bones = person.Get<SkinnedRenderer>()!.Bones;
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
        Assert.Equal(upwards, upwards.OrderBy(bone => PlaceOf(bone).Y));
        Assert.Equal(outwards, outwards.OrderBy(bone => PlaceOf(bone).X));
        foreach (var bone in (string[])["Camera_Prop", "R_Hand_Prop", "L_Hand_Prop", "R_Toe", "R_Toe_End"])
            Assert.NotEqual(Vector3.Zero, PlaceOf(bone));
        Assert.Equal(60, bones.Length);
    }
}
