using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A soldier in a fight: he comes round a corner, reloads standing and on his knee, and rises to fire.</summary>
public sealed class SoldiersInCover : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        Show(Guards.Private, Entrances.StepOut(90), Equip);
        Show(Guards.Corporal, Armed.Reload(), Equip);
        Show(Guards.Sentry, Armed.Reload(kneeling: true), Equip);
        Show(Guards.Marksman, Entrances.Rise(), Equip);

        static void Equip(SceneObject person) => Armed.Equip(person, ServiceRifle.Make(Palette.Wood.Dark));
    }
}
