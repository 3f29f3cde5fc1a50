/// <summary>
/// Something that is worked out from the server's constants. An operator may change them while the program runs, and a boot
/// then brings new ones, so it is worked out anew for those.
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
