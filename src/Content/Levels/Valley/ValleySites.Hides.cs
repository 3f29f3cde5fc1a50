using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

static partial class ValleySites
{
    /// <summary>The duellists' cover.</summary>
    public static SceneObject RoundTheLake()
    {
        var (boat, crate, net) = (Waterside.RowingBoat(Cloth.Blue), Goods.Crate(Wood.Grey), Fishery.Net(Cloth.Navy));
        var (pine, rock, outcrop) = (Trees.Pine(5), Rocks.Boulder(2), Rocks.Outcrop(1));
        var bush = Trees.Bush(Foliage.Oak, 3);
        // Everything high stands behind the duellists, out of their sight, and to their right: the film of the deciding shot
        // goes round their left.
        // From the river's mouth, the town's shore is seen along the other shore's line of fire.
        var wing = Cover.Breastwork(1.4f).Turned(-80).At(-1.25f, 0, 0.45f);
        Part[] onQuay =
        [
            wing,
            crate.At(-2, 0, 0).Turned(12),
            crate.At(1.7f, 0, -1.2f).Turned(40),
            net.At(-0.4f, 0, -1.9f),
        ];
        Part[] onMeadow =
        [
            boat.At(2.7f, 0.5f, 0.4f).Turned(80, 0, 160),
            bush.At(3.1f, 0, -1.9f),
            bush.At(0.9f, 0, -3).Scaled(1.4f),
        ];
        Part[] onSlope =
        [
            rock.At(-2.4f, -0.4f, 0.6f).Scaled(0.7f),
            outcrop.At(2.9f, -0.5f, -1).Turned(70).Scaled(0.55f),
            bush.At(1.4f, 0, -3).Scaled(1.2f),
            pine.At(3.4f, -0.4f, -3.6f),
        ];
        return Sections.Named(
            Hides,
            [
                .. Duel.Hides(
                    Lakeside.TownShore,
                    Lakeside.MountainShore,
                    [onQuay, onQuay, [wing, .. onMeadow], onMeadow]
                ),
                .. Duel.Hides(Lakeside.MountainShore, Lakeside.TownShore, [onMeadow, onSlope, onSlope, onSlope]),
            ]
        );
    }
}
