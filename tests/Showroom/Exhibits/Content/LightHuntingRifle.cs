/*
 * Puts Rifles.Warden() on the stand that RifleExhibit builds and lights.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class LightHuntingRifle : RifleExhibit
{
    protected override SceneObject Make() => Rifles.Warden();
}
