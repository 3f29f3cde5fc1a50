namespace Ulvar;

/// <summary>A boolean.</summary>
sealed class SerializationType_Bool() : NumberForm<bool>(SceneToken.Boolean);
