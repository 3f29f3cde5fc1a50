/// <summary>
/// The root of one part's model. A part whose name ends in "_Barrel" or "_Barrel_02" is fitted to another part's
/// transform "locator_Barrel".
/// </summary>
public sealed class MetaWeaponPart : ScriptComponent
{
    readonly Dictionary<string, Transform> locatorMap = [];
    string? partName;

    /// <summary>The locator on another part to which this part is fitted.</summary>
    public static Transform? FindParent(SceneObject child, IEnumerable<SceneObject> instances) =>
        instances
            .Where(other => other != child)
            .Select(other => other.Get<MetaWeaponPart>()?.FindLocator(child))
            .FirstOrDefault(static locator => locator != null);

    public static Transform? FindPart(string name, IEnumerable<SceneObject> instances) =>
        instances.FirstOrDefault(instance => instance.Get<MetaWeaponPart>()?.PartName() == name)?.Transform;

    public string PartName() =>
        partName ??=
            Name.Split('_') is [.., var name, var number] && int.TryParse(number, out _) ? name : Name.Split('_')[^1];

    public Transform? FindLocator(SceneObject other) =>
        other.Get<MetaWeaponPart>() is { } part ? locatorMap.GetValueOrDefault(part.PartName()) : null;

    public void EnumerateLocators(string locatorPrefix)
    {
        foreach (var candidate in SceneObject.GetAllBelow<Transform>(includeInactive: true))
        {
            if (candidate.Name.Split('_') is [var first, .., var key] && first.Contains(locatorPrefix))
                locatorMap[key] = candidate;
        }
    }

    protected override void OnWake()
    {
        foreach (var link in SceneObject.GetAllBelow<Ulvar.PrefabLink>(includeInactive: true))
            link.Wake();
        EnumerateLocators("locator");
    }
}
