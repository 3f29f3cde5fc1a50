/*
 * Hangs each of the player's weapons before a white wall, one row per weapon and one column per
 * look, and checks the picture by its share of dark pixels.
 */
using Vaskel.Content;
using Vaskel.Content.Weapons;

namespace Vaskel.Showroom.Exhibits;

/// <summary>The player's weapons, one above the other: on the left as they are sold, on the right at their best.</summary>
public sealed class WeaponRack : Exhibit
{
    const float RowHeight = 0.29f;

    public override Vector3 Centre => new(0, 2, 0);
    public override float Distance => 14;
    public override (float Up, float Round) Angle => (3, 0);
    public override float FieldOfView => 13.5f;

    public override void Build()
    {
        Content
            .Build.Object(
                "Wall",
                Daylight.Afternoon.Make(),
                Content.Build.Box(8, 5, 0.1f, Palette.Plaster.White).At(z: 0.5f)
            )
            .Copy();
        foreach (var (row, model) in WeaponsPack.PlayersWeapons().Index())
        {
            // Row 0 hangs at a height of 3.42 and each further row 0.29 lower; look 0 is at x =
            // -1.15 and look 1 at 0.33.
            for (var look = 0; look < WeaponModel.Looks; look++)
                Armourer
                    .Assemble(model, look)
                    .Transform.SetPose(
                        new Vector3(1.48f * look - 1.15f, 2 + (4.9f - row) * RowHeight, 0),
                        Rotation.About(Vector3.UnitY, -90)
                    );
        }
    }

    /// <summary>
    /// Too little dark means that weapons are missing or pale, too much that the wall itself is
    /// dark.
    /// </summary>
    public override string? FindFault(Picture picture) =>
        picture.Share(static colour => colour.G < 0.35f) is > 0.04f and < 0.3f
            ? null
            : "The weapons don't stand out against the wall";
}
