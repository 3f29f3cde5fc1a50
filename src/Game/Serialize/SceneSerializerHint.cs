/// <summary>Keeps its object, or what is below that, out of a written layout.</summary>
public sealed class SceneSerializerHint : ScriptComponent
{
    public bool doNotSerialize; // its children are written all the same
    public bool doNotSerializeChildren;
}
