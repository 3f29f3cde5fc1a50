using Vaskel.Content;
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What guards do in the snow when they have stood about for a while, a rifle in their hands.</summary>
public sealed class FidgetingGuards : MovementStrips
{
    protected override int Count => 4;

    protected override void Choose()
    {
        foreach (var fidget in Fidgets.Of(Armed.CarryLow, true).Skip(1))
            Show(Highlanders.Ranger, fidget, person => Armed.Equip(person, ServiceRifle.Make(Palette.Wood.Dark)));
    }
}
