/*
 * Models the store's consumables from boxes, cylinders and lathed profiles, and packs them for
 * loading. All combines the small makers (ingot, bundle, hourglass, round) into piles, rows and
 * open cases, and Named turns each result into a scene object. GoodsPack then writes every object
 * to the bundle under the path that StoreModel.ConsumablePath derives from its name. Sizes are in
 * metres and the parts rely on each other's measurements, so a changed piece also affects the
 * piles and cases that hold it.
 */
using static Vaskel.Content.Build;
using static Vaskel.Content.Palette;

namespace Vaskel.Content.Screens;

/// <summary>Models of what the store sells. Each stands on the ground, fits into a metre, and faces +z.</summary>
public static class Goods
{
    static readonly Colour Bullion = new Colour(0.98f, 0.72f, 0.2f).Shiny(0.7f);
    static readonly Colour Brass = new Colour(0.86f, 0.66f, 0.3f).Shiny(0.6f);
    static readonly Colour Note = new(0.42f, 0.68f, 0.45f);
    static readonly Colour Fluid = new(0.37f, 0.72f, 0.9f);

    /// <summary>
    /// Each call builds new models. The scales keep the goods inside a metre and inside the case,
    /// whose lining is 0.84 wide: five rounds span 4 * 0.2 + 0.17 = 0.97, or about 0.73 at a scale
    /// of 0.75, and a three-row pile of ingots spans about 0.82, or 0.70 at 0.85.
    /// </summary>
    public static IEnumerable<SceneObject> All() =>
        [
            Named("Gold01", Pyramid(rows: 2, Ingot).Scaled(1.25f)),
            Named("Gold02", Pyramid(rows: 3, Ingot)),
            Named("Gold03", OpenCase(Enamel.Navy, Pyramid(rows: 3, Ingot).Scaled(0.85f))),
            Named("Cash01", Pyramid(rows: 2, Bundle).Scaled(1.25f)),
            Named("Cash02", Pyramid(rows: 3, Bundle)),
            Named("Cash03", OpenCase(Cloth.Leather, Pyramid(rows: 3, Bundle).Scaled(0.85f))),
            Named("SlowMo01", Hourglass()),
            Named(
                "SlowMo02",
                Group(
                    Hourglass().At(z: 0.12f),
                    Hourglass().Scaled(0.7f).At(-0.36f, 0, -0.12f),
                    Hourglass().Scaled(0.7f).At(0.36f, 0, -0.12f)
                )
            ),
            Named("ArmorPierce01", Rounds(3)),
            Named("ArmorPierce02", OpenCase(Cloth.OliveDrab, Rounds(5).Scaled(0.75f))),
            Named("ShopConsumable", Group(Hourglass().Scaled(0.9f).At(x: 0.22f), Rounds(2).At(-0.26f, 0, 0.08f))),
        ];

    /// <summary>
    /// The prefix is part of the name that the store screens ask for, as in PF_Consumable_Gold02,
    /// so it has to change in both places.
    /// </summary>
    static SceneObject Named(string name, Part part) => Object($"PF_Consumable_{name}", part);

    /// <param name="piece">Makes a thing that is a quarter of a metre wide and 0.13 metres high.</param>
    static Group Pyramid(int rows, Func<Part> piece) =>
        Several(
            rows,
            row =>
                Several(
                    rows - row,
                    i =>
                        piece()
                            .Turned(yaw: (i * 7 + row * 5) % 9 - 4)
                            .At((i - (rows - row - 1) / 2f) * 0.28f, row * 0.13f)
                )
        );

    /// <summary>
    /// Tapers the box by height: at the top, y = 0.13, the width shrinks by 1 - 0.13 * 1.8 = 0.766
    /// to about 0.2, and the length by 0.883 to about 0.49. The base at y = 0 keeps its full size.
    /// </summary>
    static Part Ingot() =>
        Box(0.26f, 0.13f, 0.55f, Bullion, bevel: 0.012f)
            .Bent(at => at with { X = at.X * (1 - at.Y * 1.8f), Z = at.Z * (1 - at.Y * 0.9f) })
            .Flat();

