/// <summary>A singleton that doesn't need to be placed in a scene: it is created on first use.</summary>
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

    /// <summary>Can be null once the game has started to quit; see <see cref="ValidInstance"/>.</summary>
    public static T Instance
    {
        get
        {
            if (instance == null)
                Create();
            return instance!;
        }
    }

    /// <summary>Whether the singleton exists. This doesn't create it.</summary>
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

    /// <summary>Called once, when the singleton has been created and registered.</summary>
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
