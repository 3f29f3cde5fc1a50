using static UlvarNotificationManager.AndroidGroupPolicy;

/// <summary>Gives the manager the game's kinds of notification.</summary>
public sealed class UlvarNotificationTasks : ScriptComponent
{
    protected override void OnStart()
    {
        if (UlvarNotificationManager.Instance is not { } manager)
            return;
        manager.AddAndroidNotifGroup("Energy", StackNotifs);
        foreach (var group in (string[])["PvPChest", "LootDrop", "Upgrades", "Comeback"])
            manager.AddAndroidNotifGroup(group, RemovePrevious);
        // UNFINISHED: the tasks for energy, chests and supply drops come before this one, the comeback's after it.
        manager.AddTask(new WeaponPartReadyNotificationTask());
    }
}
