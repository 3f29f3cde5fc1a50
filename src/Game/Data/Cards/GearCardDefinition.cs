/// <summary>Something to wear, at one rank and level.</summary>
public sealed class GearCardDefinition : EquippableBaseCardDefinition
{
    public string gearSlot = ""; // "head", "vest", "suit", "pads", "helmet" or "face"
    public int gearSlotIndex; // distinguishes the gear of a slot in portraits
    public string skinPart = "";
    public int gearPoints;
    public bool isArmour;

    /// <param name="baseDef">The base of the gear's family.</param>
    public static string GetName(GearCardDefinition baseDef) => TextManager.Msg($"TX_Gear_{baseDef.friendlyID}_Name");

    /// <param name="baseDef">The base of the gear's family.</param>
    public static string GetDescription(GearCardDefinition baseDef) =>
        TextManager.Msg($"TX_Gear_{baseDef.friendlyID}_Desc");
}
