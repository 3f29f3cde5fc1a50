/*
 * Shows four people close by, each frozen a little way into a movement of his own. Build keeps
 * their animators in the order of Cast, and FindFault measures the first of them, whose arms
 * should be folded. A change to the first entry of Cast therefore changes what is checked.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>People as near as in a briefing: with folded arms, talking, at ease, and with a rifle.</summary>
public sealed class PeopleUpClose : Exhibit
{
    const float Apart = 0.85f;

    readonly List<Animator> people = [];

    public override Vector3 Centre => new(0, 1.22f, 0);
    public override float Distance => 4.7f;
    public override (float Up, float Round) Angle => (2, 180);
    public override float FieldOfView => 23;

    /// <summary>
    /// Each read makes the array and its movements anew; Build reads it again only for the length.
    /// </summary>
    static (Person, Movement)[] Cast =>
        [
            (Guards.Collector, Talking.Listen()),
            (Agency.Handler, Talking.Explain()),
            (Townspeople.Student, Standing.AtEase()),
            (Guards.Officer, Armed.Watch()),
        ];

    public override void Build()
    {
        foreach (var (i, (person, movement)) in Cast.Index())
        {
            var controller = new AnimatorController(movement.Name);
            controller.Layer("Body").State(movement.Name, movement.ToClip());
            var template = (person with { Near = true }).ToTemplate($"{movement.Name} {i}");
            template.Add<Animator>().Controller = controller;
            // The rifle is chosen by the movement's name, and goes onto the template before the
            // copy is made.
            if (movement.Name == "Watch")
                Armed.Equip(template, ServiceRifle.Make(Palette.Wood.Dark));
            var place = new Vector3(((Cast.Length - 1) / 2f - i) * Apart, 0, 0);
            // The four are turned by -18, -6, 6 and 18 degrees.
            var animator = template.Copy(place, Rotation.FromEulerAngles(0, 12 * (i - 1.5f), 0)).Get<Animator>()!;
            animator.speed = 0;
            animator.Play(0, 0, 0.1f);
            people.Add(animator);
        }
    }

    /// <summary>
    /// Both hands must be near the opposite arm, so the larger of the two gaps decides.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        MathF.Max(BetweenHandAndArm("L", "R"), BetweenHandAndArm("R", "L")) is > 0.17f and var gap
            ? $"A hand of the folded arms is {gap:0.00} metres from the other arm"
            : null;

    /// <summary>How far the knuckles of one hand are from the middle of the other upper arm.</summary>
    float BetweenHandAndArm(string hand, string arm)
    {
        var (knuckles, shoulder, elbow) = (
            Place($"{hand}_Middle_2"),
            Place($"{arm}_Arm_Upper"),
            Place($"{arm}_Arm_Lower")
        );
        var way = elbow - shoulder;
        // The share of the way from shoulder to elbow that lies nearest the knuckles. Clamping
        // keeps it on the arm: 1.3 becomes 1, and the distance is then taken to the elbow.
        var share = Math.Clamp(Vector3.Dot(knuckles - shoulder, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(knuckles, shoulder + way * share);

        Vector3 Place(string bone) => Skeleton.In(people[0].SceneObject, bone).Position;
    }
}
