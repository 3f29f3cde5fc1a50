/// <summary>A kind of body: the rig that skins are put on.</summary>
public sealed class CharacterArchetypeDefinition : CardDefinition
{
    public string avatarPrefab = ""; // asset path of the rig
    public List<string> bodyParts = []; // for whoever writes skins for it; the game doesn't look
}
