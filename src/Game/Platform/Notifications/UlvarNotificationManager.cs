/*
 * Handles notifications in both directions. Outgoing requests are drafted and held as pending in a
 * group; when the player leaves or quits, ScheduleNotificationTasks lets the tasks add theirs,
 * then the pre-schedule listeners, and only then posts what is pending. Incoming notifications
 * wait in a queue that OnFrame empties to the listeners, as long as dispatch isn't suppressed.
 * OnStart sets up both directions from the public switches, so requests made before it are refused
 * unless EnableScheduling was called.
 */
using Payload = System.Collections.Generic.Dictionary<string, string>;

/// <summary>
/// Whenever the player leaves the window, schedules the notifications that its tasks request. Cancels them when he
/// returns.
/// </summary>
public sealed partial class UlvarNotificationManager : MonoSingleton<UlvarNotificationManager>
{
    public const int Refused = -1;

    const string Tag = "[UlvarNotificationManager]";
    /// <summary>
    /// Two years of 365 days, which is 63,072,000 seconds. A delay of exactly this length is still
    /// accepted.
    /// </summary>
    const double MostSecondsAhead = 730 * 24 * 3600;

    public bool enableFromStart = true;
    public bool dispatchFromStart = true;
    /// <summary>
    /// Applies at the start too, not only on return: OnStart and OnPause both read it.
    /// </summary>
    public bool cancelNotificationsOnResume = true;
    public string defaultTitleText = "NOTIF_Default_Title";
    public string smallIcon = ""; // a picture's file, or the name of one of the desktop's icons
    public string largeIcon = ""; // used instead of the small one if set

    readonly List<INotificationTask> tasks = [];
    readonly Queue<UlvarNotification> notifications = [];
    Action<UlvarNotification>? notificationListeners;
    Action<UlvarNotificationManager>? schedulerListeners;
    /// <summary>
    /// True from the beginning, so notifications queued before OnStart wait until
    /// ResumeNotificationDispatch instead of going to listeners that may not have registered yet.
    /// </summary>
    bool suppressNotificationDispatch = true;
    bool killIncomingNotifications;
    /// <summary>
    /// Remembers the last pause, so that quitting while paused doesn't run the tasks a second time.
    /// </summary>
    bool appSuspended;

    public interface INotificationTask
    {
        void OnTaskAdded(UlvarNotificationManager mgr);

        /// <summary>
        /// Asked anew each time the tasks are run, immediately before Schedule, which is skipped on
        /// false.
        /// </summary>
        bool CanBeScheduled();

        void Schedule(UlvarNotificationManager mgr);
    }

    public INotifier Notifier { get; } = LocalNotifier.Start();

    public bool SchedulingEnabled { get; private set; }

    /// <summary>A desktop needs no permission.</summary>
    public bool HasUserPermission() => true;

    /// <summary>
    /// Affects later requests only. Those already pending stay in their groups.
    /// </summary>
    public void EnableScheduling(bool enable) => SchedulingEnabled = enable;

    public void AddTask(INotificationTask task)
    {
        // There is no check for duplicates: a task added twice is also run twice. It is in the
        // list before OnTaskAdded is called.
        tasks.Add(task);
        task.OnTaskAdded(this);
    }

    public void AddNotificationListener(Action<UlvarNotification> listener) => notificationListeners += listener;

    public void RemoveNotificationListener(Action<UlvarNotification> listener) => notificationListeners -= listener;

    /// <summary>Called after the tasks, while notifications can still be added.</summary>
    public void AddPreScheduleNotificationListener(Action<UlvarNotificationManager> listener) =>
        schedulerListeners += listener;

    public void RemovePreScheduleNotificationListener(Action<UlvarNotificationManager> listener) =>
        schedulerListeners -= listener;

