/*
 * Shows four arena pickups, a whole fuel drum and a burnt one in a row, and counts the parts that
 * can be seen.
 */
using Vaskel.Content;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The four prizes of an arena, and a fuel drum before and after.</summary>
public sealed class Shootables : Exhibit
{
    public override Vector3 Centre => new(0, 0.9f, 0);
    public override float Distance => 8;
    public override (float Up, float Round) Angle => (12, 180);

    public override void Build()
    {
        var (prize, drum) = (Pickups.Make(), FuelDrum.Make());
        // The index places the prizes at x = 3, 1.8, 0.6 and -0.6; the drums carry on at -1.8 and
        // -3.
        foreach (var (index, kind) in "bcik".Index())
            prize
                .Copy(new Vector3(3 - index * 1.2f, 0, 0), Quaternion.Identity)
                .Get<ArenaPickup>()!
                .SetPickupType(kind);
        drum.Copy(new Vector3(-1.8f, 0, 0), Quaternion.Identity);
        // The burnt drum is a part of the template, copied by itself and switched on.
        drum.Transform.FindBelow("Burnt")!.SceneObject.Copy(new Vector3(-3, 0, 0), Quaternion.Identity).Active = true;
    }

    /// <summary>
    /// Four signs, one "Whole" and one "Burnt(Clone)" make six.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        Find.AllActive<MeshRenderer>().Count(static part => part.Name is "Sign" or "Whole" or "Burnt(Clone)")
            is var shown
                and not 6
            ? $"{shown} signs and drums are shown"
            : null;
}
