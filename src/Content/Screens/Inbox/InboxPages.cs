/*
 * Builds the inbox: Page makes the page for one group of messages, and Item the template for a
 * single message. Both only lay out empty elements and store them in their view's fields; the list
 * has no items yet, and the texts and captions of an item are still blank.
 */
using static InboxHelpers;
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The inbox in the side window, with a list for each kind of post.</summary>
public static class InboxPages
{
    /// <summary>
    /// The group gives the widget its name and is part of the text key, so a new group also needs a
    /// text TX_SIDE_Inbox_Empty_ followed by its name.
    /// </summary>
    public static UIElement Page(MetaMessage.InBoxGroup group) =>
        WidgetIn(
            $"{group}",
            (PageInbox view) =>
            {
                view.group = group;
                // Text and list share the same room, so showing the text doesn't move the list.
                return Pile(
                    Text($"TX_SIDE_Inbox_Empty_{group}", Face.Body.In(Ink.Secondary))
                        .Centred()
                        .Hidden()
                        .To(out view.uiTextBlockEmpty),
                    ScrollList(Column(Space.S).To(out view.uiStackPanel)).To(out view.uiScrollViewer)
                );
            },
            out _
        );

    /// <summary>
    /// The gap is 0 because the card's empty holder brings its own distance as a right margin. The
    /// column beside it fills the rest of the width, and the two buttons stay at its right edge.
    /// </summary>
    public static SceneObject Item() =>
        Widget<XUIInboxItem>(
            "PF_InboxItem",
            view =>
                Tile(
                    Across(
                        gap: 0,
                        Pile().At(Anchor.Top).Margins(right: Space.M).To(out view.uiElementMiniCardParent),
                        Column(
                                Space.XS,
                                Readout(Face.Emphasis).StartAligned().To(out view.uiTextBlockTitle),
                                Paragraph(null, Face.Body.In(Ink.Secondary)).To(out view.uiTextBlockInfo),
                                Row(
                                    Space.M,
                                    Readout(Face.Small).To(out view.uiTextBlockTimeReceived),
                                    Readout(Face.Small).To(out view.uiTextBlockTimeExpires)
                                ),
                                Row(
                                        Space.S,
                                        Button(null, Look.Quiet).With(out view.buttonActionNegative),
                                        Button(null, Look.Primary).With(out view.buttonActionPositive)
                                    )
                                    .At(Anchor.Right)
                                    .Margins(top: Space.XS)
                            )
                            .Fills()
                    )
                )
        );
}
