/// <summary>A singleton that content places in a scene; it is known once it wakes, or is first asked for.</summary>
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

    /// <summary>Or it would not hear of boots and sessions until somebody had asked for it.</summary>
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
