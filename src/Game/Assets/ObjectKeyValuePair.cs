/// <summary>An engine object under a name, as content lists them.</summary>
public class ObjectKeyValuePair
{
    public string? key;
    public EngineObject? value;
}
