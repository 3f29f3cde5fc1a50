/*
 * Builds the side window of the menus and the dialog for choosing notifications. Make lays a
 * handle and the window side by side and parks them so that only the handle is in view. The window
 * holds three pages under one tab bar, and Page gives each of them a second tab bar over its own
 * sub-pages. Contents are built from the inside out: a builder creates its widgets, stores them in
 * the fields of the view that WidgetIn hands it, and returns the element for its caller to place.
 */
using static OptionsHelpers;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>A handle in the right margin of the menus, for the side window with inbox, chat and options.</summary>
public static class RightStrip
{
    public static UIRoot Make()
    {
        // The root is made round an empty holder first, because the code below stores its widgets
        // in fields of the view, which exists only once With has attached it. The holder is kept
        // as place, so that the content can be added afterwards.
        var root = Root("UIRoot:RightStrip", Holder().To(out var place), MenuLayers.Overlay)
            .With(out MenuOverlay_RightStrip view);
        // The scaler is just the icon, so a scale set on it leaves the button's own size alone.
        // The width stays two units under Space.Edge to fit the margin.
        var handle = ButtonAround(
                Image(Icon.Back, 16, Ink.Paper).At(Anchor.MiddleCentre).To(out view.uiElementChatButtonScaler),
                Look.Quiet
            )
            .Sized(Space.Edge - 2, 72)
            .With(out view.buttonChat);
        // The section is anchored to the right edge and then shifted right by the window's own
        // width, which puts the window just beyond the screen and leaves the handle at the edge.
        // Width and shift must stay the same constant, or the window would peep in or the handle
        // would slip out. The cancel area comes first in the pile, so it lies beneath the section,
        // and it starts inactive, so that it takes no presses from the menu while the window is
        // out of view.
        place.AddChild(
            Pile(
                TouchArea().Inactive().With(out view.buttonCancel).Sounding(XUIAudioHelper.SFX.Back),
                Across(
                        0,
                        Pile(handle, Widgets.NotifyIcon(out view.chatNotification).Shifted(-10, -8)).At(Anchor.Middle),
                        Window(out view.contentWindow).Wide(MenuOverlay_RightStrip.WindowWidth)
                    )
                    .At(Anchor.Right)
                    .Shifted(MenuOverlay_RightStrip.WindowWidth, 0)
                    .To(out view.uiElementChatSection)
            )
        );
        return root;
    }

    /// <summary>
    /// Wraps the dialog as a template under the name of its prefab. The reach paragraph has no text
    /// key and the list starts empty; both are stored in the view, which has to supply their
    /// content before the dialog makes sense.
    /// </summary>
    public static SceneObject NotificationsDialog() =>
        Template(
            "PF_Dialog_Notifications",
            (ModalDialog_Notifications view) =>
                Dialog(
                    "TX_OPTION_Notifications",
                    Column(
                        Space.M,
                        Paragraph("TX_NOTIFDIALOG_Choose_Prompt", Face.Body),
                        Paragraph(null, Face.Small).To(out view.uiTextBlockReach),
                        Column(Space.S).To(out view.uiStackPanelList),
                        Actions(
                            Button("TX_DIALOG_Cancel", Look.Quiet).With(out view.buttonCancel),
                            Button("TX_NOTIFDIALOG_Choose_Save", Look.Primary).With(out view.buttonUpdate)
                        )
                    )
                )
        );

    /// <summary>
    /// Hands the finished view back through the out parameter, so that Make can store it in
    /// contentWindow while it places the element in the same expression.
    /// </summary>
    static UIElement Window(out RightStripWindow window) =>
        WidgetIn(
            "Side window",
            view =>
            {
                // The array must exist before the pages are built, since each Page call below
                // writes its view straight into a slot. The slots follow the order of the tab
                // keys: 0 is the inbox, 1 the chat, 2 the options. A fourth page needs a longer
                // array, a key and a Page call at the same position.
                view.pages = new RightStripPage[3];
                var content = Downwards(
                    Space.M,
                    Widgets.TabBar(out view.uiTabBar, "TX_SIDE_Inbox", "TX_SIDE_Chat", "TX_OPTION_Title"),
                    Pile(
                            Page(
                                out view.pages[0],
                                ("Messages", InboxPages.Page(MetaMessage.InBoxGroup.Default)),
                                ("Rewards", InboxPages.Page(MetaMessage.InBoxGroup.Rewards)),
                                ("News", InboxPages.Page(MetaMessage.InBoxGroup.News))
                            ),
                            Page(
                                out view.pages[1],
                                ("Cartel", ChatPages.Cartel()),
                                ("Global", ChatPages.Global()),
                                ("Private", ChatPages.Private())
                            ),
                            Page(out view.pages[2], ("Settings", Settings()), ("Social", Social()), ("Help", Help()))
                        )
                        .Fills()
                );
                // The panel colour is copied with full opacity, so that the menu behind does not
                // show through the text. The hairline marks the left edge, the only one that
                // borders on the menu.
                return Solid(
                    Fill(
                        Ink.Panel with
                        {
                            A = 1,
                        },
                        Pile(Fill(Ink.Hairline).Wide(1).At(Anchor.Left), content.Inset(Space.L))
                    )
                );
            },
            out window
        );

