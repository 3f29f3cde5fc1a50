/// <summary>A singleton that needs no place in a scene: the first request for it makes it.</summary>
public abstract class MonoSingletonAuto<T> : MonoSingletonBase
    where T : MonoSingletonAuto<T>, new()
{
    static T? instance;
    static bool applicationQuit;

    static MonoSingletonAuto() =>
        Engine.Ended += static () =>
        {
            instance = null;
            applicationQuit = false;
        };

    /// <summary>Once the game has begun to end there may be none; who runs that late asks <see cref="ValidInstance"/>.</summary>
    public static T Instance
    {
        get
        {
            if (instance == null)
                Create();
            return instance!;
        }
    }

    /// <summary>Whether it exists; asking makes none.</summary>
    public static bool ValidInstance() => instance != null;

    public static void Create()
    {
        if (instance != null || applicationQuit)
            return;
        var root = SingletonGlobals.SingletonRoot();
        var created = new SceneObject($"[{SingletonGlobals.CreateIndex()}] {typeof(T).FullName}").Add<T>();
        instance = created;
        created.Transform.Parent = root.Transform;
        SingletonGlobals.OnSingletonCreate(created);
        created.OnCreate();
    }

    /// <summary>Once, when the singleton is made and registered.</summary>
    public virtual void OnCreate() { }

    public override void OnDestroySingletonRoot() => instance = null;

    protected override void OnDestroyed()
    {
        if (instance != null)
            SingletonGlobals.OnSingletonDestroy(instance);
        instance = null;
    }

    protected override void OnQuit() => applicationQuit = true;
}
