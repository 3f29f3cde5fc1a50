/// <summary>Records how opaque some elements and materials are, so that they can be faded and restored.</summary>
sealed class UIOpacities
{
    /// <summary>
    /// Alpha is the opacity at factor 1. SecondAlpha matters only for text, which has two colours,
    /// and is 0 for the rest.
    /// </summary>
    readonly List<(EngineObject Drawn, float Alpha, float SecondAlpha)> originals = [];

    public bool IsEmpty => originals.Count == 0;

    /// <summary>Uses the renderers' own copies, so that other objects with the same material don't change.</summary>
    public static IEnumerable<EngineObject> MaterialsBelow(Component top) =>
        top
            .SceneObject.GetAllBelow<MeshRenderer>(includeInactive: true)
            .SelectMany(renderer => renderer.Materials)
            .OfType<Material>();

    /// <summary>The components, and the materials of any models among them.</summary>
    public static IEnumerable<EngineObject> WithModels(List<ScriptComponent> components) =>
        components.Concat(components.OfType<UI3DScaler>().SelectMany(MaterialsBelow));

    /// <summary>Replaces the earlier record. Skips what isn't drawn.</summary>
    public void Record(IEnumerable<EngineObject> candidates)
    {
        // The new record takes the opacities as they are now, so call Restore first if a fade is
        // under way; otherwise the faded values become the originals.
        originals.Clear();
        foreach (var drawn in candidates.Distinct())
        {
            if (AlphaOf(drawn) is { } alpha)
                originals.Add((drawn, alpha, (drawn as UITextBlock)?.FontSecondaryColour.A ?? 0));
        }
    }

    public void Scale(float factor)
    {
        // Multiplies the recorded opacity, not the current one, so repeated calls don't add up:
        // 0.8 at factor 0.5 gives 0.4 each time.
        foreach (var (drawn, alpha, secondAlpha) in originals)
        {
            // A part may have been destroyed since it was recorded.
            if (drawn.Alive())
                SetAlpha(drawn, alpha * factor, secondAlpha * factor);
        }
    }

    public void Restore()
    {
        Scale(1);
        // Leaves IsEmpty true, which makes UIOpacity record afresh the next time it drops below 1.
        originals.Clear();
    }

    /// <summary>
    /// A type given an opacity here needs a case in SetAlpha too, or it is recorded but never
    /// changes.
    /// </summary>
    static float? AlphaOf(EngineObject drawn) =>
        drawn switch
        {
            UIBorder border => border.VertexColour.A,
            UIImage image => image.VertexColour.A,
            UITextBlock text => text.FontColour.A,
            UIViewport3D window => window.Opacity,
            Material material => UIFader.GetMaterialColour(material).A,
            _ => null,
        };

    static void SetAlpha(EngineObject drawn, float alpha, float secondAlpha)
    {
        switch (drawn)
        {
            case UIBorder border:
                border.VertexColour = border.VertexColour with { A = alpha };
                break;
            case UIImage image:
                image.VertexColour = image.VertexColour with { A = alpha };
                break;
            case UITextBlock text:
                text.FontColour = text.FontColour with { A = alpha };
                text.FontSecondaryColour = text.FontSecondaryColour with { A = secondAlpha };
                break;
            case UIViewport3D window:
                window.Opacity = alpha;
                break;
            case Material material:
                // A material without a known colour property reads as white and ignores the write,
                // so it is recorded with 1 but stays as it is.
                UIFader.SetMaterialColour(material, UIFader.GetMaterialColour(material) with { A = alpha });
                break;
        }
    }
}
