/*
 * Fills the ArmsStrips sheet with the Warden from Rifles.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithTheLightRifle : ArmsStrips
{
    protected override WeaponModel Weapon => Rifles.Warden();
}
