/*
 * Looks at each user interface element in the content twice: for what it shows and for where it
 * stands. FaultOfLook checks the sprite, font or text that an element's kind needs, and
 * FaultOfPlace checks that a root can be drawn or that a parent lays the element out. Both answer
 * null when all is well, and one element can give two faults.
 */
namespace Vaskel.Content.Tests;

/// <summary>Every element's sprite, text and font is there, and something will lay it out and draw it.</summary>
sealed class ElementsCanShow : ContentRule
{
    public override IEnumerable<string> Check(ShippedContent content) =>
        from found in content.All<UIElement>()
        from fault in new[] { FaultOfLook(found.Component, content), FaultOfPlace(found.Component) }
        where fault != null
        select $"{found.Place}: {fault}";

    /// <summary>
    /// The first arm that fits decides: a text block without a font is reported for that, and its
    /// text key is not looked at.
    /// </summary>
    static string? FaultOfLook(UIElement element, ShippedContent content) =>
        element switch
        {
            UIImage { Type: UIImage.ImageType.Atlas } image => Missing(image.Atlas, image.AtlasSprite),
            UIBorder { Type: UIBorder.BorderType.NineSlice, SpriteType: UIBorder.BorderSpriteType.Atlas } border =>
                Missing(border.Atlas, border.AtlasSprite),
            UITextBlock { FontStyle: null } => "it has no font",
            UITextBlock { TextManagerMessage: { Length: > 0 } key } when !content.Texts.ContainsKey(key) =>
                $"there is no text {key}",
            _ => null,
        };

    /// <summary>
    /// The order matters. A root that isn't passthrough is settled by the first three arms and
    /// doesn't reach the check of its parent; a passthrough root is judged like other elements. A
    /// parent must be both the direct parent in the scene and of a kind that lays out children. An
    /// element without one passes.
    /// </summary>
    static string? FaultOfPlace(UIElement element) =>
        element switch
        {
            UIRoot { Passthrough: false, Is3DUI: false, Layer: 0 } => "no camera for screens draws layer 0",
            UIRoot { Passthrough: false, Modal: false, ZIndex: not 0 } => "a root loses its z index; lift its content",
            UIRoot { Passthrough: false } => null,
            { Parent: { } parent }
                when parent.Transform != element.Transform.Parent || parent is not (UIPanel or UISingleChild) =>
                $"{parent.Name} doesn't lay it out",
            _ => null,
        };

    /// <summary>
    /// Without an atlas the comparison is null &gt;= 0, which is false, so a missing atlas is
    /// reported just like a sprite with a negative index.
    /// </summary>
    static string? Missing(UIAtlas? atlas, string sprite) =>
        atlas?.GetSpriteIndex(sprite) >= 0 ? null : $"there is no sprite \"{sprite}\"";
}
