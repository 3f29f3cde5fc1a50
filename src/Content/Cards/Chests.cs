/*
 * Builds the model of a reward chest for each chest type. Make picks a style with its colours and
 * emblem, the style's method shapes a body and a lid, and Assembled joins the two around a
 * lamp-surfaced patch. Bodies stand on y = 0 with their front at +z; lids are shaped around the
 * origin and then set on the hinge. Walls, posts and lids derive their sizes from the shared
 * constants, but positions such as the straps' 0.26 are plain numbers and don't follow a change.
 */
using Vaskel.Content.Screens;
using static ModalDialog_CardReward;
using static Vaskel.Content.Medals;
using static Vaskel.Content.Palette;

namespace Vaskel.Content;

/// <summary>
/// What rewards come in: planked crates, hard cases and trunks. All have the same size and hinge, so that one timeline
/// opens them.
/// </summary>
public static class Chests
{
    public const string Lid = "Lid";

    /// <summary>
    /// Metres, for the body's walls without lid or trim.
    /// </summary>
    const float Width = 0.9f;
    const float Depth = 0.56f;
    const float Height = 0.4f;
    const float Wall = 0.04f;

    /// <summary>
    /// The top edge of the back wall. The lid's object has its origin here, so turning that object
    /// about x swings the lid open at the back.
    /// </summary>
    public static readonly Vector3 Hinge = new(0, Height, -Depth / 2);

    static readonly Colour Neon = new(0.3f, 1, 0.85f);

    /// <summary>
    /// A kind that isn't listed, such as ChestType.None, gets the plain wooden crate with a star
    /// rather than an error. Empty bypasses Assembled and passes only its name and footprint to
    /// ChestStands.
    /// </summary>
    public static SceneObject Make(ChestType kind) =>
        kind switch
        {
            ChestType.SupplyDrop1 => Crate(kind, Cloth.OliveDrab, Cloth.Sand, Icon.SupplyDrop),
            ChestType.SupplyDrop2 => Crate(kind, Enamel.Blue, Enamel.Yellow, Icon.SupplyDrop),
            ChestType.LevelUpChest1 => Case(kind, Enamel.Green, Silver, Icon.Rank),
            ChestType.LevelUpChest2 => Case(kind, Enamel.Orange, Gold, Icon.Rank),
            ChestType.Premium4a => Case(kind, Steel.Plain, Silver, Icon.Duel),
            ChestType.PvP_1 => Case(kind, Enamel.Teal, Silver, Icon.Duel),
            ChestType.Premium4 => Case(kind, Enamel.Blue, Silver, Icon.Cards),
            ChestType.PVPLarge => Case(kind, Enamel.Red, Gold, Icon.Duel),
            ChestType.NeonChest => Case(kind, Steel.Black, Neon, Icon.Energy),
            ChestType.BronzeChest => Trunk(kind, Wood.Dark, Bronze, Icon.Trophy),
            ChestType.SilverChest => Trunk(kind, Enamel.Navy, Silver, Icon.Trophy),
            ChestType.GoldChest => Trunk(kind, Enamel.Red.Lit(0.7f), Gold, Icon.Trophy),
            ChestType.GemChest => Trunk(kind, Violet, Gold, Icon.Gem),
            ChestType.GiftWrappedChest => Gift(kind),
            ChestType.Empty => ChestStands.Vacant($"{kind}", Width, Depth),
            _ => Crate(kind, Wood.Light, Steel.Gun, Icon.Star),
        };

    /// <summary>
    /// The three rings of planks leave gaps of 0.008, and the dark ring set 0.01 further in closes
    /// them from behind. The term plank * 2 % 3 gives 0, 2, 1, so neighbouring planks differ: the
    /// body's are lit by 0.9, 1.04 and 0.97. On the lid, battens and straps are taller than the
    /// 0.06 planks and so show above them.
    /// </summary>
    static SceneObject Crate(ChestType kind, Colour wood, Colour trim, AtlasSprite emblem) =>
        Assembled(
            kind,
            Build.Merge([
                .. Enumerable
                    .Range(0, 3)
                    .Select(plank =>
                        Ring(0, Height / 3 - 0.008f, wood.Lit(0.9f + 0.07f * (plank * 2 % 3))).At(y: plank * Height / 3)
                    ),
                Ring(-0.01f, Height, wood.Lit(0.4f)),
                .. Posts(0.09f, wood.Lit(0.7f)),
                .. Both(Build.Box(0.06f, Height, 0.012f, trim).At(0.26f, 0, Depth / 2)),
                .. Handles(trim),
                Emblem(emblem, 0.27f, trim).At(0, Height / 2, Depth / 2),
            ]),
            Build.Merge([
                .. Enumerable
                    .Range(0, 4)
                    .Select(plank =>
                        Build
                            .Box(Width + 0.04f, 0.06f, 0.142f, wood.Lit(0.92f + 0.06f * (plank * 2 % 3)), bevel: 0.008f)
                            .At(z: (plank - 1.5f) * 0.15f)
                    ),
                .. Both(Build.Box(0.1f, 0.1f, Depth + 0.06f, wood.Lit(0.7f), bevel: 0.01f).At(0.42f, -0.005f)),
                .. Both(Build.Box(0.06f, 0.074f, Depth + 0.05f, trim).At(0.26f, -0.005f)),
            ])
        );

