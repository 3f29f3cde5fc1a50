namespace Vaskel.Content.Screens;

/// <summary>An entry in a list of children: one element, several, or none.</summary>
public readonly struct Pieces(IEnumerable<UIElement> elements)
{
    readonly IEnumerable<UIElement>? elements = elements;

    public static implicit operator Pieces(UIElement? element) => new(element == null ? [] : [element]);

    public static implicit operator Pieces(UIElement[] elements) => new(elements);

    internal static List<UIElement> Join(Pieces[] all) => [.. all.SelectMany(pieces => pieces.elements ?? [])];
}
