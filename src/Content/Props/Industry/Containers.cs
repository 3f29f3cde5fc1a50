namespace Vaskel.Content;

/// <summary>Steel boxes for freight. They lie along z, with their doors in front.</summary>
public static class Containers
{
    public const float Width = 2.44f;
    public const float Height = 2.6f;
    public const float Length = 6.06f;

    const float Frame = 0.16f;

    public static SceneObject Closed(Colour paint) =>
        Build.Object(
            "Container",
            Build.Detail(
                Shell(paint),
                Door(paint, -1).At(-Width / 2, 0, Length / 2),
                Door(paint, 1).At(Width / 2, 0, Length / 2)
            ),
            Build.FromAfar(Build.Box(Width, Height - 0.04f, Length, paint).Grounded(Height, 0.14f)),
            Build.SmallParts(0.1f),
            Build.Solid(Build.Box(Width, Height, Length, paint)),
            Build.MadeOf("Metal")
        );

    /// <summary>Walls, roof and frame, without the doors.</summary>
    public static Group Shell(Colour paint) =>
        Build.Group(
            Wall(Length, paint, isMarked: true).Turned(90).At(Width / 2),
            Wall(Length, paint, isMarked: true).Turned(-90).At(-Width / 2),
            Wall(Width, paint, isMarked: false).Turned(180).At(z: -Length / 2),
            Build.Patch(Width, Length, paint.Lit(1.04f)).Of(Surfaces.Sheeting).At(y: Height)
        );

    /// <summary>The inside of a container, as seen through its open doors.</summary>
    public static Group Lining(Colour paint) =>
        Build.Group(
            Build.Pane(Length, Height, paint.Lit(0.4f)).Of(Surfaces.Sheeting).Turned(-90).At(Width / 2 - 0.03f),
            Build.Pane(Length, Height, paint.Lit(0.4f)).Of(Surfaces.Sheeting).Turned(90).At(0.03f - Width / 2),
            Build.Pane(Width, Height, paint.Lit(0.25f)).At(z: 0.03f - Length / 2),
            Build.Patch(Width, Length, paint.Lit(0.25f)).Turned(roll: 180).At(y: Height - 0.03f),
            Build.Patch(Width, Length, Wood.Dark).At(y: 0.03f)
        );

    /// <summary>One leaf with its locking bars. Its origin is its hinge.</summary>
    /// <param name="side">1 for the leaf that hangs on the right, -1 for the left one.</param>
    public static Group Door(Colour paint, float side) =>
        Build.Group(
            Build.Pane(Width / 2, Height, paint.Lit(0.7f)).At(-side * Width / 4),
            Build
                .Pane(Width / 2 - 0.14f, Height - 2 * Frame, paint.Lit(0.95f))
                .At(-side * (Width / 4 + 0.05f), Frame, 0.02f),
            Build.Pane(0.05f, Height - 0.1f, Steel.Bright).At(-side * 0.45f, 0.05f, 0.05f),
            Build.Pane(0.05f, Height - 0.1f, Steel.Bright).At(-side * 0.98f, 0.05f, 0.05f)
        );

    static Group Wall(float length, Colour paint, bool isMarked)
    {
        var sheet = Build.Group(
            Build.Pane(length, Height, paint.Lit(0.7f)).At(z: -0.02f),
            Build.Pane(length - 2 * Frame, Height - 2 * Frame, paint).Of(Surfaces.Sheeting).At(y: Frame)
        );
        return isMarked ? Build.Group(sheet, Emblem(paint).At(1.4f, 1.45f, 0.025f)) : sheet;
    }

    /// <summary>The owner's emblem: a lozenge and a bar.</summary>
    static Group Emblem(Colour paint)
    {
        var ink = paint.R + paint.G > 1.3f ? Enamel.Navy : Enamel.White;
        return Build.Group(
            Build.Pane(0.5f, 0.5f, ink).Turned(roll: 45).At(0.9f, 0.15f),
            Build.Pane(1.5f, 0.26f, ink).At(-0.6f, 0.2f)
        );
    }
}
