namespace Vaskel;

public sealed partial class SceneObject
{
    /// <summary>
    /// Copies the object with everything below it, in the same pose, to the top of the active scene. References inside
    /// the hierarchy point to the copy's own parts. If the object is switched on, the copy wakes inside this call. A
    /// failure is logged, and gives a copy that isn't alive.
    /// </summary>
    public SceneObject Copy() => Copy(null);

    public SceneObject Copy(Vector3 position, Quaternion rotation)
    {
        var copy = CopyHierarchy();
        copy.Transform.SetLocalPose(position, rotation);
        copy.Settle(null);
        return copy;
    }

    /// <summary>Copies the object to below a parent, with the same local pose.</summary>
    public SceneObject Copy(Transform? parent)
    {
        var copy = CopyHierarchy();
        copy.Settle(parent);
        return copy;
    }

    SceneObject CopyHierarchy()
    {
        try
        {
            if (destroyed)
                throw new InvalidOperationException("What is destroyed can't be copied");
            var copy = CopyShells();
            copy.name += "(Clone)";
            CopyValues();
            return copy;
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
            var failed = new SceneObject(name, componentCapacity: 1);
            failed.DestroyNow();
            return failed;
        }
        finally
        {
            ForgetCounterparts();
        }
    }

    void Settle(Transform? parent)
    {
        if (destroyed)
            return;
        if (parent.Alive())
            Transform.JoinParent(parent);
        else
            Engine.Current.Scenes.Active.AddRoot(this);
        SettleActivity();
    }

    SceneObject CopyShells()
    {
        var copy = new SceneObject(name, componentCount)
        {
            active = active,
            Layer = Layer,
            Tag = Tag,
        };
        counterpart = copy;
        Transform.counterpart = copy.Transform;
        copy.Transform.CopyPose(Transform);
        for (var i = 1; i < componentCount; i++)
        {
            var source = components[i];
            var component = source.type.Create();
            component.owner = copy;
            component.type = source.type;
            source.counterpart = component;
            copy.components[i] = component;
        }
        copy.componentCount = componentCount;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).SceneObject;
            if (child.SaveFlags == SaveFlags.None)
                child.CopyShells().Transform.JoinParent(copy.Transform);
        }
        return copy;
    }

    void CopyValues()
    {
        foreach (var component in Components[1..])
            Guarded.Run(component, static source => source.type.CopyValues(source, source.counterpart!));
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.Child(i).SceneObject;
            if (child.counterpart != null)
                child.CopyValues();
        }
    }

    void ForgetCounterparts()
    {
        counterpart = null;
        foreach (var component in Components)
            component.counterpart = null;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.Child(i).SceneObject.ForgetCounterparts();
    }
}
