/// <summary>A named variable whose value is stored elsewhere.</summary>
/// <param name="set">Null if the value is read-only.</param>
/// <param name="get">Null if the value is write-only. It then reads as the default.</param>
public class NamedVariableRef<T>(string? name, Action<T>? set, Func<T>? get) : NamedVariableType<T>(name)
{
    protected override T Read() => get == null ? default! : get();

    protected override bool Write(T value)
    {
        set?.Invoke(value);
        return set != null;
    }
}
