namespace Ulvar;

// Everything that happens along the timeline, in order of time. Playing on only has to look at what comes next.
public sealed partial class TimelineController
{
    Command[]? commands;
    int next; // the first command that the shown time hasn't reached

    /// <summary>The start or end of a thread's span.</summary>
    readonly record struct Command(float Time, bool IsStart, TimelineThreadAnimation Thread, int Depth, Jump? Jump);

    void BuildCommands()
    {
        if (commands != null)
            return;
        var list = new List<Command>(threadAnimations.Length * 2);
        foreach (var thread in threadAnimations)
        {
            if (!thread.threadComponent.Alive())
                continue;
            var item = thread.threadComponent.SceneObject;
            if (item.Get<TimelineRange>() is { } range)
            {
                Register(range, thread);
                continue;
            }
            thread.marker = item.Get<TimelineEvent>();
            var jump = item.Get<TimelineJump>() is { } marker ? new Jump(marker, thread) : null;
            if (jump != null)
                jumps.Add(jump);
            var depth = item.GetAllAbove<Transform>(includeInactive: true).Count;
            list.Add(new Command(thread.startTime, IsStart: true, thread, depth, jump));
            list.Add(new Command(thread.endTime, IsStart: false, thread, depth, jump));
        }
        // At the same time, whatever is higher in the scene comes first.
        commands =
        [
            .. list.OrderBy(command => command.Time)
                .ThenBy(command => command.Depth)
                .ThenBy(command => command.Thread.threadID),
        ];
    }

    /// <summary>Jumps to a time without playing what is in between.</summary>
    /// <returns>Whether a callback or a jump changed the time; the same goes for the methods below.</returns>
    bool GoTo(float time)
    {
        if (playing == null)
            return true;
        var from = shownTime;
        shownTime = time;
        for (next = 0; next < commands!.Length && commands[next].Time <= time; next++)
        {
            var (_, isStart, thread, _, _) = commands[next];
            if (!isStart || time >= thread.endTime)
                continue;
            Include(thread);
            // Going back almost to a thread's start, or on almost to its end, also raises the event.
            const float here = 0.001f;
            if (time - thread.startTime < here && from - thread.startTime >= here && Raise(thread, OnStartTime))
                return true;
            if (thread.endTime - time < here && thread.endTime - from >= here && Raise(thread, OnEndTime))
                return true;
        }
        return JumpAhead(time);
    }

    bool PlayForward(float time)
    {
        var from = shownTime;
        while (next < commands!.Length && commands[next].Time <= time)
        {
            var (at, isStart, thread, _, jump) = commands[next++];
            shownTime = at;
            if (isStart && time < thread.endTime)
                Include(thread);
            if (isStart ? from < at && Raise(thread, OnStartTime) : Raise(thread, OnEndTime))
                return true;
            if (jump?.IsForward == isStart && TryJump(jump))
                return true;
        }
        shownTime = time;
        return JumpAhead(time);
    }

    bool PlayBackward(float time)
    {
        while (next > 0)
        {
            var (at, isStart, thread, _, _) = commands![next - 1];
            if (isStart ? at < time : at <= time)
                break;
            next--;
            shownTime = at;
            if (!isStart && thread.startTime <= time)
                Include(thread);
            if (Raise(thread, isStart ? OnStartTime : OnEndTime))
                return true;
        }
        shownTime = time;
        return JumpAhead(time);
    }

    void Include(TimelineThreadAnimation thread)
    {
        if (thread.plays)
            return;
        thread.plays = true;
        playing!.Add(thread);
    }
}
