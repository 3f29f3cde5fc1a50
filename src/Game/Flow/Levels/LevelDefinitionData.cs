/// <summary>Scenes that load together under one name.</summary>
public sealed class LevelDefinitionData
{
    public string groupID = "";
    public string groupType = "";
    public string[] groupScenePaths = []; // in the order in which they load
}
