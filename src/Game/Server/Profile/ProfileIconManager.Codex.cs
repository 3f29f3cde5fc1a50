// A codex describes a player's clothes in one number: a byte for each slot, with the index of the gear in it.
public partial class ProfileIconManager
{
    const int BitsForSlot = 8;

    static readonly string[] codexSlots = ["face", "head", "helmet", "pads", "suit", "vest"];
    static readonly string[] skinOrder = ["face", "head", "helmet", "suit", "vest", "pads"];

    public static bool IsSlot(string gearSlot) => codexSlots.Contains(gearSlot);

    public static long BuildCodex(int face, int head, int helmet, int pads, int suit, int vest) =>
        InSlot("face", face)
        | InSlot("head", head)
        | InSlot("helmet", helmet)
        | InSlot("pads", pads)
        | InSlot("suit", suit)
        | InSlot("vest", vest);

    /// <summary>The codex for the gear in one of the player's loadouts.</summary>
    public static long BuildCodex(MetaCard? equipmentCard)
    {
        var codex = 0L;
        foreach (var id in equipmentCard?.AssignedIIDs ?? [])
        {
            var worn = Gear(ProfileManager.Instance.Card(ProfileManager.GearCardType, id)?.FID);
            if (Gear(worn?.baseID) is { } family)
                codex |= InSlot(family.gearSlot, family.gearSlotIndex);
        }
        return codex;
    }

    /// <summary>The family of gear with that index; if there is none, the slot's plain gear.</summary>
    public static GearCardDefinition? GetGearDef(
        IEnumerable<GearCardDefinition>? gearDefs,
        string gearSlot,
        int gearSlotIndex
    )
    {
        var ofSlot = (gearDefs ?? []).Where(gear => gear.gearSlot == gearSlot).ToList();
        return ofSlot.Find(gear => gear.gearSlotIndex == gearSlotIndex && gear.baseID.Length == 0)
            ?? ofSlot.Find(static gear => gear.gearSlotIndex == 0 && gear.baseID == gear.friendlyID);
    }

    /// <summary>The parts, separated by plus signs.</summary>
    public static string BuildSkinPartList(long codex, bool includePads) =>
        string.Join('+', BuildSkinPartListArray(codex, includePads));

    public static List<string> BuildSkinPartListArray(long codex, bool includePads)
    {
        var gearDefs = CardDefinitionManager.Instance.CardDefinitions<GearCardDefinition>();
        return
        [
            .. from slot in skinOrder
            where includePads || slot != "pads"
            let part = GetGearDef(gearDefs, slot, (byte)(codex >> Shift(slot)))?.skinPart
            where !string.IsNullOrEmpty(part)
            select part,
        ];
    }

    static GearCardDefinition? Gear(string? friendlyID) =>
        CardDefinitionManager.Instance.CardDefinition<GearCardDefinition>(friendlyID);

    static int Shift(string slot) => Array.IndexOf(codexSlots, slot) * BitsForSlot;

    static long InSlot(string slot, int index) => Shift(slot) is >= 0 and var shift ? (long)(byte)index << shift : 0;
}
