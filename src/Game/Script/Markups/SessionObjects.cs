/// <summary>The objects of a session's scenes, which scenarios know by name only.</summary>
public static class SessionObjects
{
    /// <summary>None outside a session.</summary>
    public static SceneObject? Named(string name) => GameSessionController.FindSessionGameObjectByName(name);
}