    /// <summary>
    /// The latches reach from 0.27 to 0.42, across the seam at 0.4, but belong to the body and stay
    /// put when the lid opens. Range takes a start and a count, so the ribs are -1, 0 and 1, at x =
    /// -0.2, 0 and 0.2; they start at 0.15, inside the 0.16 lid, and end 0.02 above it.
    /// </summary>
    static SceneObject Case(ChestType kind, Colour shell, Colour trim, AtlasSprite emblem) =>
        Assembled(
            kind,
            Build.Merge([
                Ring(0, Height, shell),
                Ring(0.014f, 0.04f, trim).At(y: Height - 0.04f),
                Ring(0.012f, 0.05f, shell.Lit(0.6f)),
                .. Posts(0.1f, Steel.Black),
                .. Both(
                    Build.Box(0.09f, 0.15f, 0.04f, trim, bevel: 0.012f).At(0.27f, Height - 0.13f, Depth / 2 + 0.01f)
                ),
                .. Handles(Steel.Black),
                Emblem(emblem, 0.24f, trim).At(0, 0.2f, Depth / 2),
            ]),
            Build.Merge([
                Build.Box(Width, 0.16f, Depth, shell, bevel: 0.035f),
                Lining(shell),
                Build.Box(Width + 0.028f, 0.035f, Depth + 0.028f, trim.Lit(0.8f), bevel: 0.008f).At(y: 0.003f),
                .. Both(Build.Box(0.11f, 0.145f, Depth + 0.02f, Steel.Black, bevel: 0.03f).At(0.41f, 0.03f)),
                .. Enumerable
                    .Range(-1, 3)
                    .Select(rib =>
                        Build.Box(0.1f, 0.03f, Depth - 0.14f, shell.Lit(1.15f), bevel: 0.01f).At(rib * 0.2f, 0.15f)
                    ),
            ])
        );

    /// <summary>
    /// The lid's metal bands are arches of the same form, raised 0.016 and 0.012 above the leather.
    /// The outer pair spans x = 0.385 to 0.465 and so wraps the lid's ends at 0.45.
    /// </summary>
    static SceneObject Trunk(ChestType kind, Colour leather, Colour metal, AtlasSprite emblem) =>
        Assembled(
            kind,
            Build.Merge([
                Ring(0, Height, leather),
                Ring(0.016f, 0.05f, metal).At(y: Height - 0.05f),
                Ring(0.02f, 0.06f, metal),
                .. Posts(0.08f, metal),
                .. Handles(metal),
                Seal(emblem, metal, leather.Lit(0.6f)).At(0, 0.23f, Depth / 2 + 0.005f),
            ]),
            Build.Merge([
                Arch(Width, 0, leather),
                Lining(leather),
                Build.Box(Width + 0.03f, 0.04f, Depth + 0.03f, metal.Lit(0.85f), bevel: 0.008f).At(y: -0.002f),
                .. Both(Arch(0.08f, 0.016f, metal).At(0.425f)),
                .. Both(Arch(0.05f, 0.012f, metal).At(0.17f)),
            ])
        );

    static SceneObject Gift(ChestType kind)
    {
        // One half of the bow: the pipe begins and ends at the same point, and Both adds the other
        // loop.
        var loop = Build.Pipe(
            0.03f,
            Gold,
            6,
            new(0, 0, 0),
            new(0.12f, 0.14f, 0),
            new(0.22f, 0.13f, 0),
            new(0.23f, 0.04f, 0),
            new(0, 0, 0)
        );
        // The lid's ribbons are 0.127 and 0.125 high on a box of 0.12, so both show on top and
        // their faces don't coincide where they cross.
        return Assembled(
            kind,
            Build.Merge(Ring(0, Height, Cloth.Red), Build.Box(0.12f, Height, 0.01f, Gold).At(z: Depth / 2)),
            Build.Merge([
                Build.Box(Width + 0.05f, 0.12f, Depth + 0.05f, Cloth.Red.Lit(1.1f), bevel: 0.01f),
                Build.Box(0.12f, 0.127f, Depth + 0.06f, Gold),
                Build.Box(Width + 0.06f, 0.125f, 0.12f, Gold),
                .. Both(loop.At(y: 0.14f)),
            ])
        );
    }

