/// <summary>A named variable that stores its own value.</summary>
public class NamedVariable<T>(string? name = null) : NamedVariableType<T>(name)
{
    T value = default!;

    protected override T Read() => value;

    protected override bool Write(T value)
    {
        this.value = value;
        return true;
    }
}
