/*
 * Shows six armed people side by side, each pairing a character with a movement and getting a
 * rifle through the shared Equip function.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>Guards with their rifles.</summary>
public sealed class ArmedPeople : MovementStrips
{
    protected override int Count => 6;

    protected override void Choose()
    {
        Show(Guards.Sentry, Armed.Watch(), Equip);
        Show(Guards.Scout, Gaits.Stroll.Walk().Do(Armed.CarryLow), Equip);
        Show(Guards.Mercenary, Armed.Aim(), Equip);
        Show(Guards.Officer, Armed.Fire(), Equip);
        // The same ranger and walk appear twice, differing in the angle given to FireTowards, so
        // the two can be compared.
        Show(Highlanders.Ranger, Gaits.Assault.Walk().Do(Armed.FireTowards(0)), Equip);
        Show(Highlanders.Ranger, Gaits.Assault.Walk().Do(Armed.FireTowards(-80)), Equip);

        static void Equip(SceneObject person) => Armed.Equip(person, ServiceRifle.Make(Palette.Wood.Dark));
    }
}
