using Ulvar;

/// <summary>The registry of all existing singletons, in the order in which they registered.</summary>
public static class SingletonGlobals
{
    const int FirstManualIndex = 9000;

    static readonly List<MonoSingletonBase> singletonCollection = [];
    static SceneObject? singletonRoot;
    static int createIndex;
    static int manualAddIndex;

    static SingletonGlobals() => Engine.Ended += Forget;

    static List<MonoSingletonBase> Registered
    {
        get
        {
            // A placed singleton that never woke isn't told about its destruction, so it can't unregister.
            singletonCollection.RemoveAll(static st => !st.Alive());
            return singletonCollection;
        }
    }

    /// <summary>Restarts the numbering. The registry stays as it is.</summary>
    public static void Init()
    {
        createIndex = 0;
        manualAddIndex = FirstManualIndex;
    }

    /// <summary>Takes the next creation number.</summary>
    public static int CreateIndex() => createIndex++;

    /// <summary>The object that holds the singletons, which is created on first use.</summary>
    public static SceneObject SingletonRoot()
    {
        if (singletonRoot != null)
            return singletonRoot;
        singletonRoot = new SceneObject("!");
        singletonRoot.Name = $"[Singletons {singletonRoot.InstanceId}]";
        singletonRoot.Add<SingletonRoot>();
        singletonRoot.Add<DestroyOnSave>();
        singletonRoot.SurviveSceneLoads();
        return singletonRoot;
    }

    public static void OnSingletonCreate(MonoSingletonBase st) => singletonCollection.Add(st);

    public static void OnSingletonDestroy(MonoSingletonBase st) => singletonCollection.Remove(st);

    /// <summary>Every singleton of a class or with an interface.</summary>
    public static List<MonoSingletonBase> FilterSingletons<T>() => Registered.FindAll(static st => st is T);

    /// <summary>The singleton of exactly this class.</summary>
    public static MonoSingletonBase? FindSingleton(Type t) => Registered.Find(st => st.GetType() == t);

    /// <param name="t">The full name of the singleton's class.</param>
    public static MonoSingletonBase? FindSingleton(string t) => Registered.Find(st => st.GetType().FullName == t);

    /// <summary>Registers a singleton that was copied from a template when it is first requested.</summary>
    public static void ManualAddSingleton(SceneObject go)
    {
        if (go.Get<MonoSingletonBase>() == null)
        {
            Log.Error($"{go.Name} is not a singleton!", go);
            return;
        }
        go.Name = $"[{manualAddIndex}] {go.Name.Replace("(Clone)", "")}";
        go.Transform.Parent = SingletonRoot().Transform;
        manualAddIndex++;
    }

    public static void OnDestroySingletonRoot()
    {
        singletonRoot = null;
        foreach (var st in singletonCollection)
            st.OnDestroySingletonRoot();
        singletonCollection.Clear();
    }

    static void Forget()
    {
        singletonRoot = null;
        singletonCollection.Clear();
        createIndex = manualAddIndex = 0;
    }
}
