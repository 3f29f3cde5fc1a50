namespace Ulvar.Utilities;

/// <summary>Refers to an object without keeping it alive.</summary>
public sealed class WeakReference<T>(T target, bool trackResurrection = false)
    where T : class
{
    readonly System.WeakReference<T> reference = new(target, trackResurrection);

    /// <summary>Null once the object is gone.</summary>
    public T? Target
    {
        get => reference.TryGetTarget(out var target) ? target : null;
        set => reference.SetTarget(value!);
    }
}
