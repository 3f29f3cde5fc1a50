/*
 * Turns a border's settings into a mesh and a material on its Surface. BuildMesh picks a picture
 * with FindPicture, binds its material through UseMaterialOf and has UIBorderDrawer fill the
 * shape. ChangeMaterial can rebind the material between builds. Float values are remembered and
 * written to newly bound materials, while texture scale and named colours go straight to the
 * current one.
 */
using System.Runtime.CompilerServices;

public sealed partial class UIBorder
{
    static readonly int mainTexture = Shader.PropertyId("_MainTex");

    /// <summary>Values set on every material that the border draws with, now or later.</summary>
    Dictionary<string, float>? materialFloatValues;

    /// <summary>Darkens the border. As with all material values, it shows on every element that shares it.</summary>
    /// <returns>Whether the change shows at once.</returns>
    public bool SetMaterialPressed(bool pressed) => SetMaterialValue("_Pressed", pressed ? 1 : 0);

    /// <returns>Whether it shows at once.</returns>
    public bool SetMaterialValue(string name, float value)
    {
        (materialFloatValues ??= [])[name] = value;
        Surface.Material?.SetFloat(name, value);
        return Surface.Material != null;
    }

    /// <returns>False while the border isn't shown; the value isn't kept then.</returns>
    public bool SetMaterialScale(Vector2 scale)
    {
        Surface.Material?.SetTextureScale(mainTexture, scale);
        return Surface.Material != null;
    }

    /// <returns>False while the border isn't shown; the value isn't kept then.</returns>
    public bool SetMaterialColour(string name, Colour value)
    {
        Surface.Material?.SetColour(name, value);
        return Surface.Material != null;
    }

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        // Visibility is tested first, since finding an atlas picture can load the atlas's
        // material.
        if (!UISurface.IsSeen(this, clipStatus) || FindPicture() is not { } picture)
        {
            Surface.Clear();
            return;
        }
        UseMaterialOf(picture);
        var shape = UIMeshBuilder.Begin(this, clipStatus);
        var (from, name) = Source;
        var frame = new UIBorderDrawer.DataIN
        {
            type = type,
            outer = shape.Area,
            border = Border,
            borderScale = UIManager.DefinitionScalar,
            fill = fill,
            colour = UIShaders.Halved(vertexColour),
            atlas = from,
            atlasSprite = name,
            material = picture.Material,
            style = spriteType == BorderSpriteType.Style ? GetStyle() : null,
            generateUV2 = generateUV2,
        };
        UIBorderDrawer.BuildMesh(shape, frame);
        if (type != BorderType.Solid)
            shape.Skew();
        Surface.Show(shape);
    }

    /// <summary>
    /// Null when the type is None or the needed material, style or sprite is missing. An override
    /// replaces the atlas's material in the picture, but texture and area still come from the
    /// atlas, whose own material must load too.
    /// </summary>
    UIPicture? FindPicture() =>
        type switch
        {
            BorderType.Solid => UIPicture.Whole(UIMaterialManager.PlainMaterial(SolidShader), null),
            BorderType.Material when imageMaterial.Alive() => UIPicture.Whole(imageMaterial, imageMaterial.MainTexture),
            BorderType.NineSlice when spriteType == BorderSpriteType.Style => GetStyle()?.GetPicture(),
            BorderType.NineSlice when Source is ({ } from, var name) && from.GetPicture(name) is { } picture =>
                atlasOverrideMaterial.Alive() ? picture with { Material = atlasOverrideMaterial } : picture,
            _ => null,
        };

    /// <summary>
    /// DiffuseSolid needs both alphas at exactly 1: with colour at 1 and vertexColour at 0.5, the
    /// result is TransparentSolid.
    /// </summary>
    string SolidShader => colour.A == 1 && vertexColour.A == 1 ? UIShaders.DiffuseSolid : UIShaders.TransparentSolid;

    /// <summary>
    /// A material already on the surface is updated at once, besides the redraw that Change is
    /// asked for.
    /// </summary>
    void ChangeMaterial<T>(ref T field, T value, [CallerMemberName] string property = "")
    {
        if (Change(ref field, value, Redraw, property) && Surface.Material != null && FindPicture() is { } picture)
            UseMaterialOf(picture);
    }

    void UseMaterialOf(in UIPicture picture)
    {
        // Styles pass -1 whatever batchingGroup says, a group that UIMaterialManager.ShouldBatch
        // turns down.
        var isStyle = type == BorderType.NineSlice && spriteType == BorderSpriteType.Style;
        if (!Surface.Use(picture.Material, picture.Texture, isStyle ? -1 : batchingGroup, colour))
            return;
        if (materialFloatValues == null)
            return;
        // A newly bound material may lack values set earlier through SetMaterialValue, so they are
        // written again.
        foreach (var (name, value) in materialFloatValues)
            Surface.Material!.SetFloat(name, value);
    }
}
