/*
 * Presents a part's upgraded value with a timeline and then hands control back through a callback.
 * Play reads the statistic as it stands, so the upgrade has to be applied before it is called. A
 * click and the timeline's end event both lead to Dismiss, which hides the widget and runs the
 * callback.
 */
using Ulvar;

/// <summary>Shows off a part's new level. It ends by itself, or with a click.</summary>
public sealed class UpgradeSequence : XUIWidget
{
    public const string EndEvent = "End";

    public TimelineController timeline = null!;
    public XUIButtonHelper buttonDismiss = null!;
    public UIImage uiImagePart = null!;
    public UITextBlock uiTextBlockPart = null!;
    public UITextBlock uiTextBlockValue = null!;

    Action? onEnd;

    public bool IsPlaying => SceneObject.Active;

    /// <summary>Holds back the player's own level-up until the sequence is dismissed.</summary>
    public static void Announce(bool coming) =>
        MenuOverlay_TopStrip.GetInstance()?.SetHint_InWeaponUpgradeSequence(coming);

    public void Play(WeaponCardDefinition weapon, string partType, Action then)
    {
        var stat = PartTypes.StatOf(partType);
        uiImagePart.AtlasSprite = MenuMode_Helpers.GetWeaponPartSpriteXL(partType);
        uiTextBlockPart.Text = PartTypes.NameOf(stat);
        uiTextBlockValue.Text = PartTypes.Format(stat, WeaponManager.Instance.GetWeaponStat(weapon.friendlyID, stat));
        onEnd = then;
        buttonDismiss.OnClick(Dismiss);
        Announce(true);
        SceneObject.Active = true;
        timeline.EventCallback = OnTimelineEvent;
        timeline.PlayRange("Play", forceUpdate: true);
    }

    public void Dismiss()
    {
        Announce(false);
        SceneObject.Active = false;
        // Taken out and cleared before it runs, so a second Dismiss can't run it again, and a
        // callback that calls Play keeps the new onEnd it sets.
        var then = onEnd;
        onEnd = null;
        then?.Invoke();
    }

    TimelineEventCallbackData.ReturnType OnTimelineEvent(TimelineEventCallbackData data)
    {
        if (MenuMode.EventOf(data) == EndEvent)
            Dismiss();
        return TimelineEventCallbackData.ReturnType.Continue;
    }
}
