namespace Ulvar;

/// <summary>A whole number of 64 bits.</summary>
sealed class SerializationType_Int64() : NumberForm<long>(SceneToken.Int);
