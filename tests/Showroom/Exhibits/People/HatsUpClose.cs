/*
 * Shows eight heads in four rows, one row for each angle in turns. Build makes one template per
 * person and copies it once per turn, with the animator stopped at the start of the clip so that
 * the heads hold still. FindFault then looks for enough yellow in the picture.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Everything that is worn on heads, from the front, half from the side, from the side and from behind.</summary>
public sealed class HatsUpClose : Exhibit
{
    static readonly int[] turns = [0, 38, 90, 180];

    public override Vector3 Centre => new(0, 2.285f, 0);
    public override float Distance => 12;
    public override (float Up, float Round) Angle => (3, 180);
    public override float FieldOfView => 8;

    public override void Build()
    {
        var controller = new AnimatorController("Standing");
        controller.Layer("Body").State("At ease", Standing.AtEase().ToClip());
        Person[] cast =
        [
            Agency.Spotter,
            Harbourfolk.Pilot,
            Townspeople.Pensioner,
            Guards.Officer,
            Townspeople.Farmer,
            Townspeople.Grandmother,
            Highlanders.Engineer,
            Guards.Scout,
        ];
        for (var i = 0; i < cast.Length; i++)
        {
            // The same height for all keeps the heads of a row level, which the narrow view needs.
            // The with expression changes a copy, not the shared cast member.
            var person = (cast[i] with { Near = true, Height = 1.8f, Old = false }).ToTemplate($"Person {i}");
            person.Add<Animator>().Controller = controller;
            for (var turn = 0; turn < turns.Length; turn++)
            {
                // Columns run from x = 1.295 to -1.295 around the middle; each further turn stands
                // 0.42 higher and 0.5 further back.
                var place = new Vector3(((cast.Length - 1) / 2f - i) * 0.37f, turn * 0.42f, turn * -0.5f);
                var animator = person.Copy(place, Rotation.FromEulerAngles(0, turns[turn], 0)).Get<Animator>()!;
                animator.speed = 0;
                animator.Play(0, 0, 0);
            }
        }
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.7f && colour.G > 0.6f && colour.B < 0.4f) < 0.01f
            ? "The yellow hat and helmet are missing"
            : null;
}
