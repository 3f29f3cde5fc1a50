namespace Ulvar;

/// <summary>A number of 64 bits; one that is not finite is left out.</summary>
sealed class SerializationType_Double() : NumberForm<double>(SceneToken.Double);
