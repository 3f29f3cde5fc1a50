/// <summary>One sprite of an atlas, as an asset that content can refer to.</summary>
public sealed class UIAtlasSprite : Asset
{
    public UIAtlas? atlas;
    public string spriteName = "";

    public enum SpriteType
    {
        Quad = 0,

        /// <summary>Images draw it with a mesh that follows its outline.</summary>
        Tight = 1,
    }
}
