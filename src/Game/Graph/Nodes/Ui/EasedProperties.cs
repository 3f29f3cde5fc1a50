/*
 * Pairs a getter with a setter for each element property that an ease can animate, so that an ease
 * node hands the pair, an element and a value to ModifyProperty instead of assigning the property
 * itself. The pairs are shared and hold nothing about any element, which is passed in at each
 * call. The first type argument says which elements a pair accepts, the second the type of value.
 */
namespace Ulvar;

/// <summary>The properties of elements that eases can change.</summary>
static class EasedProperties
{
    public static readonly GraphProperty<UIElement, float> Angle = new(
        element => element.Angle,
        (element, value) => element.Angle = value
    );
    public static readonly GraphProperty<UIElement, float> Height = new(
        element => element.Height,
        (element, value) => element.Height = value
    );
    public static readonly GraphProperty<UIElement, Vector2> Offset = new(
        element => element.Offset,
        (element, value) => element.Offset = value
    );
    /// <summary>
    /// Has two components only, so the scale ease has to reduce its Vector3 first.
    /// </summary>
    public static readonly GraphProperty<UIElement, Vector2> Scale = new(
        element => element.Scale,
        (element, value) => element.Scale = value
    );
    public static readonly GraphProperty<UIElement, Vector3> Rotation = new(
        element => element.Rotation,
        (element, value) => element.Rotation = value
    );
    /// <summary>
    /// Typed to UIImage, so a caller must narrow the element before it can use this pair.
    /// </summary>
    public static readonly GraphProperty<UIImage, float> FillAmount = new(
        image => image.FillAmount,
        (image, value) => image.FillAmount = value
    );

    /// <summary>The colour of the material of a border, an image or a text. Other elements have none.</summary>
    public static readonly GraphProperty<UIElement, Colour> Colour = new(
        element =>
            element switch
            {
                UIBorder border => border.Colour,
                UIImage image => image.TintColour,
                UITextBlock text => text.FontColour,
                _ => default,
            },
        (element, value) =>
        {
            (element as UIBorder)?.Colour = value;
            (element as UIImage)?.TintColour = value;
            (element as UITextBlock)?.FontColour = value;
        }
    );
}
