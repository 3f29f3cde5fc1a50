namespace Ulvar;

/// <summary>An atlas, by its path.</summary>
sealed class SerializationType_UIAtlas : AssetForm<UIAtlas>;
