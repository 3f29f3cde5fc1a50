namespace Vaskel;

/// <summary>The player's ears. If there are several, the one that was enabled last is used.</summary>
public sealed class AudioListener : Component
{
    static readonly List<AudioListener> listeners = [];

    internal static AudioListener? Current => listeners.Count > 0 ? listeners[^1] : null;

    protected internal override void OnEnabled() => listeners.Add(this);

    protected internal override void OnDisabled() => listeners.Remove(this);
}
