/*
 * Stands eight speakers side by side, each playing his own stance through a controller of his own.
 * Build keeps the animators in people, and FindFault goes through them to find the first whose
 * right arm hangs down. Unlike a strip of poses, these animators are left running.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Those who speak to the player between missions, side by side, each in his stance.</summary>
public sealed class SpeakingPeople : Exhibit
{
    const float Apart = 0.95f;

    readonly List<Animator> people = [];

    public override Vector3 Centre => new(0, 1.05f, 0);
    public override float Distance => 12;
    public override (float Up, float Round) Angle => (2, 180);
    public override float FieldOfView => 21;

    static (Person, Movement)[] Cast =>
        [
            (Agency.Handler, Speaking.Ponder()),
            (Agency.Spotter, Speaking.In(Stance.HoldsStraps)),
            (Guards.Sergeant, Speaking.In(Stance.FistsOnHips)),
            (Bosses.Voss, Speaking.In(Stance.JoinsFingertips)),
            (Townspeople.Clerk, Speaking.In(Stance.ClaspsHands)),
            (Harbourfolk.Pilot, Speaking.In(Stance.HandsBehindBack)),
            (Bosses.Skarn, Speaking.In(Stance.FoldsArms)),
            (Bosses.Holm, Speaking.In(Stance.HandsBehindBack)),
        ];

    public override void Build()
    {
        foreach (var (i, (person, movement)) in Cast.Index())
        {
            var controller = new AnimatorController(movement.Name);
            controller.Layer("Body").State(movement.Name, movement.ToClip());
            // The index keeps names apart where two people share a stance, as with
            // HandsBehindBack, and FindFault reports that name.
            var template = (person with { Near = true }).ToTemplate($"{movement.Name} {i}");
            template.Add<Animator>().Controller = controller;
            // Eight people stand from x = 3.325 to -3.325, centred on the camera's target.
            var place = new Vector3(((Cast.Length - 1) / 2f - i) * Apart, 0, 0);
            people.Add(template.Copy(place, Rotation.FromEulerAngles(0, -20, 0)).Get<Animator>()!);
        }
    }

    /// <summary>
    /// A right wrist lower than the R_Leg bone counts as hanging. Find gives null when nobody's is,
    /// and so there is no fault.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        people.Find(static person => HeightOf(person, "R_Wrist") < HeightOf(person, "R_Leg")) is { } idle
            ? $"{idle.Name} lets his arms hang"
            : null;

    static float HeightOf(Animator person, string bone) => Skeleton.In(person.SceneObject, bone).Position.Y;
}
