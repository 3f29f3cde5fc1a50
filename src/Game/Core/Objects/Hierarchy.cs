using System.Reflection;

namespace Ulvar;

/// <summary>Walks down hierarchies of scene objects, parents first, to do something with each.</summary>
public static class Hierarchy
{
    /// <summary>Answers whether the walk goes on to this object's children.</summary>
    public delegate bool HierarchyDelegate(SceneObject go);

    /// <summary>For a function that leaves the hierarchy as it is.</summary>
    public static void TraverseApplyFunctor(SceneObject root, HierarchyDelegate func)
    {
        if (!func(root) || !root.Alive())
            return;
        var count = root.Transform.ChildCount;
        for (var i = 0; i < count; i++)
            TraverseApplyFunctor(root.Transform.Child(i).SceneObject, func);
    }

    /// <summary>For a function that may add, move or destroy what stands below the object that it is given.</summary>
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

    /// <summary>Calls a method by its name on the scripts of every active object.</summary>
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

    /// <summary>Calls a public method by its name on the components of one kind; those without it are skipped.</summary>
    /// <param name="msg">Its one argument; none for a method that takes none.</param>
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
