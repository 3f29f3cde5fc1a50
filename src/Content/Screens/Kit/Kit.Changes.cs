using System.Diagnostics.CodeAnalysis;
using static UIElement;

namespace Vaskel.Content.Screens;

/// <summary>Where in its room an element lies. If an axis isn't named, the element fills the room along it.</summary>
[Flags]
public enum Anchor
{
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,

    /// <summary>Midway between left and right.</summary>
    Centre = 16,

    /// <summary>Midway between top and bottom.</summary>
    Middle = 32,

    TopLeft = Top | Left,
    TopCentre = Top | Centre,
    TopRight = Top | Right,
    MiddleLeft = Middle | Left,
    MiddleCentre = Middle | Centre,
    MiddleRight = Middle | Right,
    BottomLeft = Bottom | Left,
    BottomCentre = Bottom | Centre,
    BottomRight = Bottom | Right,
}

// The changes that any element can take.
public static partial class Kit
{
    /// <summary>Assigns the element to a field of the game.</summary>
    public static T To<T>(this T element, [NotNull] out T? field)
        where T : UIElement => field = element;

    /// <summary>Assigns the element's scene object to a field of the game.</summary>
    public static T ObjectTo<T>(this T element, out SceneObject field)
        where T : UIElement
    {
        field = element.SceneObject;
        return element;
    }

    /// <summary>Assigns a component beside the element to a field of the game, and adds it if it isn't there.</summary>
    public static T With<T, TPart>(this T element, [NotNull] out TPart? field)
        where T : UIElement
        where TPart : Component, new()
    {
        field = element.SceneObject.GetOrAdd<TPart>();
        return element;
    }

    /// <summary>Sets up a component beside it: <c>.With((UIFader fader) => fader.fadeOut = false)</c>.</summary>
    public static T With<T, TPart>(this T element, Action<TPart> setUp)
        where T : UIElement
        where TPart : Component, new() => element.Set(_ => setUp(element.SceneObject.GetOrAdd<TPart>()));

    /// <summary>The sound of a click on the element, in place of the usual tick.</summary>
    public static T Sounding<T>(this T element, XUIAudioHelper.SFX click)
        where T : UIElement => element.With((XUIButtonHelper button) => button.clickSFX = click);

    /// <summary>For changes without a method of their own here.</summary>
    public static T Set<T>(this T element, Action<T> change)
        where T : UIElement
    {
        change(element);
        return element;
    }

    /// <summary>For elements that the game looks up by name.</summary>
    public static T Named<T>(this T element, string name)
        where T : UIElement => element.Set(_ => element.Name = name);

    public static T Sized<T>(this T element, float width, float height)
        where T : UIElement => element.Wide(width).High(height);

    public static T Wide<T>(this T element, float width)
        where T : UIElement => element.Set(_ => element.Width = width);

    public static T High<T>(this T element, float height)
        where T : UIElement => element.Set(_ => element.Height = height);

    public static T AtLeast<T>(this T element, float width = 0, float height = 0)
        where T : UIElement => element.Set(_ => (element.MinWidth, element.MinHeight) = (width, height));

    public static T AtMost<T>(
        this T element,
        float width = float.PositiveInfinity,
        float height = float.PositiveInfinity
    )
        where T : UIElement => element.Set(_ => (element.MaxWidth, element.MaxHeight) = (width, height));

    /// <summary>Keeps the same distance on all sides.</summary>
    public static T Inset<T>(this T element, float all)
        where T : UIElement => element.Margins(all, all, all, all);

    public static T Inset<T>(this T element, float sideways, float upright)
        where T : UIElement => element.Margins(sideways, upright, sideways, upright);

    public static T Margins<T>(this T element, float left = 0, float top = 0, float right = 0, float bottom = 0)
        where T : UIElement =>
        element.Set(_ => element.Margin = new RectOffset((int)left, (int)right, (int)top, (int)bottom));

    public static T At<T>(this T element, Anchor anchor)
        where T : UIElement
    {
        element.HorizontalAlignment =
            anchor.HasFlag(Anchor.Left) ? HorizontalAlignmentType.Left
            : anchor.HasFlag(Anchor.Right) ? HorizontalAlignmentType.Right
            : anchor.HasFlag(Anchor.Centre) ? HorizontalAlignmentType.Center
            : HorizontalAlignmentType.Stretch;
        element.VerticalAlignment =
            anchor.HasFlag(Anchor.Top) ? VerticalAlignmentType.Top
            : anchor.HasFlag(Anchor.Bottom) ? VerticalAlignmentType.Bottom
            : anchor.HasFlag(Anchor.Middle) ? VerticalAlignmentType.Center
            : VerticalAlignmentType.Stretch;
        return element;
    }

    /// <summary>Draws it elsewhere, y down; its room stays where it is.</summary>
    public static T Shifted<T>(this T element, float x, float y)
        where T : UIElement => element.Set(_ => element.Offset = new Vector2(x, y));

    /// <summary>Clockwise.</summary>
    public static T Turned<T>(this T element, float degrees)
        where T : UIElement => element.Set(_ => element.Angle = degrees);

    /// <summary>Brings it forward by some steps; without this, later elements of the tree lie on top.</summary>
    public static T Lifted<T>(this T element, int steps = 1)
        where T : UIElement => element.Set(_ => element.ZIndex = steps);

    /// <summary>Clips its content at its edges.</summary>
    public static T Clipping<T>(this T element)
        where T : UIElement => element.Set(_ => element.ClipContents = true);

    /// <summary>Invisible at first, but takes up its room.</summary>
    public static T Hidden<T>(this T element)
        where T : UIElement => element.Set(_ => element.Visibility = VisibilityType.Hidden);

    /// <summary>Invisible at first, and takes up no room.</summary>
    public static T Collapsed<T>(this T element)
        where T : UIElement => element.Set(_ => element.Visibility = VisibilityType.Collapsed);

    /// <summary>Its object is switched off at first. In a row or a column it still takes up room.</summary>
    public static T Inactive<T>(this T element)
        where T : UIElement => element.Set(_ => element.SceneObject.Active = false);
}