    /// <summary>
    /// Within its own object the lid moves forward by Depth / 2, which cancels the hinge's -Depth /
    /// 2: shut, it is centred over the body, yet it turns about the back edge. Rings have no floor,
    /// so the patch 0.05 below the top fills the view into an open chest. It is smaller than the
    /// body by one Wall, so its edges end halfway into the walls and leave no gap.
    /// </summary>
    static SceneObject Assembled(ChestType kind, Shape body, Shape lid) =>
        Build.Object(
            $"{kind}",
            body.Of(Surfaces.Polished),
            Build.Patch(Width - Wall, Depth - Wall, new Colour(1, 0.86f, 0.5f)).Of(Surfaces.Lamp).At(y: Height - 0.05f),
            Build.Object(Lid, lid.Of(Surfaces.Polished).At(z: Depth / 2)).At(Hinge)
        );

    /// <summary>Four walls that stand out from the chest's own by a distance.</summary>
    static Shape Ring(float beyond, float height, Colour colour)
    {
        // The side walls are two walls shorter than the depth, to fit between the front and back
        // walls without overlapping at the corners. A negative distance sets the ring inside the
        // chest's own walls.
        var (width, depth) = (Width + 2 * beyond, Depth + 2 * beyond);
        return Build.Merge([
            .. Both(Build.Box(Wall, height, depth - 2 * Wall, colour).At((width - Wall) / 2)),
            Build.Box(width, height, Wall, colour).At(z: (depth - Wall) / 2),
            Build.Box(width, height, Wall, colour).At(z: (Wall - depth) / 2),
        ]);
    }

    /// <summary>The part of a lid that shows once it is open.</summary>
    static Shape Lining(Colour colour) =>
        Build.Box(Width - 2 * Wall, 0.01f, Depth - 2 * Wall, colour.Lit(0.6f)).At(y: -0.008f);

    static Shape[] Posts(float side, Colour colour)
    {
        var post = Build.Box(side, Height + 0.004f, side, colour, bevel: side / 6);
        // Taking off half the side puts the outer faces 0.026 beyond the body whatever the post's
        // thickness. The widest ring reaches only 0.02, so posts cover the corners of the trims.
        var (x, z) = (Width / 2 + 0.026f - side / 2, Depth / 2 + 0.026f - side / 2);
        return [.. Both(post.At(x, 0, z)), .. Both(post.At(x, 0, -z))];
    }

    /// <summary>
    /// The ends meet the side wall at x = Width / 2, and the grip stands 0.05 out and hangs 0.04
    /// lower.
    /// </summary>
    static Shape[] Handles(Colour colour) =>
        Both(
            Build
                .Pipe(
                    0.015f,
                    colour,
                    6,
                    new(0, 0, -0.1f),
                    new(0.05f, -0.04f, -0.09f),
                    new(0.05f, -0.04f, 0.09f),
                    new(0, 0, 0.1f)
                )
                .At(Width / 2, 0.28f)
        );

    /// <summary>
    /// Half an ellipse in nine points, 22.5 degrees apart. With beyond at 0, step 0 gives (-0.28,
    /// 0), step 4 (0, 0.24) and step 8 (0.28, 0). Adding beyond to both radii keeps a band clear of
    /// the leather all the way over.
    /// </summary>
    static Shape Arch(float width, float beyond, Colour colour) =>
        Build.SideCut(
            [
                .. Enumerable
                    .Range(0, 9)
                    .Select(step => new Vector2(
                        -MathF.Cos(step * MathF.PI / 8) * (Depth / 2 + beyond),
                        MathF.Sin(step * MathF.PI / 8) * (0.24f + beyond)
                    )),
            ],
            width,
            colour
        );

    /// <summary>
    /// Half of Relief's default cells, which about halves the triangles.
    /// </summary>
    static Shape Emblem(AtlasSprite icon, float side, Colour colour, float depth = 0.012f) =>
        Relief.Of(Relief.FigureOf(icon), side, depth, colour, cells: 28);

    /// <summary>An emblem on enamel, within a rim. Plainer than a medal, since menus show several chests.</summary>
    static Shape Seal(AtlasSprite emblem, Colour metal, Colour enamel)
    {
        const float radius = 0.145f;
        const float inner = 0.12f;
        const float rim = 0.03f;
        const float ground = 0.018f;
        // The enamel lies at 0.018, below the rim's 0.03. Lathe turns its profile about y, so the
        // plate needs a pitch of 90 degrees to face the front; the figure from Relief already
        // does.
        var plate = Build.Merge(
            Build.Lathe(metal, 28, new(radius, 0), new(radius, rim), new(inner, rim), new(inner, ground)),
            Build.Lathe(enamel, 28, new(inner, ground), new(0, ground))
        );
        // A depth of 0.033 lifts the emblem just above the rim. Half the diagonal of a 0.168
        // square is 0.119, so it stays within the inner radius of 0.12.
        var figure = Emblem(emblem, 0.168f, Blend.Linear(metal, Cloth.White, 0.6f), depth: 0.033f);
        return Build.Merge(plate.Smooth().Turned(pitch: 90), figure);
    }

    /// <summary>A part and its mirror image, right and left.</summary>
    static Shape[] Both(Shape right) => [right, Build.Merge(right).Scaled(-1, 1, 1)];
}
