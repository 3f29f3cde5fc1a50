/*
 * Describes each component class once, so that making, copying and registering components needn't
 * inspect the class again. Of finds the description by type; on a miss it reads the Instance field
 * of the matching ComponentType<T>, whose constructor gathers the authored members, callbacks and
 * run order. Callbacks.Register later reads the last two to choose a script's lists.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vaskel;

/// <summary>What the engine knows of a class of component: how to make it, what to copy, and its callbacks.</summary>
abstract class ComponentType
{
    static readonly ConcurrentDictionary<Type, ComponentType> known = new();

    readonly AuthoredType authored;

    protected ComponentType(Type type)
    {
        authored = AuthoredType.Of(type);
        Callbacks = FindCallbacks(type);
        RunOrder = type.GetCustomAttribute<RunOrderAttribute>()?.Order ?? 0;
    }

    public CallbackKinds Callbacks { get; }

    public int RunOrder { get; }

    public abstract Component Create();

    public void CopyValues(Component source, Component copy) => authored.CopyValues(source, copy);

    /// <summary>
    /// The type must be a concrete component with a public parameterless constructor, or
    /// MakeGenericType throws. Transform only completes the nameof expression. Threads that race
    /// here may both run the factory, but both get the same Instance.
    /// </summary>
    public static ComponentType Of(Type type) =>
        known.GetOrAdd(
            type,
            static t =>
                (ComponentType)
                    typeof(ComponentType<>)
                        .MakeGenericType(t)
                        .GetField(nameof(ComponentType<Transform>.Instance))!
                        .GetValue(null)!
        );

    static CallbackKinds FindCallbacks(Type type)
    {
        if (!typeof(ScriptComponent).IsAssignableFrom(type))
            return CallbackKinds.None;
        // One overridden method of the three is enough to set the bit for triggers or collisions.
        return Overrides(nameof(ScriptComponent.OnStart), CallbackKinds.Start)
            | Overrides(nameof(ScriptComponent.OnFrame), CallbackKinds.Frame)
            | Overrides(nameof(ScriptComponent.OnLateFrame), CallbackKinds.LateFrame)
            | Overrides(nameof(ScriptComponent.OnFixedStep), CallbackKinds.FixedStep)
            | Overrides(nameof(ScriptComponent.OnPreCull), CallbackKinds.PreCull)
            | Overrides(nameof(ScriptComponent.OnPreRender), CallbackKinds.PreRender)
            | Overrides(nameof(ScriptComponent.OnPostRender), CallbackKinds.PostRender)
            | Overrides(nameof(ScriptComponent.OnTriggerEnter), CallbackKinds.Triggers, typeof(Collider))
            | Overrides(nameof(ScriptComponent.OnTriggerStay), CallbackKinds.Triggers, typeof(Collider))
            | Overrides(nameof(ScriptComponent.OnTriggerExit), CallbackKinds.Triggers, typeof(Collider))
            | Overrides(nameof(ScriptComponent.OnCollisionEnter), CallbackKinds.Collisions, typeof(Collision))
            | Overrides(nameof(ScriptComponent.OnCollisionStay), CallbackKinds.Collisions, typeof(Collision))
            | Overrides(nameof(ScriptComponent.OnCollisionExit), CallbackKinds.Collisions, typeof(Collision));

        // An override in a class between ScriptComponent and the type counts too: if A overrides
        // OnFrame and B derives from A, the declaring type for B is A, so B gets Frame. The
        // argument types must match exactly, and none means a method without parameters.
        CallbackKinds Overrides(string method, CallbackKinds kind, params Type[] arguments) =>
            type.GetMethod(
                method,
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
                arguments
            )!.DeclaringType == typeof(ScriptComponent)
                ? CallbackKinds.None
                : kind;
    }
}

sealed class ComponentType<T> : ComponentType
    where T : Component, new()
{
    /// <summary>
    /// Has to stay public, since GetField without flags finds only public fields.
    /// </summary>
    public static readonly ComponentType<T> Instance = new();

    ComponentType()
        : base(typeof(T)) { }

    public override Component Create() => new T();
}
