/*
 * Puts Rifles.Sparrow() on the stand that RifleExhibit builds and lights.
 */
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

public sealed class MarksmanRifle : RifleExhibit
{
    protected override SceneObject Make() => Rifles.Sparrow();
}
