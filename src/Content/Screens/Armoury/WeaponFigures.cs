/*
 * Composes the widgets for a weapon's statistics, part levels and sales facts. Each method creates
 * a view component, builds its elements and stores them in the view's fields while the tree is
 * being put together, so the finished view can be filled in without searching. Most hand that view
 * to the caller through an out parameter. Statistic nests PartLevels inside its button, and both
 * take their colours from States.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The small widgets that show what a weapon can do.</summary>
public static class WeaponFigures
{
    /// <summary>
    /// Number of blocks in a level bar.
    /// </summary>
    const int Levels = 10;
    const float IndicatorSize = 10;

    /// <summary>
    /// Callers choose the resting colour; the other two are fixed. A new object is made per call,
    /// so views do not share one.
    /// </summary>
    public static StateColours States(Colour none) =>
        new()
        {
            none = none,
            suggested = Ink.Accent,
            required = Ink.Bad,
        };

    /// <summary>
    /// The bar's blocks stretch to share the width they are given; the caller sets just the height.
    /// </summary>
    public static UIElement PartLevels(out XUIWeaponPartProgressBars bars, float height) =>
        WidgetIn(
            "Part levels",
            (XUIWeaponPartProgressBars view) =>
            {
                (view.colourBlockDefault, view.colourBlockActive, view.colourBlockNext) = (
                    Ink.Paper with
                    {
                        A = 0.18f,
                    },
                    Ink.Paper,
                    Ink.Good
                );
                view.indicatorColours = States(Ink.Secondary);
                // Filled before the row is built, because the same ten elements serve as the
                // view's array and as the row's children.
                view.uiBorderBlocks = [.. Enumerable.Range(0, Levels).Select(_ => Fill(Ink.Paper).Inset(1, 0).Fills())];
                // A top margin of -10 + 1 = -9 lifts the pointer above the bar, overlapping it by
                // 1.
                view.uiImageIndicators =
                [
                    Image(Icon.Pointer, IndicatorSize).At(Anchor.TopCentre).Margins(top: -IndicatorSize + 1),
                ];
                // The pointer is added to the row without spacing and separately from the blocks,
                // so it takes no part in the array of levels.
                return Across(0, view.uiBorderBlocks).High(height).Set(row => row.AddChild(view.uiImageIndicators[0]));
            },
            out bars
        );

    /// <summary>A button with a statistic's value and its part's level.</summary>
    public static UIElement Statistic(WeaponManager.WeaponStatID stat, out XUIPanelArmoryStat statistic) =>
        WidgetIn(
                $"{stat} statistic",
                (XUIPanelArmoryStat view) =>
                {
                    (view.statID, view.stateColours) = (stat, States(Ink.Secondary));
                    // The title fills the spare width and so pushes both values to the right end.
                    var figures = Across(
                        Space.XS,
                        Image(Icon.Warning, 14).At(Anchor.Middle).To(out view.uiImageWarning),
                        Readout(Face.Small with { Strong = true }).Fills().To(out view.uiTextBlockTitle),
                        RewardRows.BuffedIcon(out view.uiBuffedIcon).At(Anchor.Middle),
                        Readout(Face.Small with { Strong = true, Colour = Ink.Paper })
                            .To(out view.uiTextBlockValueLeft),
                        Readout(Face.Small).To(out view.uiTextBlockValueRight)
                    );
                    // The timer's text has a holder, and the view keeps both, so text and whole
                    // element can be handled separately.
                    var level = Across(
                        Space.S,
                        PartLevels(out view.progressBars, height: 5).At(Anchor.Middle).Fills(),
                        Holder(Counter(Face.Small.In(Ink.Information)).To(out view.uiTextBlockTimer))
                            .To(out view.uiElementTimer)
                    );
                    // Later layers lie on top: the outline and the selection rim cover the
                    // figures. The rim is not stored in the view; its name is what identifies it.
                    var face = Pile(
                        Downwards(0, figures.Fills(), level.High(16)).Inset(Space.S, 3),
                        Backed(Surface.BoldOutline, Ink.Bad).To(out view.uiBorderOutline),
                        Chosen()
                    );
                    // The button is named after the statistic, which tells several of them apart
                    // in one panel.
                    return ButtonAround(face, Look.Quiet)
                        .Named($"{stat}")
                        .With(out view.buttonRectAction)
                        .Sounding(XUIAudioHelper.SFX.Weapon_SelectStat);
                },
                out statistic
            )
            .Sized(198, 44);

    /// <summary>The rim of a selected label.</summary>
    public static UIBorder Chosen() =>
        Backed(Surface.BoldOutline, Ink.Paper).Named("Border: Selected Overlay").Inactive();

    /// <summary>
    /// Name first, value at the right end, for a list of facts.
    /// </summary>
    public static UIElement FactLine(out XUISalesInfoStat line) =>
        WidgetIn(
            "PF_WeaponSalesInfoItem",
            view =>
                Across(
                        Space.S,
                        Readout(Face.Small).Fills().To(out view.uiTextBlockStatName),
                        Readout(Face.Small with { Strong = true, Colour = Ink.Paper }).To(out view.uiTextBlockStatValue)
                    )
                    .High(20),
            out line
        );

    /// <summary>
    /// Fills the same two fields as FactLine, but stacks the value above the name, so either can be
    /// handed to code that expects this view.
    /// </summary>
    public static UIElement FactColumn(out XUISalesInfoStat column) =>
        WidgetIn(
            "Fact",
            view =>
                Column(
                    0,
                    Readout(Face.Emphasis).Centred().To(out view.uiTextBlockStatValue),
                    Readout(Face.Small).Centred().To(out view.uiTextBlockStatName)
                ),
            out column
        );

    /// <summary>
    /// Returns the object without an out parameter, so callers reach the view through it. The tick
    /// is fixed and not stored.
    /// </summary>
    public static SceneObject Speciality() =>
        Widget(
            "PF_WeaponSalesInfoSpeciality",
            (XUISalesInfoSpecialty view) =>
                Across(
                    Space.S,
                    Image(Icon.Tick, 16, Ink.Good).At(Anchor.Middle),
                    Readout(Face.Body).Fills().To(out view.uiTextBlockSpecialty)
                )
        );
}
