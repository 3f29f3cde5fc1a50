/*
 * Fills the ArmsStrips sheet with the Anvil from Rifles.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithTheHeavyRifle : ArmsStrips
{
    protected override WeaponModel Weapon => Rifles.Anvil();
}
