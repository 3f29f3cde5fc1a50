namespace Ulvar;

/// <summary>A material, by its path.</summary>
sealed class SerializationType_Material : AssetForm<Material>;
