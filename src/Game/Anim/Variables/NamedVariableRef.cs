/// <summary>A named variable whose value lives elsewhere.</summary>
/// <param name="set">None for a value that can only be read.</param>
/// <param name="get">None for a value that can only be written; it reads as nothing.</param>
public class NamedVariableRef<T>(string? name, Action<T>? set, Func<T>? get) : NamedVariableType<T>(name)
{
    protected override T Read() => get == null ? default! : get();

    protected override bool Write(T value)
    {
        set?.Invoke(value);
        return set != null;
    }
}
