/*
 * Shows the game's dialogs one at a time, each filled with sample content. In every class Compose
 * returns the scene object that a builder such as PlainDialogs or Bubbles makes. Where Populate is
 * overridden, it receives a copy, gets the dialog's own component from it and writes texts,
 * pictures and visibility through that component's fields. The null-forgiving marks only quiet the
 * compiler, so a component or field that a builder leaves out stops the exhibit with an exception
 * instead of leaving a gap. The classes share no state, and they can be changed independently.
 */
using Vaskel.Content.Screens;

namespace Vaskel.Showroom.Exhibits;

public sealed class DialogOptions : ScreenExhibit
{
    protected override SceneObject Compose() => OptionsDialog.Make();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_InGameOptions>()!;
        // The slider stands at 0.7 and its handler does nothing, so moving it here changes no
        // setting.
        view.sliderTouchSensitivity!.PopulateAsShare(0.7f, static _ => { });
        view.uiElementPinchToZoom.SetPresent(false);
        view.uiElementPressureTouchShoot.SetPresent(false);
        view.uiElementPressureFireSensitivity.SetPresent(false);
        // The image is looked up by type alone, so a second UIImage under this button could change
        // which one gets the sprite for "on".
        view.buttonToggleMusic!.SceneObject.GetBelow<UIImage>()!.AtlasSprite = XUIOptionPanelToggle.SpriteFor(true);
    }
}

public sealed class DialogReminders : ScreenExhibit
{
    protected override SceneObject Compose() => RightStrip.NotificationsDialog();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_Notifications>()!;
        view.uiTextBlockReach!.Text = TextManager.Msg("TX_NOTIFDIALOG_Reach_No");
        // Each kind completes a text key, so "Energy" asks for TX_NOTIFDIALOG_Kind_Energy. A kind
        // added here needs a text under the same pattern.
        foreach (var kind in (string[])["Energy", "Crafting", "Reward", "Comeback"])
        {
            // The rows aren't part of what Compose builds. Toggle returns the element to put into
            // the list and hands out the row's component, which the next line fills.
            view.uiStackPanelList!.AddChild(OptionRows.Toggle(out var row));
            row.Populate(TextManager.Msg($"TX_NOTIFDIALOG_Kind_{kind}"), true, static _ => { });
        }
    }
}

public sealed class DialogConfirmation : ScreenExhibit
{
    protected override SceneObject Compose() => PlainDialogs.Confirmation();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_GenericConfirmation>()!;
        // The title is reached by the name of its object and not through the view, so this string
        // has to match the name that the builder gives.
        UIHelper.SetTextBlockText(copy, "TextBlock: Header Title", TextManager.Msg("TX_DIALOG_Quit_Title"));
        view.SetPrompt(TextManager.Msg("TX_DIALOG_Quit_Prompt"));
        view.buttonNegativeActionParent!.Get<XUIButtonHelper>()!.SetText("Stay");
        view.buttonPositiveActionParent!.Get<XUIButtonHelper>()!.SetText("Quit");
        view.buttonPositiveActionParent.Column = 1;
        // This question has only two answers, Stay and Quit, so the purchase button is hidden.
        view.buttonPurchaseActionParent.SetShown(false);
    }
}

public sealed class DialogTutorial : ScreenExhibit
{
    protected override SceneObject Compose() => PlainDialogs.Tutorial();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_Tutorial>()!;
        view.uiTextBlockDialogTitle!.Text = "One thing more";
        view.uiTextBlockDialogDesc!.Text = "The office wants a name for its files. It needn't be your own.";
        view.xuiButtonInputText!.SetText("Heron");
    }
}

/// <summary>
/// Has no Populate, so the battle log appears just as its builder leaves it, with no sample entries
/// added here.
/// </summary>
public sealed class DialogBattleLog : ScreenExhibit
{
    protected override SceneObject Compose() => PlainDialogs.BattleLog();
}

public sealed class DialogEmpty : ScreenExhibit
{
    protected override SceneObject Compose() => PlainDialogs.Empty();

    protected override void Populate(SceneObject copy) =>
        MenuMode_Helpers.SetTextBlockText(copy, "TextBlock: Header Title", "Nothing to report");
}

public sealed class DialogPlayerProfile : ScreenExhibit
{
    protected override SceneObject Compose() => PlainDialogs.PlayerProfile();

