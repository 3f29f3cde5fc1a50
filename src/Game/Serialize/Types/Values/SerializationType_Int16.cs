namespace Ulvar;

/// <summary>A whole number of 16 bits.</summary>
sealed class SerializationType_Int16() : NumberForm<short>(SceneToken.Int);
