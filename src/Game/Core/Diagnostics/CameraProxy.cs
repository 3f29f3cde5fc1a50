namespace Ulvar;

/// <summary>Marks a place from which a camera may look.</summary>
public sealed class CameraProxy : ScriptComponent
{
    static readonly List<CameraProxy> globalActiveList = [];

    public float fieldOfView = 60; // degrees from top to bottom

    /// <summary>All that are enabled now.</summary>
    public static IReadOnlyList<CameraProxy> GlobalActiveList => globalActiveList;

    protected override void OnEnabled() => globalActiveList.Add(this);

    protected override void OnDisabled() => globalActiveList.Remove(this);
}