    /// <summary>
    /// Four slabs of 0.03 at steps of 0.031 end at 0.123, just under the 0.13 of the paper band,
    /// which is also slightly wider and so shows all round. Alternating brightness and a shift of
    /// 0.006 keep the layers apart to the eye.
    /// </summary>
    static Part Bundle() =>
        Group(
            Several(4, i => Box(0.25f, 0.03f, 0.54f, Note.Lit(i % 2 == 0 ? 0.85f : 1)).At(i % 2 * 0.006f, i * 0.031f)),
            Box(0.265f, 0.13f, 0.13f, Cloth.White),
            Several(2, i => Cylinder(0.06f, 0.127f, Note.Lit(0.65f), sides: 12).At(z: i == 0 ? 0.17f : -0.17f))
        );

    /// <summary>
    /// The lining is 0.005 higher than the body, so its black top stays visible instead of
    /// coinciding with the coloured one. The contents stand at 0.2, the height of the body.
    /// </summary>
    static Group OpenCase(Colour colour, Part contents) =>
        Group(
            Box(0.92f, 0.2f, 0.62f, colour, bevel: 0.025f),
            Box(0.84f, 0.205f, 0.54f, Cloth.Black),
            Several(
                2,
                i => Box(0.08f, 0.1f, 0.03f, Steel.Bright, bevel: 0.008f).At(i == 0 ? -0.27f : 0.27f, 0.08f, 0.315f)
            ),
            Group(
                    Box(0.92f, 0.58f, 0.07f, colour, bevel: 0.025f),
                    Box(0.82f, 0.48f, 0.02f, Cloth.Black).At(0, 0.05f, 0.03f)
                )
                .Turned(pitch: -12)
                .At(0, 0.19f, -0.32f),
            Group(contents).At(y: 0.2f)
        );

    /// <summary>
    /// The four lathed parts share their end points, such as radius 0.03 at height 0.39, so the
    /// bulbs close without gaps; move such a point in both parts. Each rod is moved out to 0.22
    /// before it is turned, which swings it round the axis to its own third of the circle.
    /// </summary>
    static Group Hourglass() =>
        Group(
            Several(2, i => Cylinder(0.26f, 0.06f, Brass, sides: 12, bevel: 0.015f).At(y: i * 0.72f)),
            Several(3, i => Cylinder(0.018f, 0.68f, Steel.Bright, sides: 6).At(0, 0.05f, -0.22f).Turned(yaw: i * 120)),
            Lathe(Fluid, 12, new(0.15f, 0.06f), new(0.18f, 0.14f), new(0.15f, 0.24f)).Smooth(),
            Lathe(Glass.Bright.Lit(1.3f), 12, new(0.15f, 0.24f), new(0.03f, 0.39f)).Smooth(),
            Lathe(Fluid, 12, new(0.03f, 0.39f), new(0.15f, 0.54f)).Smooth(),
            Lathe(Glass.Bright.Lit(1.3f), 12, new(0.15f, 0.54f), new(0.18f, 0.64f), new(0.15f, 0.72f)).Smooth()
        );

    /// <summary>
    /// Centres the row on x = 0: three rounds stand at -0.2, 0 and 0.2, two at -0.1 and 0.1. The 2f
    /// matters, as whole-number division would put an even row off centre.
    /// </summary>
    static Group Rounds(int count) => Several(count, i => Round().At((i - (count - 1) / 2f) * 0.2f));

    /// <summary>
    /// Profile points are radius and height. Case, bullet and tip follow each other at heights 0.56
    /// and 0.72, and the profile starts and ends at radius 0, which closes both ends.
    /// </summary>
    static Group Round() =>
        Group(
            Lathe(
                    Brass,
                    12,
                    new(0, 0),
                    new(0.085f, 0),
                    new(0.085f, 0.025f),
                    new(0.068f, 0.04f),
                    new(0.083f, 0.06f),
                    new(0.078f, 0.44f),
                    new(0.052f, 0.5f),
                    new(0.052f, 0.56f)
                )
                .Smooth(40),
            Lathe(Steel.Bright.Shiny(0.6f), 12, new(0.048f, 0.56f), new(0.044f, 0.65f), new(0.034f, 0.72f)).Smooth(),
            Lathe(Enamel.Red, 12, new(0.034f, 0.72f), new(0.02f, 0.78f), new(0, 0.83f)).Smooth()
        );
}

sealed class GoodsPack() : Pack("goods")
{
    /// <summary>
    /// The path comes from the model's own name, so a model added to Goods.All is packed without a
    /// change here.
    /// </summary>
    public override void Fill(PackWriter pack)
    {
        foreach (var model in Goods.All())
            pack.Add("Interface/Goods.bundle", StoreModel.ConsumablePath(model.Name), model);
    }
}
