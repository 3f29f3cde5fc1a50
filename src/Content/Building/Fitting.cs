namespace Vaskel.Content;

/// <summary>A component of the object, with its values.</summary>
sealed class Fitting<T>(Action<T>? set) : Part
    where T : Component, new()
{
    internal override void AddTo(Assembly assembly, in Matrix4x4 place)
    {
        var component = assembly.Object.Add<T>();
        set?.Invoke(component);
    }
}
