/*
 * Chooses five strips, one for each gait, and turns the people straight to the visitor by setting
 * Facing to 0. Each walk is joined with the arm swing of the same gait.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Ways to walk, from the front.</summary>
public sealed class WalkingTowardsYou : MovementStrips
{
    protected override int Count => 5;
    protected override float Facing => 0;

    protected override void Choose()
    {
        foreach (
            var (person, gait) in (ReadOnlySpan<(Person, Gait)>)
                [
                    (Townspeople.Farmer, Gaits.Stroll),
                    (Townspeople.Teacher, Gaits.Light),
                    (Townspeople.Clerk, Gaits.Brisk),
                    (Townspeople.Pensioner, Gaits.Aged),
                    (Townspeople.Fisher, Gaits.Run),
                ]
        )
            Show(person, gait.Walk().Do(gait.SwingArms));
    }
}