    /// <summary>
    /// The tab contents are arguments, so they are complete, with their views attached, before this
    /// method looks into them.
    /// </summary>
    static UIElement Page(out RightStripPage page, params (string Name, UIElement Content)[] tabs) =>
        WidgetIn(
            "Page",
            view =>
            {
                // Finds each sub-page's view on its content by the base type. A content without
                // such a view would put a null in the array without any error here, so whatever is
                // passed as a tab must carry a SubPageBase.
                view.subPages = Array.ConvertAll(tabs, tab => tab.Content.Get<SubPageBase>()!);
                // Headings, contents and subPages come from the same array in the same order, so
                // one index fits all three. In the inbox, for example, ("Rewards", ...) is index 1
                // in each, with the heading key TX_SIDE_Rewards.
                return Downwards(
                    Space.M,
                    Widgets.TabBar(out view.uiTabBar, Array.ConvertAll(tabs, tab => $"TX_SIDE_{tab.Name}")),
                    Pile(Array.ConvertAll(tabs, tab => tab.Content)).Fills()
                );
            },
            out page
        );

    /// <summary>
    /// Rows of stored options take their heading from the option itself, the others from a fixed
    /// key. Some view fields are named unlike their option: PressToFire belongs to
    /// optionPressureTouchShoot and PressureToFire to optionFireSensitivity, so keep these pairs
    /// when moving rows. The view is discarded here because Page finds it again on the element.
    /// </summary>
    static UIElement Settings() =>
        WidgetIn(
            "Settings",
            (PageSettings view) =>
                ScrollList(
                        Column(
                            Space.S,
                            Titled(PlayerOptions.AimingSpeed.Name, OptionRows.Slider(out view.optionTouchSensitivity)),
                            Titled(PlayerOptions.Music.Name, OptionRows.Toggle(out view.optionMusic)),
                            Titled(PlayerOptions.Sounds.Name, OptionRows.Toggle(out view.optionSFX)),
                            Titled(PlayerOptions.Blood.Name, OptionRows.Toggle(out view.optionBlood)),
                            Titled(PlayerOptions.PinchToZoom.Name, OptionRows.Toggle(out view.optionPinchToZoom)),
                            Titled(
                                PlayerOptions.PressToFire.Name,
                                OptionRows.Toggle(out view.optionPressureTouchShoot)
                            ),
                            Titled(
                                PlayerOptions.PressureToFire.Name,
                                OptionRows.Slider(out view.optionFireSensitivity)
                            ),
                            Titled("TX_OPTION_Language", OptionRows.Cyclic(out view.optionLanguage)),
                            Action("Notifications", out view.optionNotifications),
                            Action("ChatMutes", out view.optionChatMutes),
                            Action("GooglePlay_Prompt", out view.optionGameCenterGoogle)
                        )
                    )
                    .To(out view.uiScrollViewer),
            out _
        );

    /// <summary>
    /// The first row is made without Titled, so it gets no heading here; the others get theirs from
    /// the name given to Action.
    /// </summary>
    static UIElement Social() =>
        WidgetIn(
            "Social",
            (PageSocial view) =>
                ScrollList(
                    Column(
                        Space.S,
                        OptionRows.Action(out view.optionFacebook),
                        Action("Forums", out view.optionCommunity),
                        Action("Social_Pictures", out view.optionInstagram),
                        Action("Social_Broadcasts", out view.optionMobcrush),
                        Action("Social_Streams", out view.optionTwitch),
                        Action("Social_ShortNews", out view.optionTwitter),
                        Action("Social_Videos", out view.optionYouTube),
                        Paragraph("TX_OPTION_Social_StandIn", Face.Small).Inset(Space.M, Space.S)
                    )
                ),
            out _
        );

    /// <summary>
    /// The list takes the spare height, which keeps the player's ID, the version and the copy
    /// button in view below it however long the list grows. The three readouts are stored without a
    /// text, for the view to fill.
    /// </summary>
    static UIElement Help() =>
        WidgetIn(
            "Help",
            (PageHelp view) =>
                Downwards(
                    Space.M,
                    ScrollList(
                            Column(
                                Space.S,
                                Action("HelpCentre", out view.optionHelpCentre),
                                Action("Forums", out view.optionForums),
                                Action("News", out view.optionNewsAndUpdates),
                                Action("Terms", out view.optionTermsOfService),
                                Action("Privacy", out view.optionPrivacyPolicy),
                                Action("Legal", out view.optionLegalNotices)
                            )
                        )
                        .Fills(),
                    Across(
                        Space.M,
                        Column(
                                0,
                                Text("TX_OPTION_PlayerID", Face.Label),
                                Readout(Face.Emphasis).To(out view.uiTextBlockPlayerID),
                                Row(
                                    Space.M,
                                    Readout(Face.Small).To(out view.uiTextBlockVersion),
                                    Readout(Face.Small).To(out view.uiTextBlockExternal)
                                )
                            )
                            .Fills(),
                        Button("TX_OPTION_CopyToClipboard", Look.Quiet)
                            .At(Anchor.Bottom)
                            .With(out view.buttonCopyToClipboard)
                    )
                ),
            out _
        );

    /// <summary>
    /// Completes the key from the short name, so "Legal" gives TX_OPTION_Legal. A new name needs a
    /// text under that key.
    /// </summary>
    static UIElement Action(string name, out XUIOptionPanelButton row) =>
        Titled($"TX_OPTION_{name}", OptionRows.Action(out row));

    /// <summary>
    /// Writes the key into the name block of the panel found on the row, and returns the same row.
    /// The row must carry an XUIOptionPanel whose name block is already set, otherwise this throws
    /// a null reference.
    /// </summary>
    static UIElement Titled(string key, UIElement row) =>
        row.Set(_ => row.Get<XUIOptionPanel>()!.uiTextBlockName!.TextManagerMessage = key);
}
