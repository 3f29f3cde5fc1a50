/// <summary>Lists the sections of a scene.</summary>
public sealed class SceneSectionRoot : ScriptComponent
{
    public List<SceneSection> sceneSections = [];

    Dictionary<string, SceneSection>? resolvedSectionMap;

    /// <summary>The sections by name; if several share a name, the last one. Omits sections listed later.</summary>
    public Dictionary<string, SceneSection> ResolvedSectionMap
    {
        get
        {
            if (resolvedSectionMap != null)
                return resolvedSectionMap;
            resolvedSectionMap = [];
            foreach (var section in sceneSections)
                resolvedSectionMap[section.Name] = section;
            return resolvedSectionMap;
        }
    }

    public SceneSection? NamedSection(string id) => ResolvedSectionMap.GetValueOrDefault(id);

    /// <summary>False if there is no such section.</summary>
    public bool ShowNamedSection(string id, bool state)
    {
        if (NamedSection(id) is not { } section)
            return false;
        section.SceneObject.Active = state;
        return true;
    }

    public void ShowAllSections(bool state)
    {
        foreach (var section in sceneSections)
            section.SceneObject.Active = state;
    }
}
