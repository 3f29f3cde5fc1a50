/*
 * Builds the inn's yard as one named section of scenery and gives missions the coordinates to put
 * people in it. Make joins the ground, the buildings, the loose props and what shows beyond the
 * walls under the name that a mission lists in its Shows. At turns a position in the yard into a
 * Place on the axes the scenery is built in, x to the right and z forward from the gate. Mission
 * positions therefore depend on the numbers here: whoever moves a prop must also look at the men
 * placed behind it.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The inn's yard, from its gate at the origin to the back door: stables left, a brewhouse right.</summary>
public static class InnYard
{
    public const string Section = "Yard";

    /// <summary>
    /// Distance from the gate to the inn's front. Cobbles, inn and yard walls are placed from it,
    /// but the wings and the props have fixed positions and don't follow a change.
    /// </summary>
    const float Length = 34;

    /// <summary>
    /// These paints serve more than their namesakes: inn also colours the laundry, the church and
    /// the villa, and brewhouse the other two town houses.
    /// </summary>
    static readonly Paint inn = new(Plaster.Cream, RoofTile.Red, Cloth.Blue);
    static readonly Paint stable = new(Stone.Light, RoofTile.Brown, Wood.Plain) { IsBare = true };
    static readonly Paint brewhouse = new(Plaster.Rose, RoofTile.Orange, Foliage.Pine);

    /// <summary>
    /// Height stays 0. Facing 0 looks from the gate towards the inn, so the default of 180 turns a
    /// figure to whoever comes in at the gate.
    /// </summary>
    public static Place At(float right, float forward, float facing = 180) => new(new(right, 0, forward), facing);

    public static SceneObject Make() => Sections.Named(Section, Floor(), Buildings(), Furnishings(), Beyond());

    /// <summary>
    /// The cobbles are 34 + 6 = 40 long about a middle of 17, so they run from -3 to 37 and pass
    /// under both end walls. The grass lies 0.05 lower so that the two flat surfaces don't
    /// coincide. The discs are scattered by i * 5 % 3, worked from left to right: i = 1 gives 2 and
    /// x = -5.2, i = 2 gives 1 and x = -5.9.
    /// </summary>
    static SceneObject Floor() =>
        Build.Object(
            "Cobbles",
            Build.Patch(28, Length + 6, Stone.Light.Lit(0.94f)).Of(Surfaces.Masonry).At(z: Length / 2),
            Build.Several(
                9,
                i =>
                    Build
                        .Cylinder(0.5f + i % 3 * 0.3f, 0.02f, Grass.Wheat.Lit(0.9f), sides: 7)
                        .At(-6.6f + i * 5 % 3 * 0.7f, 0, 8 + i * 1.7f)
            ),
            Build.Patch(400, 400, Grass.Plain).At(y: -0.05f),
            Build.Solid(),
            Build.Shadowless()
        );

    /// <summary>
    /// Each row of a front text is a storey, the top one first. The inn's middle lies 4.5 behind
    /// Length, half its depth of 9, which brings its front to 34. The two walls beside the gate are
    /// 11.5 wide about -7.8 and 7.8, so they end at -2.05 and 2.05 and leave a gateway 4.1 wide.
    /// </summary>
    static Part Buildings() =>
        Build.Group(
            Build
                .Object(
                    "Inn",
                    House.Walls(
                        22,
                        9,
                        inn,
                        front: "shutters closed shutters shutters closed shutters\nshutters shutters balcony balcony shutters closed\ngate window window door window shop",
                        sides: "-\n-\n-"
                    ),
                    House.HippedRoof(9, 22, storeys: 3, rise: 3, inn).Turned(90),
                    House.Chimney(3).At(-6, 10),
                    Build.Solid()
                )
                .At(0, -House.Floor + 0.1f, Length + 4.5f)
                .Turned(180),
            Wing("Stables", stable, 24, "gate window gate window gate window", storeys: 1)
                .At(-11, -0.3f, 17)
                .Turned(90),
            Wing("Brewhouse", brewhouse, 13, "closed shutters closed\nwindow gate window", storeys: 2)
                .At(10, -0.3f, 10.5f)
                .Turned(-90),
            Wing("Laundry", inn, 9, "window door window", storeys: 1).At(11.5f, -0.3f, 25.5f).Turned(-90),
            Build.Object(
                "Yard wall",
                Wall(0.5f, Length + 2).At(-13.5f, 0, Length / 2),
                Wall(0.5f, Length + 2).At(13.5f, 0, Length / 2),
                Wall(11.5f, 0.5f).At(-7.8f, 0, -1),
                Wall(11.5f, 0.5f).At(7.8f, 0, -1),
                Wall(28, 0.5f).At(z: Length + 0.6f),
                Build.Solid()
            )
        );

    static Shape Wall(float width, float depth) => Build.Box(width, 2.6f, depth, Stone.Plain).Of(Surfaces.Masonry);

    /// <summary>
    /// House.Walls isn't told the number of storeys, so the rows in front must agree with storeys,
    /// which only picks the roof and the side text. That text has one row or two; a taller wing
    /// needs a case of its own.
    /// </summary>
    static SceneObject Wing(string name, Paint paint, float width, string front, int storeys) =>
        Build.Object(
            name,
            House.Walls(width, 6, paint, front, sides: storeys == 1 ? "window" : "closed\n-"),
            House.Roof(6, width, storeys, rise: 2, paint).Turned(90),
            Build.Solid()
        );

    static Part Furnishings()
    {
        // These are built once and some are placed several times below, which relies on At giving
        // a placed part without moving the shared one.
        var (barrel, crate, bale) = (Goods.Barrel(Wood.Plain), Goods.Crate(Wood.Light), Goods.HayBale());
        var (planter, table, lamp) = (Terrace.Planter(Cloth.Red), Terrace.Table(Plaster.Ochre), Street.Lamp());
        return Build.Group(
            Well().At(-3.4f, 0, 22),
            Stalls.Cart().At(-4.4f, 0, 11.5f).Turned(20),
            Casks().At(4.6f, 0, 11).Turned(8),
            Casks().At(-6.4f, 0, 30.2f).Turned(-5),
            barrel.At(1.6f, 0, 12.4f),
            barrel.At(2.3f, 0, 12.7f),
            barrel.At(5.8f, 0, 5.6f),
            barrel.At(3.4f, 0, 31),
            crate.At(2.6f, 0, 21.2f).Turned(12),
            crate.At(3.5f, 0, 21.4f).Turned(-8),
            crate.At(-1.6f, 0, 30.4f).Turned(20),
            Goods.Sacks().At(-6.9f, 0, 6.4f).Turned(70),
            bale.At(-7, 0, 18).Turned(10),
            table.At(6.4f, 0, 29.5f),
            Stalls.Bench().At(6.4f, 0, 15).Turned(-90),
            planter.At(0.2f, 0, 33.2f),
            planter.At(-3.8f, 0, 33.2f).Turned(40),
            planter.At(7.7f, 0, 22.4f),
            lamp.At(-7.4f, 0, 24).Turned(90),
            lamp.At(6.4f, 0, 17.6f).Turned(-90),
            Tollhouse.Banner(5.2f).At(1.8f, 0, 33.4f).Turned(180),
            Build.Object(
                "Washing",
                Street.Laundry(new(-8, 3.6f, 15), new(7, 4.6f, 13), seed: 3),
                Street.Laundry(new(-8, 3.7f, 27), new(8.5f, 3.5f, 25), seed: 5),
                Build.Shadowless()
            )
        );
    }

    /// <summary>
    /// The lathe's points are radius and height: up the outside at 1, in over the rim at 0.9, down
    /// the inside at 0.75. The dark disc has radius 0.76, a little more than the inside, so no gap
    /// shows round it. The roller is 1.8 long and starts at 0.9, so it just spans the posts at 0.9
    /// and -0.9.
    /// </summary>
    static SceneObject Well() =>
        Build.Object(
            "Well",
            Build
                .Lathe(Stone.Light, 10, new(1, 0), new(1, 0.9f), new(0.75f, 0.9f), new(0.75f, 0.2f))
                .Of(Surfaces.Masonry),
            Build.Cylinder(0.76f, 0.4f, Glass.Dark, sides: 10),
            Build.Box(0.14f, 2.5f, 0.14f, Wood.Dark).At(-0.9f),
            Build.Box(0.14f, 2.5f, 0.14f, Wood.Dark).At(0.9f),
            Build.Cylinder(0.1f, 1.8f, Wood.Plain).Turned(roll: 90).At(0.9f, 2.1f),
            Roofs.Gabled(1.1f, 1.6f, 0.45f, RoofTile.Red).Turned(90).At(y: 2.7f),
            Build.Solid()
        );

    /// <summary>Large casks on their sides, stacked higher than a man.</summary>
    static SceneObject Casks()
    {
        // The cask is turned upright, 1.4 long and 0.62 in radius at its belly, with its ends set
        // in behind the rims. The hoops lie 0.25 from either end, where the staves are under 0.57
        // in radius, so at 0.585 they stand out.
        var cask = Build.Merge(
            Build.Lathe(
                Wood.Plain,
                10,
                new(0, 0.06f),
                new(0.5f, 0.06f),
                new(0.52f, 0),
                new(0.62f, 0.7f),
                new(0.52f, 1.4f),
                new(0, 1.36f)
            ),
            Build.Cylinder(0.585f, 0.08f, Steel.Gun, sides: 10).At(y: 0.25f),
            Build.Cylinder(0.585f, 0.08f, Steel.Gun, sides: 10).At(y: 1.07f)
        );
        // The lower two lie 1.26 apart, just over two radii, and the third rests in the hollow:
        // from (0.63, 0.62) to (0, 1.68) is about 1.23, nearly touching. The boxes for Solid
        // follow that outline, 2 * (0.63 + 0.62) = 2.5 wide and 1.68 + 0.62 = 2.3 high, so change
        // them together with the casks.
        return Build.Object(
            "Casks",
            cask.Turned(pitch: 90).At(-0.63f, 0.62f, -0.7f),
            cask.Turned(pitch: 90).At(0.63f, 0.62f, -0.7f),
            cask.Turned(pitch: 90).At(0, 1.68f, -0.7f),
            Build.Solid(Build.Box(2.5f, 1.2f, 1.4f, Wood.Plain), Build.Box(1.2f, 2.3f, 1.4f, Wood.Plain)),
            Build.MadeOf("Wood")
        );
    }

    /// <summary>The parts of the town and its hills that show above the roofs.</summary>
    static Part Beyond()
    {
        // One lump makes both hills; the second is turned by 70 degrees so that it shows another
        // outline.
        var (cypress, hill) = (Trees.Cypress(), Build.Lump(150, Grass.Plain, 0.16f, seed: 3));
        return Build.Group(
            Landmarks.Church(inn).At(-38, 6, 78).Turned(160),
            TownHouses.Narrow(brewhouse).At(-21, 0, 30).Turned(90),
            TownHouses.Villa(inn).At(22, 0, 31).Turned(-90),
            TownHouses.Wide(brewhouse).At(0, 0, -12),
            Trees.Oak(Foliage.Autumn, 9).At(-17, 0, 14).Scaled(1.3f),
            cypress.At(15, 0, 22).Scaled(1.2f),
            cypress.At(15.4f, 0, 18.6f),
            Build.Object("Hills", hill.At(-300, -50, 260), hill.Turned(70).At(320, -40, 300), Build.Shadowless())
        );
    }
}
