/*
 * Lists the people of the level and tells each where to be, what to do and how their steps sound.
 * At and Along change nobody themselves: each returns an action that fills in a Bystander when it
 * is run on one. The names of spots and paths are those marked in RangeMarket.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content;

/// <summary>Who lives at the firing range. Each person goes to the marks that the level has for them.</summary>
static class RangePeople
{
    /// <summary>
    /// Inside this class the name hides the Stone that RangeGround takes its colours from.
    /// </summary>
    const string Stone = "Foley/Step_Stone";
    const string Gravel = "Foley/Step_Gravel";

    public static Part Make()
    {
        var extras = new Extras();
        // A spot here has one person, but a path may have two: the student and the grandmother
        // share the market round, the mercenary and the scout the lake lane.
        return Build.Group(
            extras.Make("Fruit seller", Townspeople.Trader, At("fruit seller", Activity.Explain, Activity.LookRound)),
            extras.Make("Customer", Townspeople.Teacher, At("customer", Activity.Listen, Activity.Explain)),
            extras.Make("Cloth seller", Townspeople.Clerk, At("cloth seller", Activity.Explain, Activity.Listen)),
            extras.Make("Baker", Townspeople.Baker, At("baker", Activity.Listen, Activity.Explain, Activity.LookRound)),
            extras.Make("Pensioner", Townspeople.Pensioner, At("bench", Activity.Sit)),
            extras.Sweeper("Innkeeper", Townspeople.Smith, At("inn door")),
            extras.Make("Fisher", Townspeople.Fisher, At("fountain", Activity.LookRound, Activity.Listen)),
            extras.Porter(
                "Carter",
                Townspeople.Farmer,
                Build.Object("Crate", Build.Box(0.4f, 0.26f, 0.3f, Wood.Light, bevel: 0.01f)),
                Along("across the market", Stone)
            ),
            extras.Make("Student", Townspeople.Student, Along("market round", Stone, Activity.LookRound)),
            extras.Make("Grandmother", Townspeople.Grandmother, Along("market round", Stone, Activity.LookRound)),
            extras.Guard("Sentry", Guards.Sentry, ServiceRifle.Make(Steel.Black), Along("bridge guard", Gravel)),
            extras.Guard("Officer", Guards.Officer, ServiceRifle.Make(Wood.Dark), Along("up to the church", Gravel)),
            extras.Guard("Mercenary", Guards.Mercenary, ServiceRifle.Make(Steel.Black), Along("lake lane", Gravel)),
            extras.Guard("Scout", Guards.Scout, ServiceRifle.Make(Wood.Dark), Along("lake lane", Gravel))
        );
    }

    /// <summary>All spots are on paved ground.</summary>
    static Action<Bystander> At(string spot, params Activity[] activities) =>
        person =>
        {
            (person.spot, person.activities) = (spot, [.. activities]);
            // Needs Footsteps on the person already; without them this throws.
            person.Get<Footsteps>()!.sound = Stone;
        };

    /// <summary>
    /// The ground is a parameter here, unlike in At, because the paths lead over both stone and
    /// gravel. Without activities, as for the guards and the carter, the list is empty.
    /// </summary>
    static Action<Bystander> Along(string path, string ground, params Activity[] activities) =>
        person =>
        {
            (person.path, person.activities) = (path, [.. activities]);
            person.Get<Footsteps>()!.sound = ground;
        };
}
