namespace Ulvar;

/// <summary>
/// The value of a property before any graph changed it. All controllers that change the property share this, since each
/// might otherwise find it in the middle of another's movement.
/// </summary>
sealed class GraphOriginal
{
    static readonly Dictionary<(EngineObject Instance, object Property), GraphOriginal> originals = [];

    readonly (EngineObject, object) key;
    int claims;

    static GraphOriginal() => Engine.Ended += originals.Clear;

    GraphOriginal((EngineObject, object) key, Action putBack) => (this.key, PutBack) = (key, putBack);

    public Action PutBack { get; }

    /// <summary>Call before a controller changes the property, and <see cref="GiveUp"/> once it is restored.</summary>
    public static GraphOriginal Claim<TOwner, T>(TOwner instance, GraphProperty<TOwner, T> property)
        where TOwner : EngineObject
    {
        if (!originals.TryGetValue((instance, property), out var original))
            originals[(instance, property)] = original = new((instance, property), property.Restorer(instance));
        original.claims++;
        return original;
    }

    public void GiveUp()
    {
        if (--claims == 0)
            originals.Remove(key);
    }
}
