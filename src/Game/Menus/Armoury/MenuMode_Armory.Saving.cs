// A loadout's card holds one weapon for each type, in the order in which the server's constants list the types.
public partial class MenuMode_Armory
{
    static string[] SavedTypes => MetaConstsManager.metaConsts.uiMissionGridVisibleTypes;

    /// <summary>Equips and saves a weapon for the kind of play that the armoury shows, or else for the one that the player is in.</summary>
    public static void EquipNewWeapon(string weaponID, Action onComplete)
    {
        var armoury = MenuController.CurrentScreen<MenuMode_Armory>();
        var missionType = armoury?.MissionType ?? BuffManager.Instance.RegisteredMissionType();
        if (armoury == null)
            Editor.RestoreEquippedCards(missionType); // the last screen may have left another kind's weapons there
        Editor.EquipWeapon(weaponID);
        SaveEquippedCards(missionType, onComplete);
    }

    /// <summary>Tells the server which weapons are equipped, if it doesn't know yet.</summary>
    /// <param name="onComplete">Runs once all requests are answered, even if the server refuses.</param>
    public static void SaveEquippedCards(string missionType, Action? onComplete)
    {
        var saver = Editor.SaverOf(missionType, SendIfChanged);
        saver.Save(
            Array.ConvertAll(
                SavedTypes,
                static type => ProfileManager.Instance.FindCard(Editor.GetEquippedWeapon(type))?.IID ?? MetaID.EmptySlot
            )
        );
        if (onComplete != null)
            saver.Finish(onComplete);
    }

    static void SendIfChanged(string missionType, MetaID[] equipped, Action onSaved, Action onRefused)
    {
        var loadout = WeaponManager.Instance.GetEquipWeaponCard(missionType);
        var changed = Enumerable
            .Range(0, equipped.Length)
            .Where(slot => loadout?.AssignedIIDs?.ElementAtOrDefault(slot) != equipped[slot])
            .ToList();
        if (loadout == null || changed.Count == 0)
            onSaved();
        else
            Attach(loadout, equipped, BringOthersAlong, onRefused);

        void BringOthersAlong()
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
            onSaved();
        }
    }

    /// <summary>
    /// Other loadouts copy the campaign's where the player hasn't chosen, or can't choose the weapon.
    /// </summary>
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
            Attach(loadout, weapons, onSaved: null, onRefused: null);
    }

    static void Attach(MetaCard loadout, MetaID[] weapons, Action? onSaved, Action? onRefused) =>
        ProfileManager.Instance.RequestAttachIIDs(
            loadout.IID!,
            weapons,
            reply =>
            {
                if (reply.AckResponse())
                {
                    Log.Error("RequesAttachIIDs : True");
                    onRefused?.Invoke();
                    return;
                }
                onSaved?.Invoke();
            }
        );
}
