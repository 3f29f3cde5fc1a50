/*
 * Builds the page that shows one cartel, and separately the row that stands for one of its
 * members. Make places Details, a column of facts and actions, beside Members, a list with
 * headings, and both fill the same XUICartelView. The list starts empty: Members only provides
 * uiStackPanel, while Member makes the pooled row as a scene object of its own. Rows and headings
 * are built apart but share the width constants, which is what keeps their columns in line. Name,
 * Access and Pooled come from CartelScreen, so search results and this page treat them alike.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>One cartel, with its members beside it.</summary>
public static class CartelPage
{
    /// <summary>
    /// The widths from Position to Points are read by both Member and Members. Change them here; a
    /// number typed into one of the two would shift its columns against the other.
    /// </summary>
    const float Position = 28;
    const float Level = 56;
    const float Trophies = 72;
    const float Points = 104;
    /// <summary>
    /// Room left free at the right of scrolling content. The motto has it on the left as well, so
    /// that its centred text stays in the middle of the panel.
    /// </summary>
    const int ScrollBar = 12;
    /// <summary>
    /// Becomes the pool's maxInstances for member rows, so a cartel with more members needs a
    /// higher number here.
    /// </summary>
    const int MostMembers = 50;

    public static UIElement Make(out XUICartelView page) =>
        WidgetIn("View", view => Across(Space.M, Details(view).Wide(340), Members(view).Fills()), out page);

    /// <summary>A member in the list.</summary>
    public static SceneObject Member() =>
        Widget<XUICartelPanel_Member>(
                "PF_CartelPlayerItem",
                view =>
                {
                    // Kept in a variable because the same element must go into both the view's
                    // array and the pile. A second call to Backed would give an element that is
                    // coloured but not shown.
                    var rim = Backed(Surface.Outline, Ink.Hairline);
                    view.uiColouredElements = [rim];
                    // The backdrop comes first, then a touch area for the whole row, then the rim
                    // and the contents, so the menu button comes after the touch area it shares
                    // the row with. Only the column with name and rank fills; the others keep
                    // their size, so a long name can't move the numbers. The shield begins with
                    // the picture for no league value, and texts are empty until the view is
                    // filled.
                    return Pile(
                            Plate(Ink.Raised),
                            TouchArea().With(out view.buttonRow),
                            rim,
                            Across(
                                    Space.S,
                                    Counter(Face.Body.In(Ink.Secondary))
                                        .Wide(Position)
                                        .To(out view.uiTextBlockPosition),
                                    PlayerRows.Portrait(out view.profileIconUI, 40).At(Anchor.Middle),
                                    Column(
                                            0,
                                            CartelScreen.Name(Face.Emphasis).To(out view.uiTextBlockName),
                                            Readout(Face.Small).To(out view.uiTextBlockRank)
                                        )
                                        .At(Anchor.Middle)
                                        .Fills(),
                                    Image(Icon.Armour, 24)
                                        .Set(shield => shield.AtlasSprite = XUICharacter.ShieldOf(null))
                                        .At(Anchor.Middle)
                                        .To(out view.uiImageLeague),
                                    Counter(Face.Body).RightAligned().Wide(Level).To(out view.uiTextBlockXP),
                                    Counter(Face.Body).RightAligned().Wide(Trophies).To(out view.uiTextBlockTrophies),
                                    Across(
                                            6,
                                            Counter(Face.Emphasis)
                                                .RightAligned()
                                                .Fills()
                                                .To(out view.uiTextBlockPoints),
                                            Image(Icon.Cartel).At(Anchor.Middle).To(out view.uiImagePoints)
                                        )
                                        .Wide(Points),
                                    Holder(IconButton(Icon.Menu, Look.Bare).With(out view.buttonMenu))
                                        .Sized(Space.Control, Space.Control)
                                        .At(Anchor.Middle)
                                )
                                .Inset(Space.S, 0)
                        )
                        .High(52);
                }
            )
            .Pooled(MostMembers);

    /// <summary>
    /// The motto's list is the part that fills, so it takes up the height the other parts leave,
    /// and a long motto scrolls instead of pushing the buttons out. Its rich text is off, so markup
    /// typed into a motto appears as plain characters. The action and leave buttons lie in one
    /// place and need the height of a single button; the action button has no label yet.
    /// </summary>
    static UIElement Details(XUICartelView view) =>
        Panel(
            Downwards(
                Space.M,
                Emblems.Widget(148, out view.cartelIcon).At(Anchor.Centre),
                CartelScreen.Name(Face.Title).Centred().To(out view.uiTextBlockName),
                ScrollList(
                        Paragraph(null, Face.Body.In(Ink.Secondary))
                            .Centred()
                            .Set(motto => motto.RichTextFormat = false)
                            .Margins(left: ScrollBar, right: ScrollBar)
                            .To(out view.uiTextBlockMotto)
                    )
                    .Fills(),
                CartelScreen.Access(out view.uiImageType, out view.uiTextBlockType),
                Across(
                    Space.S,
                    Image(Icon.Trophy, ink: Ink.Accent).To(out view.uiImageMinTrophies),
                    Readout(Face.Body).Fills().To(out view.uiTextBlockMinTrophies)
                ),
                Across(Space.S, Image(Icon.Person), Readout(Face.Body).Fills().To(out view.uiTextBlockMembers)),
                Pile(
                    Button(null, Look.Primary).With(out view.buttonAction),
                    Button("TX_CARTEL_Info_LeaveButton", Look.Danger, Icon.Leave).With(out view.buttonLeave)
                )
            )
        );

    /// <summary>
    /// The headings repeat the row's columns from the right: the last one is a button as wide as
    /// the points column, the gap and the menu button together, 104 plus Space.S plus
    /// Space.Control. The name heading fills, and so spans the portrait, name and shield, which
    /// have no headings. The gap at the start stands for the position column. The left margin
    /// equals the row's inset, so both begin at the same place.
    /// </summary>
    static UIElement Members(XUICartelView view) =>
        Panel(
            Downwards(
                Space.S,
                Across(
                        Space.S,
                        Gap(Position, 1),
                        Text("TX_CARTEL_Legend_Name", Face.Label).Fills(),
                        Text("TX_CARTEL_Legend_XP", Face.Label).RightAligned().Wide(Level),
                        Text("TX_CARTEL_Legend_Trophies", Face.Label).RightAligned().Wide(Trophies),
                        ButtonAround(
                                Across(
                                    4,
                                    Text("TX_CARTEL_Legend_ClanPoints", Face.Label.In(Ink.Paper))
                                        .RightAligned()
                                        .Fills()
                                        .To(out view.uiTextBlockPoints),
                                    Image(Icon.Down, 12, Ink.Paper).At(Anchor.Middle)
                                ),
                                Look.Bare
                            )
                            .Sized(Points + Space.S + Space.Control, 28)
                            .With(out view.buttonMenu)
                    )
                    .Margins(left: Space.S, right: ScrollBar + Space.M),
                Rule(),
                ScrollList(Column(Space.XS).Margins(right: ScrollBar).To(out view.uiStackPanel)).Fills()
            )
        );
}
