namespace Ulvar;

/// <summary>Marks a place from which a camera may look.</summary>
public sealed class CameraProxy : ScriptComponent
{
    static readonly List<CameraProxy> globalActiveList = [];

    /// <summary>Degrees from top to bottom.</summary>
    [Authored("fieldOfView")]
    public float FieldOfView { get; set; } = 60;

    /// <summary>All that are enabled now.</summary>
    public static IReadOnlyList<CameraProxy> GlobalActiveList => globalActiveList;

    public static int GlobalProxyListSize() => globalActiveList.Count;

    protected override void OnEnabled() => globalActiveList.Add(this);

    protected override void OnDisabled() => globalActiveList.Remove(this);
}
