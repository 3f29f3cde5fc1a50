using System.Globalization;

/// <summary>Posts a boast to the player's cartel, and keeps him from doing so again too soon, also after a restart.</summary>
public sealed class BragTimer(string prefKey)
{
    DateTime lastTime = Read(prefKey);
    bool posting;
    long secondsShown = -1;

    public TimeSpan Remaining =>
        lastTime.AddSeconds(MetaConstsManager.metaConsts.bragBlockerDuration_Generic)
        - ProfileManager.Instance.GetServerTime();

    /// <summary>Lets a button count down, and enables it at the end if there is something to boast of.</summary>
    public void Show(XUIButtonHelper? button, string captionKey, bool offered)
    {
        var left = Remaining;
        var seconds = (long)Math.Max(0, Math.Ceiling(left.TotalSeconds));
        if (seconds != secondsShown)
            button?.SetText(seconds == 0 ? TextManager.Msg(captionKey) : MenuMode_Helpers.FormatTimeShort(left));
        if (seconds != secondsShown && seconds > 0)
            UITextTyper.UseTyper(button?.GetUITextBlock(), enable: false, restart: false); // a clock isn't typed
        secondsShown = seconds;
        if (button?.IsEnabled() != (offered && seconds == 0))
            button?.EnableButton(offered && seconds == 0);
    }

    /// <param name="texts">The parts of the message; if there are none, nothing is sent.</param>
    public void Post(string[]? texts, Action? onPosted)
    {
        if (posting || texts is not [_, ..])
            return;
        posting = true;
        ChatHelpers.AskServer(
            done => ProfileManager.Instance.RequestCartelChatPutNew(texts, done),
            () =>
            {
                posting = false;
                lastTime = ProfileManager.Instance.GetServerTime();
                PlayerPrefsHelper.WriteString(prefKey, lastTime.Ticks.ToString(CultureInfo.InvariantCulture));
                ChatCartelManager.Instance.RequestUpdate();
                onPosted?.Invoke();
            },
            () => posting = false
        );
    }

    static DateTime Read(string key) =>
        long.TryParse(PlayerPrefsHelper.ReadString(key, "0"), CultureInfo.InvariantCulture, out var ticks)
        && ticks >= 0
        && ticks < DateTime.MaxValue.Ticks / 2
            ? new DateTime(ticks, DateTimeKind.Utc)
            : DateTime.MinValue;
}
