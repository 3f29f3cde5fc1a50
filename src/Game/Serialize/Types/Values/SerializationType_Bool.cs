namespace Ulvar;

/// <summary>A flag.</summary>
sealed class SerializationType_Bool() : NumberForm<bool>(SceneToken.Boolean);
