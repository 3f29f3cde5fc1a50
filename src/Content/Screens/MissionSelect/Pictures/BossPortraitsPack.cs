/*
 * Photographs each boss once and paints two materials from that photo, each in a bundle of its
 * own. The upright one lays the photo over a shaded wall in BeforeAWall, and the round one passes
 * that same result on to InARing. Both work pixel by pixel, so photo and picture must share the
 * size Side.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Screens;

/// <summary>Each boss's head and shoulders: an upright picture for his file, and a round one for the globe.</summary>
sealed class BossPortraitsPack() : Pack("bossportraits")
{
    const int Side = 256;

    public override void Fill(PackWriter pack)
    {
        foreach (var (name, person) in Bosses.All)
        {
            var bust = Bounds.FromMinMax(new(-0.14f, person.Height - 0.38f, -1), new(0.14f, 3, 1));
            var photo = Photo.Of((person with { Near = true }).ToTemplate(name), Side, Side, round: 18, up: 2, bust);
            Add(name, Picture.Painted(Side, Side, at => BeforeAWall(photo, at)));
            Add($"{name}_Round", Picture.Painted(Side, Side, at => InARing(BeforeAWall(photo, at), at)));
        }

        void Add(string name, Texture2D picture) =>
            pack.Add(
                $"Pictures/{name}.bundle",
                $"Assets/Content/Common/Bosses/{name}.mat",
                KitAssets.PictureMaterial(name, picture)
            );
    }

    static Colour BeforeAWall(Texture2D photo, Vector2 at)
    {
        var wall = Blend.Linear(Ink.Secondary, Ink.Raised, Vector2.Distance(at / Side, new(0.4f, 0.6f)) * 1.5f);
        var sitter = photo.GetPixel((int)at.X, (int)at.Y);
        // The photo's alpha serves only as the weight here; setting A to 1 first keeps soft edges
        // from thinning the result.
        return Blend.Linear(wall, sitter with { A = 1 }, sitter.A);
    }

    static Colour InARing(Colour colour, Vector2 at)
    {
        // With Side at 256 the radius is 126, and 116 after shrinking, which leaves a ring 10
        // pixels wide around the picture.
        var disc = Figure.Disc(Side / 2, Side / 2, Side / 2 - 2);
        return Blend.Linear(Ink.Bad, colour, disc.Grown(-10).Cover(at, 1)) with { A = disc.Cover(at, 1) };
    }
}
