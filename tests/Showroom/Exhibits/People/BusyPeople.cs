/*
 * Chooses four strips for MovementStrips, whose Build calls Choose once and turns each Show into a
 * row, from the top down.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Sweeping, carrying, sitting, leaning.</summary>
public sealed class BusyPeople : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        // One crate template serves the farmer's strip: the callback captures it and Show runs
        // that callback at once.
        var crate = Content.Build.Object(
            "Crate",
            Content.Build.Box(0.4f, 0.26f, 0.3f, Palette.Wood.Light, bevel: 0.01f)
        );
        Show(Townspeople.Baker, Working.Sweep(), Working.GiveBroom);
        Show(Townspeople.Farmer, Gaits.Stroll.Walk().Do(Working.HoldCrate), person => Working.GiveCrate(person, crate));
        Show(Townspeople.Pensioner, Resting.Sit());
        Show(Townspeople.Student, Resting.Lean());
    }
}
