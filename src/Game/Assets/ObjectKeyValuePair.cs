/// <summary>A named engine object, as listed by content.</summary>
public class ObjectKeyValuePair
{
    public string? key;
    public EngineObject? value;
}
