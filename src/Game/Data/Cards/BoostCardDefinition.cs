/// <summary>Raises the perk in one slot of a loadout. The bonus grows evenly from here to the next definition.</summary>
public sealed class BoostCardDefinition : CardDefinition
{
    public string baseID = ""; // the definition that names the slot; empty where this one does
    public int slotNumber;
    public int level;
    public float bonus; // percent

    public override void CardInstanceDelegate(MetaCard card, string initialiser) => card.FID = initialiser;
}
