namespace Ulvar;

/// <summary>Marks a place for a camera.</summary>
public sealed class CameraProxy : ScriptComponent
{
    static readonly List<CameraProxy> globalActiveList = [];

    /// <summary>Vertical, in degrees.</summary>
    [Authored("fieldOfView")]
    public float FieldOfView { get; set; } = 60;

    /// <summary>All enabled proxies.</summary>
    public static IReadOnlyList<CameraProxy> GlobalActiveList => globalActiveList;

    public static int GlobalProxyListSize() => globalActiveList.Count;

    protected override void OnEnabled() => globalActiveList.Add(this);

    protected override void OnDisabled() => globalActiveList.Remove(this);
}
