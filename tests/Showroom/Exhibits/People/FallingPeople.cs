/*
 * Builds eight runners and fells each at his own moment, so that the last frame shows one fall in
 * eight stages. Build gives each copy a Falls component and a delay, and its coroutine waits that
 * long before it kills and pushes the puppet. FindFault reads both ends of the list, so the order
 * matters: the one hit last stands first.
 */
using System.Collections;
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A runner who is hit, as a strip: each one was hit a little earlier than the one before.</summary>
public sealed class FallingPeople : Exhibit
{
    const int Count = 8;
    const float Between = 0.16f; // seconds

    readonly List<Falls> people = [];

    public override Vector3 Centre => new(-1, 0.6f, 0.7f);
    public override float Distance => 15;
    public override (float Up, float Round) Angle => (12, 180);
    public override float FieldOfView => 30;
    public override int Frames => 400;

    /// <summary>Runs on until a shot from the left hits the chest.</summary>
    sealed class Falls : ScriptComponent
    {
        [NotAuthored]
        public float after;

        protected override void OnStart() => StartCoroutine(Fall());

        IEnumerator Fall()
        {
            // The delay runs from OnStart, while the animator already plays the run.
            yield return Wait.Seconds(after);
            var puppet = SceneObject.GetBelow<Puppet>(includeInactive: true)!;
            puppet.Mode = PuppetMode.Active;
            puppet.Kill();
            var chest = puppet.SceneObject.GetAllBelow<RigidBody>().Find(body => body.Name == "Shoulders")!;
            chest.AddForce(new Vector3(-3.5f, 0, 0), ForceMode.VelocityChange);
        }
    }

    public override void Build()
    {
        Content
            .Build.Object("Ground", Content.Build.Box(40, 1, 40, Palette.Earth.Road).At(y: -1), Content.Build.Solid())
            .Copy();
        var controller = new AnimatorController("Runner");
        controller.Layer("Body").State("Run", Gaits.Run.Walk().Do(Gaits.Run.SwingArms).ToClip());
        var runner = Townspeople.Clerk.ToTemplate("Runner");
        runner.Add<Animator>().Controller = controller;
        for (var i = 0; i < Count; i++)
        {
            // All of them are hit in the same place.
            var after = Frames / 60f - 0.1f - i * Between;
            // Each starts as far back as he runs in his delay, and so reaches z = 0 when hit. With
            // 400 frames the first is hit at 6.57 s and the eighth 7 × 0.16 s earlier, at 5.45 s.
            var place = new Vector3((Count / 2 - i) * 1.75f, 0, -Gaits.Run.Speed * after);
            people.Add(runner.Copy(place, Quaternion.Identity).Add<Falls>());
            // Fall reads this when its coroutine starts, so it must be set before OnStart runs.
            people[^1].after = after;
        }
    }

    public override string? FindFault(Picture picture) =>
        HeightOf(people[0]) < 1.2f ? "The one who was hit last lies already"
        : HeightOf(people[^1]) > 0.5f ? "The one who was hit first doesn't lie yet"
        : null;

    static float HeightOf(Falls person) => Skeleton.In(person.SceneObject, "Head").Position.Y;
}
