/// <summary>The shaders that draw the screens, and their properties.</summary>
public static class UIShaders
{
    public const string Transparent = "Ulvar/GUI/Transparent";
    public const string Diffuse = "Ulvar/GUI/Diffuse";
    public const string DiffuseSolid = "Ulvar/GUI/DiffuseSolid";
    public const string TransparentSolid = "Ulvar/GUI/TransparentSolid";
    public const string ShapedBorder = "Ulvar/GUI/ShapedBorder";
    public const string Text = "Ulvar/GUI/Text/Basic";

    public const string UIScale = "_UIScale";

    public static readonly int TintColour = Shader.PropertyId("_TintColor");

    /// <summary>Halves a colour, since the shaders double it to let elements be brighter than their pictures.</summary>
    public static Colour Halved(Colour colour) => colour * 0.5f;

    public static void UseVertexColours(Material material)
    {
        material.DisableKeyword("VERTEX_COLOUR_OFF");
        material.EnableKeyword("VERTEX_COLOUR_ON");
    }
}
