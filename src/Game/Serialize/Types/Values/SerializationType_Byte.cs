namespace Ulvar;

/// <summary>A whole number of 8 bits.</summary>
sealed class SerializationType_Byte() : NumberForm<byte>(SceneToken.Int);
