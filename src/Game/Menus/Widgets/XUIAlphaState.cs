/// <summary>Remembers how opaque everything below an object is, so that all of it can be faded together.</summary>
public sealed class XUIAlphaState
{
    readonly List<(UIElement Element, float Alpha)> elements = [];
    readonly List<(Material Material, string Property, float Alpha)> materials = [];

    /// <summary>
    /// Call this before SetAlpha and while everything has its full look, since the opacity found
    /// now is what an alpha of 1 will restore. A new capture replaces the former one.
    /// </summary>
    public void Capture(SceneObject go)
    {
        elements.Clear();
        materials.Clear();
        foreach (var element in go.GetAllBelow<UIElement>(includeInactive: true))
        {
            if (element is UIBorder or UIImage or UITextBlock)
                elements.Add((element, element.GetColour().A));
        }
        // Where one scaler lies below another, both find the same renderer; Distinct keeps it from
        // being listed twice.
        var models = go.GetAllBelow<UI3DScaler>(includeInactive: true)
            .SelectMany(static scaler => scaler.SceneObject.GetAllBelow<MeshRenderer>(includeInactive: true))
            .Distinct();
        foreach (var material in models.SelectMany(static model => model.Materials).OfType<Material>())
        {
            var property = material.Has("_Color") ? "_Color" : "_TintColor";
            // Materials with neither property are left out and do not fade.
            if (material.Has(property))
                materials.Add((material, property, material.GetColour(property).A));
        }
    }

    /// <param name="alpha">A share of what was remembered.</param>
    public void SetAlpha(float alpha)
    {
        foreach (var (element, captured) in elements)
        {
            // An element may have been destroyed since the capture. The share applies to the
            // captured value, so calls do not add up: 0.8 goes to 0.4 at 0.5 and back to 0.8 at 1.
            if (element.Alive())
                element.SetAlpha(captured * alpha);
        }
        foreach (var (material, property, captured) in materials)
            material.SetColour(property, material.GetColour(property) with { A = captured * alpha });
    }
}
