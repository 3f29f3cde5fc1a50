/*
 * Fills the ArmsStrips sheet with the Sparrow from Rifles.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class ArmsWithTheSelfLoader : ArmsStrips
{
    protected override WeaponModel Weapon => Rifles.Sparrow();
}
