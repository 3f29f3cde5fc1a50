using System.Reflection;

namespace Ulvar;

/// <summary>Walks through hierarchies of scene objects, parents first, and calls a function for each.</summary>
public static class Hierarchy
{
    /// <summary>Returns whether to go on to this object's children.</summary>
    public delegate bool HierarchyDelegate(SceneObject go);

    /// <summary>For functions that don't change the hierarchy.</summary>
    public static void TraverseApplyFunctor(SceneObject root, HierarchyDelegate func)
    {
        if (!func(root) || !root.Alive())
            return;
        var count = root.Transform.ChildCount;
        for (var i = 0; i < count; i++)
            TraverseApplyFunctor(root.Transform.Child(i).SceneObject, func);
    }

    /// <summary>For functions that may add, move or destroy anything below the object that they get.</summary>
    public static void TraverseApplyFunctorSafe(SceneObject root, HierarchyDelegate func)
    {
        if (!func(root) || !root.Alive())
            return;
        foreach (var child in Helper.FetchChildList(root.Transform))
        {
            if (child.Alive())
                TraverseApplyFunctorSafe(child, func);
        }
    }

    /// <summary>Calls a method by name on the scripts of all active objects.</summary>
    public static void SendMessageAll(string func, EngineObject? msg)
    {
        foreach (var transform in Find.AllActive<Transform>())
        {
            if (transform.Alive())
                transform.SceneObject.SendMessage(func, msg);
        }
    }

    public static void InvokeMethod(SceneObject root, string func, object? msg) =>
        InvokeMethod<Component>(root, func, msg);

    /// <summary>Calls a public method by name on all components of one kind that have it.</summary>
    /// <param name="msg">The only argument; null if the method has none.</param>
    public static void InvokeMethod<T>(SceneObject root, string func, object? msg)
        where T : Component
    {
        object[] arguments = msg == null ? [] : [msg];
        var argumentTypes = Type.GetTypeArray(arguments);
        TraverseApplyFunctorSafe(root, CallComponents);

        bool CallComponents(SceneObject go)
        {
            foreach (var component in go.GetAll<T>())
            {
                if (component.Alive() && component.GetType().GetMethod(func, argumentTypes) is { } method)
                    method.Invoke(component, BindingFlags.DoNotWrapExceptions, binder: null, arguments, culture: null);
            }
            return true;
        }
    }
}
