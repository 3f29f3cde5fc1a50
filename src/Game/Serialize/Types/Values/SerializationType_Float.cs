namespace Ulvar;

/// <summary>A number of 32 bits; one that is not finite is left out.</summary>
sealed class SerializationType_Float() : NumberForm<float>(SceneToken.Double);
