namespace Ulvar;

/// <summary>A number of 32 bits, left out if it isn't finite.</summary>
sealed class SerializationType_Float() : NumberForm<float>(SceneToken.Double);
