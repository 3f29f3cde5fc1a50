/*
 * Shows chat rows on a sheet and three chat dialogs, each filled with sample text where it needs
 * any. Each exhibit builds its screen in Compose and, apart from the mutes, fills the copy in
 * Populate. Some views are disabled after filling, because their own updates would reach for
 * things that an exhibit doesn't have.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Showroom.Exhibits;

/// <summary>
/// Four messages stand on the left and two private rooms on the right.
/// </summary>
public sealed class SheetOfChats : ScreenExhibit
{
    protected override bool OverWorld => false;

    protected override SceneObject Compose() =>
        Row(
                Space.L,
                Column(Space.XS, Several(4, _ => ChatRows.Message().Get<UIElement>()!)).Wide(560),
                Column(Space.S, Several(2, _ => ChatRows.Room().Get<UIElement>()!)).Wide(400)
            )
            .At(Anchor.MiddleCentre)
            .SceneObject;

    protected override void Populate(SceneObject copy)
    {
        (string Name, string Text)[] lines =
        [
            ("Heron", "Who shot the clock in the square?"),
            ("Marksman", "It was an hour slow."),
            ("Heron has joined the cartel.", ""),
            (
                "Wwwwwwwwwwww",
                "One who writes <b>much</b>, and about everything that he has seen on his long way through the valley."
            ),
        ];
        // Zip pairs rows with lines in order and stops at the shorter, so a row added in Compose
        // stays unfilled until a line is added too.
        foreach (var (line, (name, text)) in copy.GetAllBelow<XUIChatMessageText>().Zip(lines))
        {
            (line.uiTextBlockName!.Text, line.uiTextBlockMessage!.Text) = (name, text);
            // With rich text off, the tags in the last message are shown as they are written
            // instead of making a word bold.
            line.uiTextBlockMessage.RichTextFormat = false;
            (line.uiTextBlockTime!.Text, line.uiTextBlockCartel!.Text) = ("3 min ago", "Night Watch");
            // The whole name must match, so only the first message shows answers; the notice that
            // Heron has joined doesn't.
            line.uiElementAnswers.SetPresent(name == "Heron");
            line.Enabled = false; // it would ask for the time of a server
        }
        (string Kind, Colour Mark)[] kinds = [("Private", UIPalette.cO), ("Group", UIPalette.cG)];
        foreach (var (room, (kind, mark)) in copy.GetAllBelow<XUIChatPrivateRoom>().Zip(kinds))
        {
            (room.uiTextBlockName!.Text, room.uiTextBlockTime!.Text) = ("Heron", "2 h ago");
            room.uiTextBlockType!.Text = kind;
            room.uiElementMark.SetColour(mark);
            room.uiTextBlockMessage!.Text =
                "The bridge, at noon. Bring the long rifle, and tell nobody but the spotter.";
            // The badge is shown for a count of 1, but without the figure.
            room.notifyIcon!.Show(1, XUINotifyIcon.Badge.Red, showActualCount: false);
        }
    }
}

public sealed class DialogMessagePlayer : ScreenExhibit
{
    protected override SceneObject Compose() => ChatDialogs.MessagePlayer();

    /// <summary>
    /// The sample message is written onto the button that starts a message.
    /// </summary>
    protected override void Populate(SceneObject copy) =>
        copy.Get<ModalDialog_MessagePlayer>()!.buttonStartMessage!.SetText("At noon, on the bridge|");
}

/// <summary>
/// Shown just as it is composed, with no content added.
/// </summary>
public sealed class DialogChatMutes : ScreenExhibit
{
    protected override SceneObject Compose() => ChatDialogs.Mutes();
}

public sealed class DialogPopupMenu : ScreenExhibit
{
    protected override SceneObject Compose() => ChatDialogs.PopupMenu();

    protected override void Populate(SceneObject copy)
    {
        var view = copy.Get<ModalDialog_PopupMenu>()!;
        view.Enabled = false; // it would look for what it belongs to
        MenuMode_Helpers.SetTextBlockText(copy, "TextBlock: Header Title", "Heron");
        string[] options = ["Answer", "Private message", "Invite to the cartel", "Mute"];
        // Buttons beyond the four options get an empty text and are hidden. With six buttons,
        // indices 4 and 5 find no option and are not present.
        foreach (var (index, button) in view.buttonOptions.Index())
        {
            button.SetText(options.ElementAtOrDefault(index) ?? "");
            button.GetUI().SetPresent(index < options.Length);
        }
        view.uiTextBlockFooter.SetPresent(false);
        // The menu is moved by hand, since its view is disabled and won't place it.
        view.uiCanvasItem!.Offset = new Vector2(420, 150);
    }
}
