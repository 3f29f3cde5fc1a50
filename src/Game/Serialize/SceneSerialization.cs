namespace Ulvar;

/// <summary>
/// Converts a tree of scene objects to a JSON document, and back. The server sends layouts in this form, so a document
/// is never trusted.
/// </summary>
public static partial class SceneSerialization
{
    /// <summary>A folder among the server's data files.</summary>
    public const string LayoutFolder = "UI/Layouts";

    /// <param name="includeRoot">False to begin with the root's children.</param>
    /// <param name="format">Whether the text is indented.</param>
    /// <param name="remapPropertyNames">Whether the commonest fields get short names.</param>
    public static string Serialize(Transform? root, bool includeRoot, bool format, bool remapPropertyNames)
    {
        if (!root.Alive())
            return "";
        using var writer = new SceneWriter(remapPropertyNames);
        return SceneText.Of(writer.Document(root, includeRoot), format);
    }

    /// <summary>
    /// Builds the objects of a document below a parent without children. None of them runs until the reader has its
    /// assets and is told to finish.
    /// </summary>
    /// <returns>Null if the document is rejected; the log says why, and nothing of it remains.</returns>
    public static SceneReader? Deserialize(string json, Transform parent)
    {
        var reader = new SceneReader(parent);
        return reader.Read(json) ? reader : null;
    }
}
