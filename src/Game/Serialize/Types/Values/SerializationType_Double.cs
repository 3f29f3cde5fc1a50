namespace Ulvar;

/// <summary>A number of 64 bits, left out if it isn't finite.</summary>
sealed class SerializationType_Double() : NumberForm<double>(SceneToken.Double);
