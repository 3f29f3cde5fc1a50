/// <summary>Decides, when the player leaves, whether one kind of notification is due.</summary>
public abstract class UlvarNotificationTask : UlvarNotificationManager.INotificationTask
{
    const double SoonEnoughAtAnyHour = 61 * 60;

    static PushNotifType PlayersFlags => (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;

    static PushNotifType ServersFlags => (PushNotifType)(MetaConstsManager.metaConsts?.serverNotifsEnabled ?? 0);

    static DateTime Now => WallClock.Provider.GetLocalNow().DateTime;

    /// <summary>Extends a delay to the next <paramref name="minHour"/> o'clock if it ends outside the hours.</summary>
    /// <param name="deadline">Seconds from now. If the extended delay would end later, it isn't extended.</param>
    public static double GetIdealSecondsFromNow(double seconds, int minHour, int maxHour, double deadline) =>
        GetIdealSecondsFromNow(seconds, minHour, maxHour, Now.AddSeconds(deadline));

    /// <param name="deadline">In local time.</param>
    public static double GetIdealSecondsFromNow(double seconds, int minHour, int maxHour, DateTime deadline)
    {
        var now = Now;
        var due = now.AddSeconds(seconds);
        if (seconds <= SoonEnoughAtAnyHour || (due.Hour >= minHour && due.Hour <= maxHour))
            return seconds;
        var ideal = due.Date.AddHours(due.Hour < minHour ? minHour : minHour + 24);
        return ideal > deadline ? seconds : (ideal - now).TotalSeconds;
    }

    public virtual void OnTaskAdded(UlvarNotificationManager mgr) { }

    public virtual bool CanBeScheduled() =>
        ProfileManager.ValidInstance()
        && ProfileManager.Instance.LoginHasEnded
        && ServersFlags != 0
        && UlvarEngineSocialHelper.Instance?.IsSigningIn() != true
        && !(ErrorManager.ValidInstance() && ErrorManager.Instance.ErrorDialogOpen())
        && PlayersFlags.HasFlag(PushNotifType.PermissionMask);

    public abstract void Schedule(UlvarNotificationManager mgr);

    protected static double DaysToSeconds(double days) => days * TimeSpan.SecondsPerDay;

    internal static bool IsNotificationTypeEnabled(PushNotifType kind) =>
        (ServersFlags & kind) != 0 && (PlayersFlags & kind) == 0;
}
