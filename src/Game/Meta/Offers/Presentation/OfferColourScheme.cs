/// <summary>One of the sets of colours that an offer may lay over its layout.</summary>
/// <param name="Elements">For the borders and images that are bound as "COLOUR1" and so on.</param>
sealed record OfferColourScheme(Colour[] Elements, OfferColourScheme.Lettering Title, OfferColourScheme.Lettering Text)
{
    /// <summary>
    /// Names match in any case. The order of each array matters, because Paint turns a colour's
    /// position into the name of a binding: each scheme here has seven, for COLOUR1 to COLOUR7.
    /// Inserting one in the middle would shift all those after it to other elements. The "Orange"
    /// key must stay, since Named falls back on it when an offer gives no name.
    /// </summary>
    static readonly Dictionary<string, OfferColourScheme> schemes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Orange"] = new(
            [
                new(1, 0.329f, 0),
                new(1, 0.392f, 0),
                new(1, 0.941f, 0.4f),
                new(0.984f, 0.631f, 0),
                new(1, 0, 0, 0.118f),
                new(1, 0.855f, 0.447f),
                new(1, 0, 0, 0.588f),
            ],
            Title: new(new(0.521f, 0.0705f, 0.0705f), new(1, 0.77f, 0.02f), new(1, 0.42f, 0)),
            Text: new(new(1, 0.67f, 0.02f), new(1, 0.95f, 0.79f), new(1, 0.67f, 0.02f))
        ),
        ["Purple"] = new(
            [
                new(0.381f, 0.198f, 0.463f),
                new(0.552f, 0.086f, 0.839f),
                new(0.812f, 0.565f, 0.973f),
                new(0.603f, 0.388f, 0.743f),
                new(0.384f, 0, 0.557f, 0.157f),
                new(0.772f, 0.618f, 1),
                new(0.384f, 0, 0.557f),
            ],
            Title: new(new(0.9f, 0.79f, 0.97f), new(0.82f, 0.58f, 0.97f), new(0.44f, 0.21f, 0.6f)),
            Text: new(new(0.44f, 0.21f, 0.6f), new(0.97f, 0.93f, 1), new(0.44f, 0.21f, 0.6f))
        ),
        ["Aqua"] = new(
            [
                new(0.043f, 0.459f, 0.49f),
                new(0.263f, 0.694f, 0.741f),
                new(0.49f, 0.933f, 1),
                new(0.263f, 0.694f, 0.741f),
                new(0.043f, 0.459f, 0.49f, 0.238f),
                new(0.49f, 0.976f, 1),
                new(0, 0.547f, 0.588f),
            ],
            Title: new(new(0.76f, 1, 0.99f), new(0.39f, 0.78f, 0.76f), new(0.07f, 0.58f, 0.6f)),
            Text: new(new(0.39f, 0.78f, 0.77f), new(0.77f, 1, 0.99f), new(0.39f, 0.78f, 0.77f))
        ),
        ["Green"] = new(
            [
                new(0.037f, 0.632f, 0.14f),
                new(0.055f, 0.804f, 0.184f),
                new(0.78f, 1, 0.471f),
                new(0.463f, 0.75f, 0.298f),
                new(0.037f, 0.632f, 0.14f, 0.184f),
                new(0.78f, 1, 0.471f),
                new(0.037f, 0.632f, 0.238f, 0.872f),
            ],
            Title: new(new(0.83f, 0.98f, 0.65f), new(0.37f, 0.8f, 0.06f), new(0.05f, 0.48f, 0.11f)),
            Text: new(new(0.55f, 0.86f, 0.29f), new(0.89f, 1, 0.79f), new(0.55f, 0.86f, 0.29f))
        ),
        ["Red"] = new(
            [
                new(0.426f, 0.038f, 0.089f),
                new(1, 0, 0.132f),
                new(1, 0.662f, 0.707f),
                new(0.713f, 0.1f, 0.181f),
                new(0.426f, 0.038f, 0.089f, 0.203f),
                new(1, 0.581f, 0.637f),
                new(0.471f, 0.069f, 0.123f),
            ],
            Title: new(new(1, 0.84f, 0.86f), new(1, 0.28f, 0.46f), new(0.58f, 0.06f, 0.12f)),
            Text: new(new(0.82f, 0.21f, 0.35f), new(1, 0.8f, 0.86f), new(0.82f, 0.21f, 0.35f))
        ),
    };

    /// <summary>Null for an unknown name, which leaves a layout in its own colours.</summary>
    public static OfferColourScheme? Named(string? name) => schemes.GetValueOrDefault(name ?? "Orange");

    /// <summary>
    /// Overwrites colours on the elements that the layout has bound under the expected names, and
    /// leaves everything else as it was. It keeps no record of the former colours, so painting
    /// can't be undone from here.
    /// </summary>
    public void Paint(UIRoot root)
    {
        // Index counts from 0 and the bindings from 1, so the first colour goes to COLOUR1.
        foreach (var (index, colour) in Elements.Index())
        {
            // A layout need not have every binding: a missing one counts as an empty list. Several
            // elements may share a name and then get the same colour. One that is neither a border
            // nor an image is passed over, as its cast gives null and the assignment is skipped.
            foreach (var element in root.GetBinding($"COLOUR{index + 1}") ?? [])
            {
                (element as UIBorder)?.VertexColour = colour;
                (element as UIImage)?.VertexColour = colour;
            }
        }
        Title.Paint(root, "TITLE");
        // TEXT3 is not in the list, so text bound under that name keeps the layout's own colours.
        Text.Paint(root, "TEXT1", "TEXT2", "TEXT4", "TEXT5");
    }

    /// <summary>
    /// The three colours of one kind of text. The schemes pass them by position, so reordering
    /// these parameters would silently swap colours in all of them.
    /// </summary>
    internal sealed record Lettering(Colour Font, Colour Secondary, Colour Tertiary)
    {
        public void Paint(UIRoot root, params string[] ids)
        {
            // Gathers the text blocks of all the given names into one sequence, with nothing for a
            // name that isn't bound, and sets all three colours on each block together.
            foreach (var text in ids.SelectMany(id => root.GetBinding<UITextBlock>(id) ?? []))
                (text.FontColour, text.FontSecondaryColour, text.FontTertiaryColour) = (Font, Secondary, Tertiary);
        }
    }
}