    protected override void Populate(SceneObject copy)
    {
        // The figure isn't part of the dialog. It is made from a character template and copied
        // here, then hung into the dialog's viewer.
        var figure = Content.Characters.Agency.Spotter.ToTemplate("Spotter").Copy();
        var place = copy.Get<ModalDialog_PlayerProfile>()!.spawnViewer!.objectRoot!;
        // Without keepWorldPose the figure's pose counts from the viewer's root, so it moves to
        // where the dialog wants it. Keeping the world pose would leave it standing where it was
        // made.
        figure.Transform.SetParent(place.Transform, keepWorldPose: false);
        // The layer has to go down to every child, because changing the root alone would leave the
        // parts of the body on their old layers.
        Helper.SetLayer(figure, MenuLayers.Character, recursive: true);
    }
}

public sealed class DialogToolTip : ScreenExhibit
{
    protected override SceneObject Compose() => Bubbles.ToolTip();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_ToolTip>()!;
        view.Enabled = false; // it would look for what it points at
        // Texts and images are two lists in step: the first line is a heading and has null for its
        // image, the second goes with the cash icon, the third with the cards. A line added to one
        // list needs its partner in the other.
        view.ShowTexts(["This chest holds", "1,200 to 1,800 in cash", "Three cards, of which one at least is rare"]);
        view.ShowImages([null!, Icon.Cash.Name, Icon.Cards.Name]);
        // With the component disabled, the bubble is placed by hand.
        view.uiCanvasItem!.Offset = new Vector2(400, 240);
    }
}

public sealed class DialogStarReward : ScreenExhibit
{
    protected override SceneObject Compose() => Bubbles.StarBarReward();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_StarBarPopup>()!;
        view.Enabled = false; // it would look for what it points at
        (view.uiTextBlockTitle!.Text, view.uiTextBlockPrompt!.Text) = ("Reward", "Win four more stars");
        // The mini card is taken out, so that the bubble shows its title and prompt alone.
        copy.GetBelow<XUIMiniCard>()!.GetUI().SetPresent(false);
        view.uiCanvasItem!.Offset = new Vector2(450, 180);
    }
}

public sealed class DialogLevelUp : ScreenExhibit
{
    protected override SceneObject Compose() => Announcements.LevelUp();

    protected override void Populate(SceneObject copy) =>
        copy.Get<ModalDialog_LevelUp>()!.uiTextBlockLevel!.Text = "12";
}

public sealed class DialogNewRegion : ScreenExhibit
{
    protected override SceneObject Compose() => Announcements.NewRegion();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_NewRegionUnlocked>()!;
        view.uiTextBlockTitle!.Text = "The upper valley";
        view.uiTextBlockInfo1!.Text = "The trail of the money leads over the pass.";
        view.uiTextBlockInfo2!.Text = "New missions and better rifles wait there.";
    }
}

public sealed class DialogWeaponCriteria : ScreenExhibit
{
    protected override SceneObject Compose() => WeaponDialogs.Criteria();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_WeaponCriteria>()!;
        view.uiTextBlockTitle!.Text = "Upgrade recommended";
        view.uiTextBlockPrompt1!.Text = "The target is too far away for this scope.";
        // The figures are plain text and aren't worked out from any weapon.
        view.uiTextBlockPrompt2!.Text = "Zoom 6.0 of 8.0";
        view.buttonUpgradeParent!.Get<XUIButtonHelper>()!.SetText("Upgrade");
    }
}

public sealed class DialogNewWeapon : ScreenExhibit
{
    protected override SceneObject Compose() => WeaponDialogs.NewWeaponRequired();

    protected override void Populate(SceneObject copy)
    {
        copy.Get<ModalDialog_NewWeaponRequired>()!.uiTextBlockPrompt!.Text = "This mission takes a heavier rifle.";
        // Each panel found gets the same texts, so the loop doesn't depend on how many weapons the
        // dialog has room for.
        foreach (var panel in copy.GetAllBelow<XUIPanelNewWeaponRequired>())
        {
            (panel.uiTextBlockTitle!.Text, panel.uiTextBlockType!.Text) = ("Long Heron", "Bolt action");
            (panel.uiTextBlockZone!.Text, panel.uiTextBlockBenefit1!.Text) = ("Region 2", "Enough for this mission");
            panel.uiTextBlockBenefit2!.Text = "Needs no upgrades";
        }
    }
}
