/*
 * Registers the notification groups and then the tasks once at start, and does nothing if there is
 * no manager.
 */
using static UlvarNotificationManager.AndroidGroupPolicy;

/// <summary>Adds the game's notification tasks to the manager.</summary>
public sealed class UlvarNotificationTasks : ScriptComponent
{
    protected override void OnStart()
    {
        if (UlvarNotificationManager.Instance is not { } manager)
            return;
        // Groups come first because AddTask calls the task's OnTaskAdded at once, and a request
        // for an unknown group falls back to the default one.
        manager.AddAndroidNotifGroup("Energy", StackNotifs);
        foreach (var group in (string[])["PvPChest", "LootDrop", "Upgrades", "Comeback"])
            manager.AddAndroidNotifGroup(group, RemovePrevious);
        manager.AddTask(new EnergyRechargedNotificationTask());
        manager.AddTask(new PvPChestReadyNotificationTask());
        manager.AddTask(new LootDropReadyNotificationTask());
        manager.AddTask(new WeaponPartReadyNotificationTask());
        manager.AddTask(new NotPlayedRecentlyNotificationTask());
    }
}
