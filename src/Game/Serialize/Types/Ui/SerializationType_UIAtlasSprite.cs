namespace Ulvar;

/// <summary>A sprite that is an asset of its own, by its path.</summary>
sealed class SerializationType_UIAtlasSprite : AssetForm<UIAtlasSprite>;
