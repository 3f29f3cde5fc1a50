/// <summary>The objects in a session's scenes, which scenarios only know by name.</summary>
public static class SessionObjects
{
    /// <summary>Null outside a session.</summary>
    public static SceneObject? Named(string name) => GameSessionController.FindSessionGameObjectByName(name);
}
