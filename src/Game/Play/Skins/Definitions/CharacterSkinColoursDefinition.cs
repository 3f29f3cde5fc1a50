/// <summary>Two colours that tint a skin, each as red, green and blue from 0 to 255.</summary>
public sealed class CharacterSkinColoursDefinition : CardDefinition
{
    public int[] colour1 = [];
    public int[] colour2 = [];

    public void Tint(Material material)
    {
        if (!material.Has("_TintColor1"))
            return;
        material.SetColour("_TintColor1", ColourOf(colour1));
        material.SetColour("_TintColor2", ColourOf(colour2));
    }

    static Colour ColourOf(int[] parts) =>
        parts is [var red, var green, var blue, ..] ? new Colour(red / 255f, green / 255f, blue / 255f) : Colour.White;
}
