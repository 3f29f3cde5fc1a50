namespace Ulvar;

/// <summary>Says how to write the tree below its object. The component itself isn't written.</summary>
public sealed class SceneSerializer : ScriptComponent
{
    public string layoutID = "";
    public Formatting formatting;
    public bool remapNames = true;
    public SerializeFrom serializeFrom;

    public enum Formatting
    {
        None,
        Indented,
    }

    public enum SerializeFrom
    {
        ThisNode,
        Children,
    }

    /// <summary>The server's data file with the layout.</summary>
    public string FileName => $"{SceneSerialization.LayoutFolder}/{layoutID}.json";

    public string Serialize() =>
        SceneSerialization.Serialize(
            Transform,
            serializeFrom == SerializeFrom.ThisNode,
            formatting == Formatting.Indented,
            remapNames
        );
}
