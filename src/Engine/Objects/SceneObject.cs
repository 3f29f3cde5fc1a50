namespace Vaskel;

/// <summary>A thing in a scene: a name, a place, and the components that make it what it is.</summary>
public sealed partial class SceneObject : EngineObject
{
    string name;
    Component[] components;
    int componentCount;
    internal Scene? scene;
    internal SceneObject? counterpart;
    int layer;
    bool active = true;

    /// <summary>True once the object has begun to go: nothing can bring it back or move it elsewhere.</summary>
    internal bool leaving;

    /// <summary>Makes an active object at the top of the active scene.</summary>
    public SceneObject(string name = "New object")
        : this(name, Engine.Current.Scenes.Active) { }

    /// <summary>Makes an object at the top of a scene; in <see cref="Scenes.Templates"/> it becomes a template.</summary>
    public SceneObject(string name, Scene scene)
        : this(name, componentCapacity: 4)
    {
        scene.AddRoot(this);
        ActiveInHierarchy = scene.Runs;
    }

    /// <summary>Makes an object outside every scene, to be filled in before it joins one.</summary>
    internal SceneObject(string name, int componentCapacity)
    {
        this.name = name;
        components = new Component[componentCapacity];
        Transform = new Transform { owner = this, type = ComponentType<Transform>.Instance };
        components[componentCount++] = Transform;
    }

    public Transform Transform { get; }

    public override string Name
    {
        get => name;
        set => name = value;
    }

    /// <summary>0 to 31; drawing, casts and lights can select objects by layer. See <see cref="Layers"/>.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31)
            {
                Log.Error($"[OBJECT] There is no layer {value}; {Name} stays on layer {layer}", this);
                return;
            }
            layer = value;
            Transform.LayerChanged();
        }
    }

    public string Tag { get; set; } = "";

    /// <summary>The scene that the object is in; templates are in <see cref="Scenes.Templates"/>.</summary>
    public Scene Scene => Transform.Root.SceneObject.scene!;

    /// <summary>In the order in which they were added, the transform first.</summary>
    public ReadOnlySpan<Component> Components => components.AsSpan(0, componentCount);

    /// <summary>Moves the object to the scene that outlives all loads. Only for objects without a parent.</summary>
    public void SurviveSceneLoads() => Engine.Current.Scenes.Persistent.Adopt(this);

    public T Add<T>()
        where T : Component, new() => (T)Attach(new T(), ComponentType<T>.Instance);

    public Component Add(Type componentType)
    {
        var type = ComponentType.Of(componentType);
        return Attach(type.Create(), type);
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    Component Attach(Component component, ComponentType type)
    {
        component.owner = this;
        component.type = type;
        if (componentCount == components.Length)
            Array.Resize(ref components, componentCount * 2);
        components[componentCount++] = component;
        if (leaving)
            component.Leave();
        else if (ActiveInHierarchy)
            component.Settle();
        return component;
    }

    internal void Forget(Component component)
    {
        var index = Components.IndexOf(component);
        if (index < 0)
            return;
        // Uses a new array, since callbacks may remove components while the old one is being looped over.
        components = [.. Components[..index], .. Components[(index + 1)..]];
        componentCount--;
    }

    internal override void Remove()
    {
        const int mostRounds = 8;
        var family = Engine.Current.BorrowList();
        // Callbacks may move objects out of the hierarchy, or add some. Those added go too, up to a number of rounds.
        for (var (round, someLeft) = (0, true); someLeft && round < mostRounds; round++)
        {
            family.Clear();
            CollectFamily(family);
            someLeft = false;
            foreach (var member in family)
                someLeft |= member.Transform.IsBelow(Transform) && member.LeaveComponents();
        }
        foreach (var member in family)
            member.destroyed = member.Transform.destroyed = true;
        Engine.Current.ReturnList(family);
        Transform.LeaveParent();
        scene?.RemoveRoot(this);
        scene = null;
    }

    /// <summary>
    /// Ends all components except the transform, which goes with the object. False if none were left.
    /// </summary>
    bool LeaveComponents()
    {
        var someLeft = !leaving;
        leaving = true;
        foreach (var component in Components[1..])
        {
            someLeft |= component.Alive();
            component.Leave();
        }
        active = ActiveInHierarchy = false;
        return someLeft;
    }

    void CollectFamily(List<SceneObject> family)
    {
        family.Add(this);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.CollectFamily(family);
    }
}
