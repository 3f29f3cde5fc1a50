/// <summary>Keeps its object, or everything below it, out of a written layout.</summary>
public sealed class SceneSerializerHint : ScriptComponent
{
    public bool doNotSerialize; // the object's children are still written
    public bool doNotSerializeChildren;
}
