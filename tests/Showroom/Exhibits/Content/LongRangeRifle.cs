/*
 * Puts Rifles.Anvil() on the stand that RifleExhibit builds and lights.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class LongRangeRifle : RifleExhibit
{
    protected override SceneObject Make() => Rifles.Anvil();
}
