/// <summary>A singleton that content places in a scene; the first request for it finds it there.</summary>
public abstract class MonoSingleton<T> : MonoSingletonBase
    where T : MonoSingleton<T>
{
    static T? instance;

    /// <summary>None while no such object is loaded.</summary>
    public static T? Instance
    {
        get
        {
            if (instance.Alive())
                return instance;
            instance = Find.Active<T>() ?? Find.Everything<T>().Find(static found => found.Transform.Parent != null);
            if (instance != null)
                SingletonGlobals.OnSingletonCreate(instance);
            return instance;
        }
    }

    /// <param name="canCreate">Whether to look for the object when no request has found it yet.</param>
    public static bool ValidInstance(bool canCreate) => canCreate ? Instance != null : instance.Alive();

    public override void OnDestroySingletonRoot() => instance = null;

    protected override void OnDestroyed()
    {
        if (instance != null)
            SingletonGlobals.OnSingletonDestroy(instance);
        instance = null;
    }
}
