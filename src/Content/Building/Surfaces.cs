namespace Vaskel.Content;

/// <summary>
/// The few materials that nearly everything shares, so that it is drawn together. Meshes hold the colours.
/// </summary>
public static class Surfaces
{
    static Material? plain,
        land,
        ice,
        masonry,
        concrete,
        sheeting,
        leaves,
        water,
        people,
        polished,
        lamp,
        glow,
        wires;

    static Surfaces() =>
        Engine.Ended += () =>
            plain =
                land =
                ice =
                masonry =
                concrete =
                sheeting =
                leaves =
                water =
                people =
                polished =
                lamp =
                glow =
                wires =
                    null;

    /// <summary>Hard things: ground, buildings, props.</summary>
    public static Material Plain => plain ??= Make("Plain", "Ulvar/Scenery");

    /// <summary>Grass and earth with patches and flecks; plain from afar.</summary>
    public static Material Land => land ??= Make("Land", "Ulvar/Land");

    /// <summary>
    /// Land in which the sun or the moon is mirrored. A colour's alpha says how dull it is: 1 is snow, which shines less.
    /// </summary>
    public static Material Ice => ice ??= Make("Ice", "Ulvar/Land", "ICE_ON");

    /// <summary>Walls of blocks and floors of slabs; plain from afar.</summary>
    public static Material Masonry => masonry ??= Make("Masonry", "Ulvar/Masonry");

    /// <summary>Large slabs with joints and stains.</summary>
    public static Material Concrete => concrete ??= Make("Concrete", "Ulvar/Concrete");

    /// <summary>Ribbed metal with streaks of rust; plain from afar.</summary>
    public static Material Sheeting => sheeting ??= Make("Sheeting", "Ulvar/Sheeting");

    /// <summary>
    /// Things that the wind moves, seen from both sides. A colour's alpha says how firm it is there: 1 stands still.
    /// </summary>
    public static Material Leaves => leaves ??= Make("Leaves", "Ulvar/Foliage");

    public static Material Water => water ??= Make("Water", "Ulvar/Water");

    /// <summary>
    /// Skin and clothes. An alpha of two thirds is tinted by the first colour of a colour set, one third by the second.
    /// </summary>
    public static Material People => people ??= Make("People", "Ulvar/Player");

    /// <summary>Steel, varnish and glass. A colour's alpha says how dull it is: 1 has no shine.</summary>
    public static Material Polished => polished ??= Make("Polished", "Ulvar/Polished");

    /// <summary>What shines by itself, whatever the light: bulbs, lit windows, stars.</summary>
    public static Material Lamp => lamp ??= Make("Lamp", "Ulvar/Unlit/VertexColour");

    /// <summary>Lamplight in the air or on a surface. Its alpha says how much of its colour is added.</summary>
    public static Material Glow => glow ??= Make("Glow", "Ulvar/Lamplight");

    /// <summary>For the shapes that <see cref="Build.Wire"/> makes.</summary>
    internal static Material Wires => wires ??= Make("Wires", "Ulvar/Wire");

    /// <summary>For a template that is loaded alone, and so can share no material with another.</summary>
    public static SceneObject WithOwnMaterials(SceneObject template)
    {
        foreach (var renderer in template.GetAllBelow<MeshRenderer>(includeInactive: true))
            renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(material => new Material(material!))];
        return template;
    }

    /// <summary>Whether bullets and bodies hit what is drawn with this material.</summary>
    internal static bool IsHard(Material material) =>
        material != leaves && material != water && material != glow && material != wires;

    /// <summary>A quicker material for use where this one's pattern is too small to be seen.</summary>
    internal static Material FromAfar(Material material) =>
        material == land || material == masonry || material == sheeting ? Plain : material;

    static Material Make(string name, string shader, params string[] keywords) =>
        new(Shader.Find(shader)) { Name = name, Keywords = keywords };
}
