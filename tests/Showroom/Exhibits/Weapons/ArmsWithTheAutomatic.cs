/*
 * Fills the ArmsStrips sheet with the Rattler from CloseWeapons.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithTheAutomatic : ArmsStrips
{
    protected override WeaponModel Weapon => CloseWeapons.Rattler();
}
