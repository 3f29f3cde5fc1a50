/// <summary>A singleton that content places in a scene. It registers when it wakes or is first requested.</summary>
public abstract class MonoSingleton<T> : MonoSingletonBase
    where T : MonoSingleton<T>
{
    static T? instance;

    /// <summary>Null while no such object is loaded.</summary>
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

    /// <param name="canCreate">Whether to search for the object if it hasn't been found yet.</param>
    public static bool ValidInstance(bool canCreate) => canCreate ? Instance != null : instance.Alive();

    public override void OnDestroySingletonRoot() => instance = null;

    /// <summary>Registers the singleton, which would otherwise miss boots and sessions until its first use.</summary>
    protected override void OnWake()
    {
        if (instance.Alive())
            return;
        instance = (T)this;
        SingletonGlobals.OnSingletonCreate(this);
    }

    protected override void OnDestroyed()
    {
        if (instance != this)
            return;
        SingletonGlobals.OnSingletonDestroy(this);
        instance = null;
    }
}
