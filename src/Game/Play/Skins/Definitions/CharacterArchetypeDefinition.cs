/// <summary>A kind of body: the rig that skins are put on.</summary>
public sealed class CharacterArchetypeDefinition : CardDefinition
{
    public string avatarPrefab = ""; // asset path of the rig
    public List<string> bodyParts = []; // for authors of skins; the game doesn't use it
}
