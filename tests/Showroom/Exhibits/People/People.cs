/*
 * Shows fourteen townspeople and guards in two rows of seven, without an animator, in the pose
 * their templates have. Build also prints the size of each mesh, and FindFault checks that red
 * clothes fill at least 0.2 percent of the picture.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Those who live in the towns, and those who guard them.</summary>
public sealed class People : Exhibit
{
    static readonly Person[] cast =
    [
        Townspeople.Farmer,
        Townspeople.Baker,
        Townspeople.Trader,
        Townspeople.Grandmother,
        Townspeople.Clerk,
        Townspeople.Student,
        Townspeople.Smith,
        Townspeople.Fisher,
        Townspeople.Teacher,
        Townspeople.Pensioner,
        Guards.Sentry,
        Guards.Officer,
        Guards.Mercenary,
        Guards.Scout,
    ];

    public override Vector3 Centre => new(0, 0.95f, 0);
    public override float Distance => 7.6f;
    public override (float Up, float Round) Angle => (4, 165);
    public override float FieldOfView => 35;

    public override void Build()
    {
        Content.Build.Object("Ground", Content.Build.Box(30, 0.1f, 8, Earth.Road).At(y: -0.1f)).Copy();
        for (var i = 0; i < cast.Length; i++)
        {
            var person = cast[i].ToTemplate($"Person {i}");
            // Prints triangles, at three indices each, and then vertices. Both need a renderer
            // with a mesh on the template itself.
            Console.WriteLine(
                $"{person.Get<SkinnedRenderer>()!.Mesh!.Indices.Length / 3} {person.Get<SkinnedRenderer>()!.Mesh!.Vertices.Length}"
            );
            // Person 8 gets column 1 and row 1: x = 2.45, z = -1.5, behind the first row.
            person.Copy(new Vector3(3.5f - i % 7 * 1.05f, 0, i / 7 * -1.5f), Quaternion.Identity);
        }
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.4f && colour.G < colour.R / 2 && colour.B < colour.R / 2) < 0.002f
            ? "The red clothes are missing"
            : null;
}
