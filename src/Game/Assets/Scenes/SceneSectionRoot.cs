/// <summary>Lists the sections of a scene.</summary>
public sealed class SceneSectionRoot : ScriptComponent
{
    public List<SceneSection> sceneSections = [];

    Dictionary<string, SceneSection>? resolvedSectionMap;

    /// <summary>By name; of several with one name, the last. Sections that are listed later are not in it.</summary>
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
