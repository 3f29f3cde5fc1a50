namespace Ulvar;

/// <summary>Says how the tree that it stands on is to be written. It is not written itself.</summary>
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

    /// <summary>The data file under which the server hands the layout out.</summary>
    public string FileName => $"{SceneSerialization.LayoutFolder}/{layoutID}.json";

    public string Serialize() =>
        SceneSerialization.Serialize(
            Transform,
            serializeFrom == SerializeFrom.ThisNode,
            formatting == Formatting.Indented,
            remapNames
        );
}
