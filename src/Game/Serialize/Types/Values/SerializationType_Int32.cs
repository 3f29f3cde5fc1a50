namespace Ulvar;

/// <summary>A whole number of 32 bits.</summary>
sealed class SerializationType_Int32() : NumberForm<int>(SceneToken.Int);
