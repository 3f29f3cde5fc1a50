/*
 * Turns a Person into a figure that acts in a scene. Each public method picks an animator
 * controller and passes it to Live, which adds the components and lets the caller's callback set
 * up the Bystander; broom, crate or rifle follow after that. The six controllers are built once
 * for each Extras and shared by the people it makes, so keeping one instance saves building them
 * again.
 */
namespace Vaskel.Content.Characters;

/// <summary>People who fill a level with life: they move, work, take fright and can be hit.</summary>
public sealed class Extras
{
    readonly AnimatorController man = Civilian("Man", Gaits.Stroll);
    readonly AnimatorController woman = Civilian("Woman", Gaits.Light);
    readonly AnimatorController old = Civilian("Old", Gaits.Aged);
    /// <summary>
    /// HoldCrate is passed twice, in the standing movement and again beside the gait, so a new way
    /// of holding the crate has to go in both places. No activities are added, unlike in Civilian.
    /// </summary>
    readonly AnimatorController porter = new Repertoire(
        "Porter",
        new Movement("Hold", 9, loops: true).Do(Standing.Breathe).Do(Working.HoldCrate).Stand(),
        Gaits.Stroll,
        Working.HoldCrate
    ).ToController();
    readonly AnimatorController sweeper = new Repertoire(
        "Sweeper",
        Working.Sweep(),
        Gaits.Stroll,
        Working.CarryBroom
    ).ToController();
    readonly AnimatorController guard = new Repertoire("Guard", Armed.Watch(), Gaits.Stroll, Armed.CarryLow)
        .With(Activity.Aim, Armed.Aim(), fade: 0.35f)
        .ToController();

    /// <summary>Somebody without arms who does the things in turn, along a path or at a spot.</summary>
    public SceneObject Make(string name, Person person, Action<Bystander> life)
    {
        // Age is tested first: Townspeople.Grandmother is both Old and Woman and gets the old
        // controller.
        var kind =
            person.Old ? old
            : person.Woman ? woman
            : man;
        return Live(person.ToTemplate(name), kind, life);
    }

    /// <summary>Somebody with a broom.</summary>
    public SceneObject Sweeper(string name, Person person, Action<Bystander> life)
    {
        var cleaner = Live(person.ToTemplate(name), sweeper, life);
        Working.GiveBroom(cleaner);
        return cleaner;
    }

    public SceneObject Porter(string name, Person person, SceneObject crate, Action<Bystander> life)
    {
        var carrier = Live(person.ToTemplate(name), porter, life);
        Working.GiveCrate(carrier, crate);
        return carrier;
    }

    public SceneObject Guard(string name, Person person, SceneObject rifle, Action<Bystander> life)
    {
        var armed = Live(person.ToTemplate(name), guard, life);
        Armed.Equip(armed, rifle);
        // Set after Live has run the callback, so it overrides whatever life chose for brave.
        armed.Get<Bystander>()!.brave = true;
        return armed;
    }

    /// <summary>
    /// Static because the field initialisers above call it, and those cannot use the instance.
    /// </summary>
    static AnimatorController Civilian(string name, Gait gait) =>
        new Repertoire(name, Standing.AtEase(), gait)
            .With(Activity.LookRound, Standing.LookRound())
            .With(Activity.Explain, Talking.Explain())
            .With(Activity.Listen, Talking.Listen())
            .With(Activity.Sweep, Working.Sweep())
            .With(Activity.Sit, Resting.Sit(), fade: 0.8f)
            .With(Activity.Lean, Resting.Lean(), fade: 0.8f)
            .With(Activity.TakeHit, Frightened.TakeHit(), fade: 0.08f)
            .ToController();

    /// <summary>
    /// The callback runs last here but before any gear is handed over, so life cannot count on a
    /// crate or rifle being there.
    /// </summary>
    static SceneObject Live(SceneObject person, AnimatorController controller, Action<Bystander> life)
    {
        person.Add<Animator>().Controller = controller;
        person.Add<Footsteps>();
        life(person.Add<Bystander>());
        return person;
    }
}
