/*
 * Fills the ArmsStrips sheet with the Doorman from CloseWeapons.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithTheShotgun : ArmsStrips
{
    protected override WeaponModel Weapon => CloseWeapons.Doorman();
}
