// A loadout's card holds one weapon for each type, in the order in which the server's constants list the types.
public partial class MenuMode_Armory
{
    static string[] SavedTypes => MetaConstsManager.metaConsts.uiMissionGridVisibleTypes;

    /// <summary>Tells the server which weapons are equipped, if that has changed.</summary>
    /// <param name="onComplete">Also called when the server refuses.</param>
    public static void SaveEquippedCards(string missionType, Action? onComplete)
    {
        var loadout = WeaponManager.Instance.GetEquipWeaponCard(missionType);
        var equipped = Array.ConvertAll(
            SavedTypes,
            static type => ProfileManager.Instance.FindCard(Editor.GetEquippedWeapon(type))?.IID ?? MetaID.EmptySlot
        );
        var changed = Enumerable
            .Range(0, equipped.Length)
            .Where(slot => loadout?.AssignedIIDs?.ElementAtOrDefault(slot) != equipped[slot])
            .ToList();
        if (loadout == null || changed.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        Attach(loadout, equipped, OnSaved);

        void OnSaved()
        {
            if (missionType is not (MissionManager.pvpMissionType or MissionManager.arenaMissionType))
            {
                BringAlong(
                    MissionManager.pvpMissionType,
                    equipped,
                    changed.Where(static slot => SavedTypes[slot] == MissionManager.rifleMissionType)
                );
                BringAlong(MissionManager.arenaMissionType, equipped, changed);
            }
            onComplete?.Invoke();
        }
    }

    /// <summary>Another loadout follows the campaign's until the player has chosen for it, and where it holds a weapon that he can't choose.</summary>
    static void BringAlong(string missionType, MetaID[] equipped, IEnumerable<int> changedSlots)
    {
        if (WeaponManager.Instance.GetEquipWeaponCard(missionType) is not { } loadout)
            return;
        MetaID[] weapons = [.. loadout.AssignedIIDs ?? equipped];
        foreach (var slot in changedSlots.Where(slot => slot < weapons.Length))
        {
            if (
                WeaponManager.WeaponDefinition(ProfileManager.Instance.FindCard(weapons[slot])?.FID) is
                { hideInMenu: true }
            )
                weapons[slot] = equipped[slot];
        }
        if (loadout.AssignedIIDs?.SequenceEqual(weapons) != true)
            Attach(loadout, weapons, then: null);
    }

    static void Attach(MetaCard loadout, MetaID[] weapons, Action? then) =>
        ProfileManager.Instance.RequestAttachIIDs(
            loadout.IID!,
            weapons,
            reply =>
            {
                if (reply.AckResponse())
                    Log.Error("RequesAttachIIDs : True");
                then?.Invoke();
            }
        );
}
