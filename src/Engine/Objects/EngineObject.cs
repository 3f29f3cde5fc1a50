using System.Diagnostics.CodeAnalysis;

namespace Vaskel;

/// <summary>Anything that the engine can destroy: scene objects, components, and assets such as meshes and materials.</summary>
public abstract class EngineObject
{
    static int lastInstanceId;

    internal static int LastInstanceId => lastInstanceId;

    internal bool destroyed;

    /// <summary>The path under which other documents refer to the object, if it is stored on its own.</summary>
    internal string? storedPath;

    /// <summary>Never 0, and unique among all engine objects.</summary>
    public int InstanceId { get; } = Interlocked.Increment(ref lastInstanceId);

    public abstract string Name { get; set; }

    public SaveFlags SaveFlags { get; set; }

    /// <summary>Removes the object at the end of this frame; until then, it runs as before.</summary>
    public void Destroy()
    {
        if (!destroyed)
            Engine.Current.DestroyAtFrameEnd(this);
    }

    /// <summary>Removes the object before the call returns.</summary>
    public void DestroyNow()
    {
        if (!destroyed)
            Remove();
    }

    /// <summary>Marks the object as destroyed and releases what it holds.</summary>
    internal abstract void Remove();

    public override string ToString() => $"{Name} ({GetType().Name})";
}

/// <summary>Marks objects that their owner makes afresh. Documents leave them out, and so do copies.</summary>
[Flags]
public enum SaveFlags
{
    None = 0,
    HiddenAndNeverSaved = 61,
}

public static class Liveness
{
    /// <summary>Whether the object exists and hasn't been destroyed. Safe on null; always ask this way.</summary>
    public static bool Alive([NotNullWhen(true)] this EngineObject? thing) => thing is { destroyed: false };
}
