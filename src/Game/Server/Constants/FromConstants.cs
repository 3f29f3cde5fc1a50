/// <summary>
/// A value computed from the server's constants. An operator may change them while the program runs, and each boot
/// fetches them again, so the value is then recomputed.
/// </summary>
public sealed class FromConstants<T>(Func<MetaConsts, T> make)
    where T : class
{
    MetaConsts? source;
    T? value;

    public T Value
    {
        get
        {
            if (value == null || source != MetaConstsManager.metaConsts)
                (source, value) = (MetaConstsManager.metaConsts, make(MetaConstsManager.metaConsts));
            return value;
        }
    }
}
