/*
 * Stands six people side by side on a strip of road to show clothes, hats, hair and builds. Build
 * describes each as a Person, makes a template of it and copies that into the row; FindFault then
 * looks for strong red.
 */
using Vaskel.Content;
using Vaskel.Content.Characters;
using static Vaskel.Content.Palette;

namespace Vaskel.Showroom.Exhibits;

/// <summary>What people can wear, on extras and on those who are seen from nearby.</summary>
public sealed class People : Exhibit
{
    public override Vector3 Centre => new(0, 0.95f, 0);
    public override float Distance => 4.4f;
    /// <summary>
    /// At 160 the camera looks back towards negative z, so the people face it unturned and positive
    /// x lies on the left.
    /// </summary>
    public override (float Up, float Round) Angle => (6, 160);

    public override void Build()
    {
        Content.Build.Object("Ground", Content.Build.Box(12, 0.1f, 8, Earth.Road).At(y: -0.1f)).Copy();
        // Each entry sets only what sets that person apart; the rest stays at Person's defaults.
        // Three of the six set Near.
        Person[] people =
        [
            new()
            {
                Near = true,
                Top = Garment.Shirt,
                TopColour = Cloth.White,
                Trousers = Earth.Mud,
                Hat = Headwear.Brimmed,
                HatColour = Grass.Wheat,
            },
            new()
            {
                Height = 1.86f,
                Girth = 1.1f,
                Vest = true,
                Hat = Headwear.Helmet,
                Trousers = Cloth.OliveDrab,
            },
            new()
            {
                Top = Garment.Coat,
                TopColour = Cloth.Navy,
                Hat = Headwear.Beret,
                HatColour = Cloth.Red,
                Beard = true,
            },
            new()
            {
                Near = true,
                TopColour = Cloth.Red,
                Hat = Headwear.Cap,
                Backpack = true,
            },
            new()
            {
                Height = 1.66f,
                Girth = 0.85f,
                Skin = Skin.Fair,
                Hair = Haircut.Long,
                HairColour = Hair.Straw,
                TopColour = Cloth.Blue,
                Trousers = Cloth.Black,
            },
            new()
            {
                Near = true,
                Girth = 1.25f,
                Hat = Headwear.Hood,
                HatColour = Cloth.OliveDrab,
                Trousers = Cloth.Sand,
            },
        ];
        for (var i = 0; i < people.Length; i++)
        {
            // Steps of 0.9 from 2.25 down to -2.25 centre six people on x = 0. A seventh would
            // stand at -3.15, and the start would have to move to keep the row centred.
            people[i].ToTemplate($"Person {i}").Copy(new Vector3(2.25f - i * 0.9f, 0, 0), Quaternion.Identity);
        }
    }

    public override string? FindFault(Picture picture) =>
        picture.Share(colour => colour.R > 0.4f && colour.G < colour.R / 2 && colour.B < colour.R / 2) < 0.005f
            ? "The red jacket is missing"
            : null;
}
