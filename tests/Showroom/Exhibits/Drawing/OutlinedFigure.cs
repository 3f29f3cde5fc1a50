/*
 * Puts four copies of one character side by side, each with its material in a different state.
 * Build copies the template and sets shader, colours and keyword on each skinned renderer below
 * it; FindFault then looks for the outline and the blood by their share of the picture.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Showroom.Exhibits;

/// <summary>A character as it is, wounded, tinted, and with the line that a scope draws around it.</summary>
public sealed class OutlinedFigure : Exhibit
{
    static readonly Colour line = new(1, 0.45f, 0.1f);

    public override float Distance => 5;

    public override void Build()
    {
        new Shapes()
            .Box(new(0, -0.1f, 0), new(12, 0.2f, 12), new Colour(0.6f, 0.6f, 0.55f))
            .Show("Floor", new Material(Shader.Find("Ulvar/Scenery")));
        var template = new Person().ToTemplate("Guard");
        for (var i = 0; i < 4; i++)
        {
            var place = new Vector3(i * 1.1f - 1.65f, 0, 0);
            var figure = template.Copy(place, Rotation.FromEulerAngles(0, 180, 0));
            foreach (var renderer in figure.GetAllBelow<SkinnedRenderer>())
            {
                // The figures differ only if this material belongs to one renderer; if it were
                // shared, the outline of the last would appear on all four.
                var material = renderer.Material!;
                material.Shader = Shader.Find(i == 3 ? "Ulvar/PlayerOutline" : "Ulvar/Player");
                material.SetColour("_OutlineColor", line);
                material.SetColour("_TintColor1", i == 1 ? new Colour(0.5f, 0.7f, 1) : Colour.White);
                // The centre is in world space, so it moves with the figure. All four get one, but
                // only the keyword on the third makes it show.
                material.SetVector("_BloodCenter", new Vector4(place + new Vector3(0, 1.3f, -0.1f), 0.6f));
                if (i == 2)
                    material.EnableKeyword("BLOOD_ON");
            }
        }
    }

    public override string? FindFault(Picture picture)
    {
        // The range lies around the colour of the line, and the upper limit below catches a figure
        // filled with it.
        var outline = picture.Share(colour => colour.R > 0.95f && colour.G is > 0.35f and < 0.55f && colour.B < 0.15f);
        var blood = picture.Share(colour =>
            colour.R > colour.G * 2.5f && colour.R > colour.B * 2.5f && colour.G < 0.12f
        );
        return outline is < 0.0005f or > 0.02f ? $"The outline covers {outline:P2} of the picture"
            : blood < 0.0005f ? "No blood shows"
            : null;
    }
}
