namespace Ulvar;

/// <summary>A value in the scene that a timeline sets, treated as up to four numbers.</summary>
sealed class AnimatedValue(EngineObject? owner, Func<Vector4> read, Action<Vector4> write)
{
    /// <summary>False once the object with the value has been destroyed.</summary>
    public bool Alive => owner == null || owner.Alive();

    public Vector4 Value
    {
        get => read();
        set => write(value);
    }
}
