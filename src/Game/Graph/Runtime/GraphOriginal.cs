namespace Ulvar;

/// <summary>
/// What a property was before any graph changed it. All controllers that change it share this, since each would find it in
/// the middle of another's movement.
/// </summary>
sealed class GraphOriginal
{
    static readonly Dictionary<(EngineObject Instance, object Property), GraphOriginal> originals = [];

    readonly (EngineObject, object) key;
    int claims;

    static GraphOriginal() => Engine.Ended += originals.Clear;

    GraphOriginal((EngineObject, object) key, Action putBack) => (this.key, PutBack) = (key, putBack);

    public Action PutBack { get; }

    /// <summary>For a controller that is about to change the property. It gives it up when it has put it back, or ends.</summary>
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
