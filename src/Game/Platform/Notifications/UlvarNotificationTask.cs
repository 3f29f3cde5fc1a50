// UNFINISHED: nobody runs the tasks yet, and they don't wait for the login or for a sign-in that is under way.
/// <summary>Decides, when the player leaves, whether one kind of notification is due.</summary>
public abstract class UlvarNotificationTask
{
    static PushNotifType PlayersFlags => (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;

    static PushNotifType ServersFlags => (PushNotifType)MetaConstsManager.metaConsts.serverNotifsEnabled;

    public virtual bool CanBeScheduled() => ServersFlags != 0 && PlayersFlags.HasFlag(PushNotifType.PermissionMask);

    public abstract void Schedule(UlvarNotificationManager mgr);

    protected static bool IsNotificationTypeEnabled(PushNotifType kind) =>
        (ServersFlags & kind) != 0 && (PlayersFlags & kind) == 0;
}
