/*
 * Writes each offer layout as a serialized file, and each skin as a JSON file with its pictures as
 * PNG downloads. Layouts and skins come from OfferLayouts.All and OfferSkins.All; AddSkin records
 * and draws a skin's pictures, and Png turns a picture's paint function into pixels.
 */
using Ulvar;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The layouts and skins of offers, as data files, and the pictures of the skins, as downloads.</summary>
sealed class OffersPack() : Pack("offers")
{
    public override void Fill(PackWriter pack)
    {
        foreach (var (id, root) in OfferLayouts.All())
        {
            var holder = New<SceneSerializer>(id);
            (holder.layoutID, holder.serializeFrom) = (id, SceneSerializer.SerializeFrom.Children);
            // The holder serializes its children only, so the root must be under it before
            // Serialize is called.
            root.Transform.SetParent(holder.Transform, keepWorldPose: false);
            pack.AddFile(holder.FileName, holder.Serialize());
        }
        foreach (var (name, derivedFrom, pictures) in OfferSkins.All())
            AddSkin(pack, new UISkin(name) { content = $"Offers/{name}", derivedFrom = derivedFrom }, pictures);
    }

    static void AddSkin(PackWriter pack, UISkin skin, AtlasSprite[] pictures)
    {
        // Each picture is drawn afresh for both definitions, so a backdrop has 430 by 440 pixels
        // in SD and 860 by 880 in HD. The styles must all be added before the skin is turned into
        // JSON below.
        foreach (var picture in pictures)
        {
            var style = new UISkin.UIStyle { name = picture.Name, texture = $"{picture.Name}.png" };
            skin.styles.Add(style);
            pack.AddDownload(OfferContentManager.PathOf(skin, style, UIDefinition.SD), Png(picture, density: 1));
            pack.AddDownload(OfferContentManager.PathOf(skin, style, UIDefinition.HD), Png(picture, density: 2));
        }
        pack.AddFile(
            $"{UISkin.GetServerSkinPath()}/{skin.name}.json",
            UlvarJson.ToJson(skin, UlvarJson.JsonLib.EngineJson)
        );
    }

    static byte[] Png(AtlasSprite picture, int density)
    {
        // The cast comes before the product, so a fractional size is cut first and the HD picture
        // is exactly twice the SD one.
        var texture = new Texture2D((int)picture.Size.X * density, (int)picture.Size.Y * density);
        for (var i = 0; i < texture.Width * texture.Height; i++)
        {
            // Samples pixel centres, with y counted upwards while rows count down: at density 2
            // the first pixel of a backdrop is painted at (0.25, 439.75).
            var at = new Vector2(i % texture.Width + 0.5f, texture.Height - i / texture.Width - 0.5f) / density;
            Vector4 colour = picture.Paint(at, 1f / density);
            // Channels are expected from 0 to 1, since the cast to a byte doesn't clamp.
            for (var part = 0; part < 4; part++)
                texture.Pixels[i * 4 + part] = (byte)MathF.Round(255 * colour[part]);
        }
        return texture.EncodePng();
    }
}
