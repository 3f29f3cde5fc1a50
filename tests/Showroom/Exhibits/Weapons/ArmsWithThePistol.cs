/*
 * Fills the ArmsStrips sheet with the Magistrate from CloseWeapons.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithThePistol : ArmsStrips
{
    protected override WeaponModel Weapon => CloseWeapons.Magistrate();
}
