/*
 * Lays out each movement as a row of nine frozen poses, for subclasses that only name the people
 * and movements. Build calls Choose, which fills strips through Show, and then copies each
 * template along its shelf with the clip set a little further each time. Count also sets the
 * camera and the heights, so it must equal the number of Show calls. FindFault checks the feet of
 * every active animator against the place where it stands.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Movements as strips, one above the other: the same person again and again, each a little further on.</summary>
public abstract class MovementStrips : Exhibit
{
    const int Poses = 9;
    const float Apart = 1.05f;
    const float RowHeight = 2.15f;

    readonly List<(SceneObject Person, AnimationClip Clip)> strips = [];

    public override Vector3 Centre => new(0, Count * RowHeight / 2 - 0.1f, 0);
    public override float Distance => 4.8f + Count * 3.9f;
    public override (float Up, float Round) Angle => (1, 180);
    public override float FieldOfView => 27;

    protected abstract int Count { get; }

    /// <summary>Degrees from looking at the visitor to looking to the right of the picture.</summary>
    protected virtual float Facing => 35;

    /// <summary>Calls <see cref="Show"/> for each strip.</summary>
    protected abstract void Choose();

    /// <summary>
    /// Equipment goes onto the template before Build copies it, so all nine poses carry it.
    /// </summary>
    protected void Show(Person person, Movement movement, Action<SceneObject>? equip = null)
    {
        var template = person.ToTemplate(movement.Name);
        equip?.Invoke(template);
        strips.Add((template, movement.ToClip()));
    }

    public sealed override void Build()
    {
        Choose();
        var shelf = Content.Build.Object(
            "Shelf",
            Content.Build.Box(Poses * Apart + 0.6f, 0.06f, 1.2f, Palette.Earth.Road)
        );
        for (var row = 0; row < strips.Count; row++)
        {
            // On steps, so that no strip stands in the shadow of another.
            var height = (Count - 1 - row) * RowHeight;
            // With four strips the first row stands at height 6.45 and 5.16 back, the last at 0
            // and 0.
            var back = -height * 0.8f;
            shelf.Copy(new Vector3(0, height - 0.06f, back), Quaternion.Identity);
            var (person, clip) = strips[row];
            var controller = new AnimatorController(clip.Name);
            controller.Layer("Body").State(clip.Name, clip);
            person.Add<Animator>().Controller = controller;
            for (var i = 0; i < Poses; i++)
            {
                var place = new Vector3(((Poses - 1) / 2f - i) * Apart, height, back);
                var animator = person.Copy(place, Rotation.FromEulerAngles(0, -Facing, 0)).Get<Animator>()!;
                animator.speed = 0;
                // A loop ends where it begins, so its last pose is at 8/9. Other clips run to 8 /
                // 8.01, just short of the end.
                animator.Play(0, 0, i / (clip.Loops ? Poses : Poses - 0.99f));
            }
        }
    }

    public override string? FindFault(Picture picture)
    {
        foreach (var animator in Find.AllActive<Animator>())
        {
            // The lower foot counts, so a raised leg in a stride is no fault. Heights are taken
            // from the animator's own position, since the rows stand at different heights.
            var sole = MathF.Min(HeightOf(animator, "L_Toe"), HeightOf(animator, "R_Toe"));
            if (sole is < 0.015f or > 0.3f)
                return $"The feet of {animator.Name} are {sole} metres above the ground";
        }
        return null;
    }

    static float HeightOf(Animator animator, string bone) =>
        Skeleton.In(animator.SceneObject, bone).Position.Y - animator.Transform.Position.Y;
}
