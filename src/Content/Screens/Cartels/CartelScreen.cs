/*
 * Assembles the cartel menu scene and the row for one search result, and holds small helpers that
 * CartelPage uses too. Make creates one UIElementCollection_Cartel, lets the tabs and the three
 * pages fill it while the element tree is built, then attaches it to the scene's menu mode. Row
 * returns a pooled scene object of its own, which is not placed in the search page here.
 * SearchPage supplies the field, the button and the empty list for the results.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The player's cartel and others. Each page fills the room below the tabs.</summary>
public static class CartelScreen
{
    public static SceneObject Make()
    {
        // Must exist before the tree is built, since the calls below write each tab and page into
        // its fields through out arguments.
        var view = new UIElementCollection_Cartel();
        // Four tabs stand over three pages: editing and creating share the page in uiCreateOrEdit.
        // The pages are piled in the same room, so showing more than one at a time would overlay
        // them.
        var content = ScreenFrame(
            null,
            Downwards(
                Space.M,
                Tabs(
                    Tab("TX_CARTEL_Tab_View").With(out view.pagesPanel_View),
                    Tab("TX_CARTEL_Tab_Edit").With(out view.pagesPanel_Edit),
                    Tab("TX_CARTEL_Tab_Search").With(out view.pagesPanel_Search),
                    Tab("TX_CARTEL_Tab_Create").With(out view.pagesPanel_Create)
                ),
                Pile(
                        CartelPage.Make(out view.uiView),
                        SearchPage(out view.uiSearch),
                        CartelEditor.Make(out view.uiCreateOrEdit)
                    )
                    .Fills()
            )
        );
        var scene = ScreenScene("MenuScene_Cartel", transitions: true, Root("UIRoot:Cartel", content));
        // Handed over once the tree is complete, so the menu mode receives a collection whose tabs
        // and pages are already set.
        scene.Add<MenuMode_ElementCollection_Cartel>().elements = view;
        return scene;
    }

    /// <summary>A cartel in the list of search results.</summary>
    public static SceneObject Row() =>
        Widget<XUICartelPanel_Cartel>(
                "PF_CartelInfoPanel",
                view =>
                {
                    // One element used twice: in the array of elements to colour and in the pile
                    // that is shown. They must stay the same object, or colouring would have no
                    // visible effect.
                    var rim = Backed(Surface.Outline, Ink.Hairline);
                    view.uiColouredElements = [rim];
                    // The whole row is one button, unlike a member's row, which has a touch area
                    // and a menu button. The button's own rim is made clear because the separate
                    // rim above already draws the outline. The with expression changes a copy, so
                    // other users of Look.Quiet keep their rim.
                    return ButtonAround(
                            Pile(
                                rim,
                                Across(
                                        Space.M,
                                        Emblems.Widget(48, out view.cartelIcon).At(Anchor.Middle),
                                        Name(Face.Figure).Fills().To(out view.uiTextBlockName),
                                        Access(out view.uiImageType, out view.uiTextBlockType).Wide(170),
                                        Readout(Face.Body).RightAligned().Wide(150).To(out view.uiTextBlockMembers),
                                        Amount(
                                                Image(Icon.Trophy, ink: Ink.Accent),
                                                Counter(Face.Emphasis)
                                                    .RightAligned()
                                                    .Wide(52)
                                                    .To(out view.uiTextBlockTrophies)
                                            )
                                            .At(Anchor.Middle)
                                    )
                                    .Inset(Space.M, 0)
                            ),
                            Look.Quiet with
                            {
                                Rim = Ink.Clear,
                            }
                        )
                        .High(64)
                        .With(out view.buttonAction);
                }
            )
            .Pooled(most: XUICartelSearch.cartelsToShow);

    /// <summary>Whether a cartel lets everybody in.</summary>
    internal static UIElement Access(out UIImage padlock, out UITextBlock text) =>
        Across(Space.S, Image(Icon.Unlocked).At(Anchor.Middle).To(out padlock), Readout(Face.Body).Fills().To(out text))
            .At(Anchor.Middle);

    /// <summary>Players choose the name, so markup in it is ignored.</summary>
    internal static UITextBlock Name(Face face) => Readout(face).Set(name => name.RichTextFormat = false);

    /// <summary>
    /// Returns the object it was given, so it can end the expression that builds a row. The limit
    /// differs by list: 50 for members, XUICartelSearch.cartelsToShow for search results.
    /// </summary>
    internal static SceneObject Pooled(this SceneObject row, int most)
    {
        row.Add<PoolObject>().maxInstances = most;
        return row;
    }

    /// <summary>
    /// The list and the prompt share one place, so the prompt takes no height from the results. The
    /// view holds both the scroll viewer and the column inside it: rows belong in the column,
    /// scrolling in the viewer. The right margin of 12 equals CartelPage.ScrollBar but isn't tied
    /// to it, so change both together.
    /// </summary>
    static UIElement SearchPage(out XUICartelSearch page) =>
        WidgetIn(
            "Search",
            view =>
                Panel(
                    Downwards(
                        Space.M,
                        Across(
                            Space.S,
                            Widgets.TextField().Fills().With(out view.buttonEditText),
                            Button("TX_CARTEL_Search_Button", Look.Quiet, Icon.Search).With(out view.buttonDoSearch)
                        ),
                        Pile(
                                ScrollList(Column(Space.S).Margins(right: 12).To(out view.uiStackPanel))
                                    .To(out view.uiScrollViewer),
                                Paragraph("TX_CARTEL_Search_InstructionsPrompt", Face.Body.In(Ink.Secondary))
                                    .Centred()
                                    .AtMost(width: 560)
                                    .At(Anchor.MiddleCentre)
                                    .To(out view.uiTextBlockEmpty)
                            )
                            .Fills()
                    )
                ),
            out page
        );
}
