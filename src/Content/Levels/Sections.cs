namespace Vaskel.Content;

/// <summary>The parts of a level that are there only in the missions whose scenarios ask for them.</summary>
public static class Sections
{
    public static SceneObject Named(string name, params Part[] parts) =>
        Build.Object(name, [.. parts, Build.With<SceneSection>()]);

    /// <summary>Lets the game find all the sections of a finished level.</summary>
    public static void ListIn(SceneObject level) =>
        level.Add<SceneSectionRoot>().sceneSections = level.GetAllBelow<SceneSection>(includeInactive: true);
}
