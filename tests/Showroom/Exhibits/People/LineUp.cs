/*
 * Lines up all guards and then all townspeople in rows of seven, standing at ease. Build shares
 * one controller among them, and FindFault checks that at least a thousandth of the picture is
 * red.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Those who live in the towns, and those who guard them.</summary>
public sealed class LineUp : Exhibit
{
    public override Vector3 Centre => new(0, 0.95f, 0.6f);
    public override float Distance => 8;
    public override (float Up, float Round) Angle => (11, 180);
    public override float FieldOfView => 35;

    public override void Build()
    {
        Content.Build.Object("Ground", Content.Build.Box(30, 0.1f, 8, Earth.Road).At(y: -0.1f)).Copy();
        var controller = new AnimatorController("Standing");
        controller.Layer("Body").State("At ease", Standing.AtEase().ToClip());
        Person[] cast = [.. Guards.All, .. Townspeople.All];
        for (var i = 0; i < cast.Length; i++)
        {
            var person = cast[i].ToTemplate($"Person {i}");
            person.Add<Animator>().Controller = controller;
            // Whole-number division picks the row: person 9 gets column 2 and row 1, so x = 1.05
            // and z = 1.6.
            var place = new Vector3(3.15f - i % 7 * 1.05f, 0, i / 7 * 1.6f);
            // Different starting points in the shared clip keep them from moving in step.
            person.Copy(place, Quaternion.Identity).Get<Animator>()!.Play(0, 0, i * 0.3f);
        }
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.4f && colour.G < colour.R / 2 && colour.B < colour.R / 2) < 0.001f
            ? "The red clothes are missing"
            : null;
}
