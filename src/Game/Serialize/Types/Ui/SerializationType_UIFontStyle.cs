namespace Ulvar;

/// <summary>A font style, by its path.</summary>
sealed class SerializationType_UIFontStyle : AssetForm<UIFontStyle>;
