/// <summary>The card table as it is stored: a list for each kind of card.</summary>
public sealed class AllTheCards
{
    public List<WeaponCardDefinition> weaponCardDefinitions = [];
    public List<WeaponPartCardDefinition> wpartCardDefinitions = [];
    public List<CommodityCardDefinition> commodityCardDefinitions = [];
    public List<MiscCardDefinition> miscCardDefinitions = [];
    public List<PerkCardDefinition> perkCardDefinitions = [];
    public List<GearCardDefinition> gearCardDefinitions = [];
    public List<BoostCardDefinition> boostCardDefinitions = [];
    public List<HeroCardDefinition> heroCardDefinitions = [];
}
