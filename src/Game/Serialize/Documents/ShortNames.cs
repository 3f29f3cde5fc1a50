namespace Ulvar;

/// <summary>The short names of the commonest fields, for documents that use them.</summary>
static class ShortNames
{
    const string Marks = "1234567890ABCDEFGHIJKLMNOP";

    static readonly string[] fields =
    [
        "rowDefinitions",
        "columnDefinitions",
        "verticalAlignment",
        "horizontalAlignment",
        "children",
        "textHorizontalAlignment",
        "textVerticalAlignment",
        "renderTransform",
        "atlasSprite",
        "fontStyle",
        "margin",
        "border",
        "columnSpan",
        "rowSpan",
        "fontScale",
        "singleLine",
        "scaleToFit",
        "setBorderFromSprite",
        "spriteType",
        "atlasOverrideMaterial",
        "vertexColour",
        "fontColour",
        "convertedText",
        "textManagerMessage",
        "tintColour",
        "imageMaterial",
    ];

    public static string Shorten(string field) =>
        Array.IndexOf(fields, field) is >= 0 and var at ? $"^{Marks[at]}" : field;

    public static string Expand(string name) =>
        name is ['^', var mark] && Marks.IndexOf(mark) is >= 0 and var at ? fields[at] : name;
}