    /// <summary>Schedules a notification, which is posted when the player leaves.</summary>
    /// <returns>Its number, or <see cref="Refused"/>.</returns>
    public int ScheduleGroupNotification(
        string groupID,
        string userId,
        double secondsFromNow,
        string bodyText,
        Payload? userInfo,
        bool textAlreadyLocalised = false,
        string titleText = ""
    )
    {
        // Written as a negation so that NaN is refused along with zero and negative delays;
        // "secondsFromNow <= 0" would let NaN through.
        if (!(secondsFromNow > 0) || !SchedulingEnabled)
            return Refused;
        var request = $"{Tag} ScheduleLocalNotification({userId})";
        // Must come before the log line below, because AddSeconds throws if the date would pass
        // the year 9999.
        if (secondsFromNow > MostSecondsAhead)
        {
            Log.Error($"{request} Rejected : too far ahead; secondsFromNow={secondsFromNow}");
            return Refused;
        }
        Log.Info($"{request} <{bodyText}> @ {WallClock.Provider.GetLocalNow().DateTime.AddSeconds(secondsFromNow)}");
        // The request is only stored here, in the default group if groupID is unknown. It reaches
        // the notifier when ScheduleNotificationTasks posts what is pending.
        var pending = Draft(userId, secondsFromNow, titleText, bodyText, userInfo, textAlreadyLocalised);
        (groups.GetValueOrDefault(groupID) ?? groups[DefaultGroup]).Pending.Add(pending);
        return pending.Number;
    }

    public int ScheduleLocalNotification(
        string userId,
        double secondsFromNow,
        string bodyText,
        Payload? userInfo,
        bool textAlreadyLocalised = false,
        string titleText = ""
    ) =>
        ScheduleGroupNotification(
            DefaultGroup,
            userId,
            secondsFromNow,
            bodyText,
            userInfo,
            textAlreadyLocalised,
            titleText
        );

    public void ScheduleLocalNotificationNow(
        string userId,
        string bodyText,
        Payload? userInfo,
        bool textAlreadyLocalised = false,
        string titleText = ""
    )
    {
        // Goes straight to the notifier with a delay of 0, which ScheduleGroupNotification would
        // refuse. It therefore belongs to no group's pending list and doesn't wait for the player
        // to leave.
        if (!SchedulingEnabled)
            return;
        Log.Info($"{Tag} ScheduleLocalNotificationNow({userId}) <{bodyText}>");
        Notifier.Schedule(NoticeOf(Draft(userId, 0, titleText, bodyText, userInfo, textAlreadyLocalised)));
    }

    public void ScheduleNotificationTasks()
    {
        if (!SchedulingEnabled)
            return;
        // The filter is lazy: each task is asked just before it is run and so sees what earlier
        // tasks have scheduled. Schedule must not call AddTask, since changing the list during the
        // loop throws.
        foreach (var task in tasks.Where(static task => task.CanBeScheduled()))
            task.Schedule(this);
        schedulerListeners?.Invoke(this);
        PostPending();
    }

    /// <param name="killIncomingNotifications">Whether to drop waiting notifications and new ones.</param>
    public void StopNotificationDispatch(bool killIncomingNotifications)
    {
        (suppressNotificationDispatch, this.killIncomingNotifications) = (true, killIncomingNotifications);
        // Without this flag the waiting notifications are kept and new ones still join them, to be
        // delivered after dispatch resumes.
        if (killIncomingNotifications)
            notifications.Clear();
    }

    public void ResumeNotificationDispatch() => suppressNotificationDispatch = killIncomingNotifications = false;

    public void EnqueueUlvarNotification(UlvarNotification.Type type, bool resumedApp, Payload? userInfo)
    {
        if (!killIncomingNotifications)
            notifications.Enqueue(new UlvarNotification(type, resumedApp, userInfo));
    }

    protected override void OnStart()
    {
        if (enableFromStart)
            EnableScheduling(true);
        CheckForNotifications();
        if (dispatchFromStart)
            ResumeNotificationDispatch();
        if (cancelNotificationsOnResume)
            CancelAllScheduledLocalNotifications();
    }

    protected override void OnFrame()
    {
        // The flag is read again for each notification, so a listener that stops dispatch keeps
        // the rest from being delivered in this frame. A notification that can't be dispatched has
        // already left the queue and is dropped.
        while (!suppressNotificationDispatch && notifications.TryDequeue(out var notification))
        {
            if (notification.CanBeDispatched())
                notificationListeners?.Invoke(notification);
        }
    }

    protected override void OnPause(bool paused)
    {
        appSuspended = paused;
        if (paused)
        {
            ScheduleNotificationTasks();
            return;
        }
        if (cancelNotificationsOnResume)
            CancelAllScheduledLocalNotifications();
        CheckForNotifications();
    }

    protected override void OnQuit()
    {
        // Quitting without a preceding pause must still run the tasks, and this has to happen
        // before LeaveBehind, so that the notifier has received their notifications.
        if (!appSuspended)
            OnPause(true);
        Notifier.LeaveBehind();
    }
}
