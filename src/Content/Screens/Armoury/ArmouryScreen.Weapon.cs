/*
 * Builds what surrounds a single weapon in the gun room: the camera that draws it, the sheet with
 * its facts and buttons, the markers on its parts, the panel of one part, and the banner after an
 * upgrade. Display must run first, because WeaponDetails reads the gun room and the camera that it
 * stores in view. Builders fill their widget's fields through out parameters while the layout is
 * made. Part markers stand outside the layout, under a holder shared with the loadout. The sheet,
 * the part's panel and the banner begin inactive.
 */
using static Vaskel.Content.Screens.Kit;
using Stat = WeaponManager.WeaponStatID;

namespace Vaskel.Content.Screens;

// One weapon in the gun room: its markers, the panel of a part, and the scene after an upgrade.
public static partial class ArmouryScreen
{
    const float SheetWidth = 300;

    static SceneObject Display(UIElementCollection_Armory view, Camera roomCamera)
    {
        // A depth 0.1 above the room camera's makes this camera draw later; with the room at 0,
        // say, it has 0.1. It clears only depth, so the room's picture stays as a backdrop and the
        // weapon is drawn over it, whatever their distances. The blur sits on the room's camera,
        // so it leaves the weapon sharp.
        var camera = New<Camera>("Gun room camera");
        (camera.Clear, camera.CullingMask, camera.Depth) = (
            CameraClear.Depth,
            1 << MenuLayers.GunRoom,
            roomCamera.Depth + 0.1f
        );
        (camera.Near, camera.Far) = (0.02f, 10);
        // The lamp hangs from the camera, so it keeps its angle to the view when the camera moves.
        // It takes over the camera's mask, which therefore has to be set first.
        Adopt(camera.SceneObject, GunRoom.Lamp(camera.CullingMask, pitch: 28, yaw: -20));
        var room = view.gunRoom = New<GunRoomView>("Display");
        room.gunRoomCamera = camera;
        room.blurFullScreenPostProcess = Filter(roomCamera, PostProcess.PostProcessType.Blur);
        room.blurredTint = new Colour(0.9f, 0.9f, 0.9f);
        // Only the camera below is switched off here; the object with the GunRoomView stays
        // active.
        return Adopt(room.SceneObject, Off(camera.SceneObject));
    }

    /// <summary>An effect on a camera's picture, which is off until the game switches it on.</summary>
    static PostProcess Filter(Camera camera, PostProcess.PostProcessType effect)
    {
        // An effect takes two components on the camera's object: a PrePostProcess that renders to
        // a texture, and a PostProcess. They must be given the same type, and both begin disabled.
        // Only the second is returned, so a caller that wants the first has to get it from the
        // camera's object.
        var (before, after) = (camera.SceneObject.Add<PrePostProcess>(), camera.SceneObject.Add<PostProcess>());
        (before.preProcessType, before.renderToTexture, after.postProcessType) = (effect, true, effect);
        before.Enabled = after.Enabled = false;
        return after;
    }

    static UIElement WeaponDetails(UIElementCollection_Armory view, SceneObject markers) =>
        WidgetIn(
                "Weapon details",
                (XUIMissionWeaponMode_DetailsV4 sheet) =>
                {
                    (sheet.gunRoomCamera, sheet.accentColours) = (
                        view.gunRoom.gunRoomCamera,
                        WeaponFigures.States(Ink.Hairline)
                    );
                    sheet.statMarkers = PartMarkers();
                    Adopt(markers, [.. sheet.statMarkers.Select(marker => marker.SceneObject)]);
                    var header = Column(
                        Space.S,
                        Header(sheet, Face.Heading),
                        Fill(Ink.Hairline).High(2).To(out sheet.uiBorderAccent),
                        Paragraph(null, Face.Small).To(out sheet.uiTextBlockStatBenefits)
                    );
                    // The facts and the sales info both stand in the bottom left corner, so
                    // showing the two together would put one over the other. Each is handed out on
                    // its own, as uiGridStats and uiElementSalesInfo, and can be switched
                    // separately.
                    return ScreenFrame(
                        null,
                        Pile(
                            SolidPanel(header).Wide(SheetWidth).At(Anchor.TopLeft),
                            Owned(sheet).To(out sheet.uiGridStats),
                            SolidPanel(SalesInfo(sheet))
                                .Wide(SheetWidth)
                                .At(Anchor.BottomLeft)
                                .To(out sheet.uiElementSalesInfo),
                            WeaponButtons(sheet).AtLeast(200).At(Anchor.BottomRight)
                        )
                    );
                },
                out view.uiWeaponDetails
            )
            .Inactive();

    /// <summary>
    /// The hint belongs to this pile, so hiding uiGridStats hides it along with the facts.
    /// </summary>
    static UIElement Owned(WeaponSheet sheet)
    {
        sheet.facts = new XUISalesInfoStat[WeaponFacts.Names.Count];
        return Pile(
            SolidPanel(Column(0, Several(sheet.facts.Length, i => WeaponFigures.FactLine(out sheet.facts[i]))))
                .Wide(200)
                .At(Anchor.BottomLeft),
            Hint("TX_ARMOURY_WeaponHint").At(Anchor.TopRight)
        );
    }

    /// <summary>
    /// The panel stands on the bottom edge, so it grows upwards as the statistics open; hence the
    /// up arrow for expanding. The two arrows share one place. The column of statistics hangs from
    /// the top of a clipping holder, so a holder shorter than the column cuts off the lower lines.
    /// </summary>
    static UIElement SalesInfo(XUIMissionWeaponMode_DetailsV4 sheet) =>
        Column(
            Space.S,
            Praise(sheet),
            Rule(),
            ButtonAround(
                    Across(
                        Space.S,
                        Text("TX_ARMOURY_AtItsBest", Face.Label).Fills(),
                        Pile(
                            Image(Icon.Up, 16, Ink.Paper).To(out sheet.uiBorderSalesInfoExpand),
                            Image(Icon.Down, 16, Ink.Paper).To(out sheet.uiBorderSalesInfoCollapse)
                        )
                    ),
                    Look.Bare
                )
                .High(Space.Control)
                .With(out sheet.uiButtonSalesInfo)
                .Sounding(XUIAudioHelper.SFX.Menu_DropDown),
            Holder(Column(0).At(Anchor.Top).To(out sheet.uiStackPanelSalesInfoStats))
                .Clipping()
                .To(out sheet.uiGridSalesInfoScroll)
        );

    /// <summary>
    /// Each marker has its own height, so that labels never overlap, however the weapon is turned. Those of parts that lie close
    /// together stand beside their lines, out of the way of their neighbours' lines.
    /// </summary>
    public static WeaponPartMarker[] PartMarkers() =>
        [
            PartMarker(Stat.Recoil, above: true, margin: 212),
            PartMarker(Stat.Torch, above: true, margin: 162),
            PartMarker(Stat.Thermal, above: true, margin: 104),
            PartMarker(Stat.Zoom, above: true, margin: 154),
            PartMarker(Stat.Accuracy, above: false, margin: 124, Anchor.Right),
            PartMarker(Stat.Mag, above: false, margin: 20, Anchor.Left),
            PartMarker(Stat.Damage, above: false, margin: 72, Anchor.Right),
            PartMarker(Stat.Range, above: false, margin: 176),
        ];

    /// <param name="side">Of the line, on which its label stands.</param>
    static WeaponPartMarker PartMarker(Stat stat, bool above, float margin, Anchor side = Anchor.Centre) =>
        Off(
                Template(
                    $"Marker {stat}",
                    (WeaponPartMarker marker) =>
                    {
                        const float overlap = 12;
                        (marker.isAbove, marker.margin) = (above, margin);
                        // The switch below reads label.Width while the layout is being built, so
                        // Statistic must return an element whose width is already set. For a width
                        // of 120, Left shifts by 12 - 120 = -108, and the label spans -108 to 12;
                        // Right spans -12 to 108; Centre shifts by -60 and spans -60 to 60. A
                        // label beside its line thus still crosses it by 12.
                        var label = WeaponFigures.Statistic(stat, out marker.stat);
                        return marker.uiRoot = MarkerRoot(
                            Leader().To(out marker.uiGridStretch),
                            Dot().With(out marker.buttonCircAction),
                            label.Shifted(
                                side switch
                                {
                                    Anchor.Left => overlap - label.Width,
                                    Anchor.Right => -overlap,
                                    _ => -label.Width / 2,
                                },
                                0
                            )
                        );
                    }
                )
            )
            .Get<WeaponPartMarker>()!;

    static UIElement PartPanel(out PartOptions options) =>
        WidgetIn(
                "Part options",
                (PartOptions panel) =>
                {
                    (panel.stateColours, panel.colourMet) = (WeaponFigures.States(Ink.Paper), Ink.Good);
                    var content = Column(
                        Space.M,
                        Across(
                            Space.M,
                            Image(Icon.Upgrade, 32, Ink.Paper).To(out panel.uiImagePart),
                            Readout(Face.Heading).Fills().To(out panel.uiTextBlockName)
                        ),
                        Paragraph(null, Face.Body.In(Ink.Secondary)).To(out panel.uiTextBlockInfo),
                        WeaponFigures.PartLevels(out panel.progressBars, height: 10),
                        PartValues(panel),
                        Reload(panel),
                        Paragraph(null, Face.Emphasis).To(out panel.uiTextBlockValueCriteria),
                        PartButtons(panel)
                    );
                    // Must follow the content: uiImagePart is bound in its first row and
                    // uiTextBlockValueCurrent in PartValues. The array takes the references as
                    // they are now, so if made sooner it would hold unset fields.
                    panel.uiElementsColoured = [panel.uiImagePart, panel.uiTextBlockValueCurrent];
                    return ScreenFrame(null, SolidPanel(content).Wide(340).At(Anchor.BottomRight));
                },
                out options
            )
            .Inactive();

    /// <summary>
    /// The right-hand side has two states in one place: the next value with the greatest one, or
    /// the line for the top level. The gain is nested in uiElementNext, so it can be hidden while
    /// the greatest value stays, and hiding uiElementNext takes both away.
    /// </summary>
    static UIElement PartValues(PartOptions panel) =>
        Across(
            Space.S,
            Readout(Face.LargeFigure).To(out panel.uiTextBlockValueCurrent),
            Pile(
                    Across(
                            Space.S,
                            Row(
                                    Space.S,
                                    Image(Icon.Forward, 16, Ink.Secondary).At(Anchor.Middle),
                                    Readout(Face.LargeFigure.In(Ink.Good)).To(out panel.uiTextBlockValueNext)
                                )
                                .To(out panel.uiElementGain),
                            Readout(Face.Small).RightAligned().Fills().To(out panel.uiTextBlockValueMax)
                        )
                        .To(out panel.uiElementNext),
                    Text("TX_ARMOURY_TopLevel", Face.Label.In(Ink.Good))
                        .RightAligned()
                        .To(out panel.uiTextBlockValueMaxLevel)
                )
                .Fills()
        );

    /// <summary>
    /// The whole row is uiElementReload, while uiElementReloadNext is just the arrow and the new
    /// time. So the row can show a reload time that does not change, or be hidden altogether.
    /// </summary>
    static UIElement Reload(PartOptions panel) =>
        Across(
                Space.S,
                Text("TX_WEAPON_Statistic_ReloadTime", Face.Body).Fills(),
                Readout(Face.Emphasis).To(out panel.uiTextBlockReload),
                Row(
                        Space.S,
                        Image(Icon.Forward, 12, Ink.Secondary).At(Anchor.Middle),
                        Readout(Face.Emphasis.In(Ink.Good)).To(out panel.uiTextBlockReloadNext)
                    )
                    .To(out panel.uiElementReloadNext)
            )
            .To(out panel.uiElementReload);

    /// <summary>What costs cash, or is being waited for, keeps one place. Gold has its own above it.</summary>
    static UIElement PartButtons(PartOptions panel) =>
        Column(
            Space.S,
            Widgets.PurchaseButton(headed: true).Named("Hurry").With(out panel.buttonPurchaseB),
            Pile(
                Tile(
                        Across(
                            Space.S,
                            Image(Icon.Timer, ink: Ink.Information).At(Anchor.Middle),
                            Text("TX_ARMOURY_OnItsWay", Face.Body).Fills(),
                            Counter(Face.Emphasis).To(out panel.uiTextBlockPurchaseBTime)
                        )
                    )
                    .To(out panel.uiElementTimer),
                Widgets.PurchaseButton(headed: true).Named("Order").With(out panel.buttonPurchaseA)
            ),
            Button(null, Look.Primary).With(out panel.buttonNextUpgrade).Sounding(XUIAudioHelper.SFX.Weapon_Upgrade)
        );

    static UIElement Upgraded(out UpgradeSequence sequence) =>
        WidgetIn(
                "Upgrade sequence",
                (UpgradeSequence view) =>
                {
                    // The banner has faded out at 1.6 seconds, and the end event comes at that
                    // moment. The Play range runs on to 2.1 and pauses there, so the event lies
                    // inside it, and the timeline's 2.6 outlasts the range. The range's name and
                    // the one that Animated plays must agree.
                    const float seconds = 1.6f;
                    var banner = Panel(
                            Row(
                                Space.L,
                                Image(Icon.Upgrade, 48, Ink.Accent).At(Anchor.Middle).To(out view.uiImagePart),
                                Column(
                                    0,
                                    Text("TX_ARMOURY_Upgraded", Face.Label.In(Ink.Accent)),
                                    Readout(Face.Title).To(out view.uiTextBlockPart)
                                ),
                                Readout(Face.Display with { Capitals = false }).To(out view.uiTextBlockValue)
                            ),
                            Space.L
                        )
                        .At(Anchor.BottomCentre)
                        .Inset(Space.XL);
                    var flash = Stretched(Surface.Glow, Ink.Accent with { A = 0.5f });
                    // The banner's key times must rise, so Motion.Usual has to stay below 0.8. At
                    // 0.2, for example, the banner would be full from 0.2 to 1.4 and gone at 1.6.
                    // The touch area holds both flash and banner, so a click on either reaches
                    // buttonDismiss.
                    return TouchArea(Pile(flash, banner))
                        .With(out view.buttonDismiss)
                        .Animated(
                            out view.timeline,
                            seconds + 1,
                            plays: "Play",
                            Fades(flash, (0, 1), (0.7f, 0)),
                            Slides(banner, (0, 0, Space.XL), (Motion.Slow, 0, 0)),
                            Fades(banner, (0, 0), (Motion.Usual, 1), (seconds - Motion.Usual, 1), (seconds, 0)),
                            Timeline.Range("Play", 0, seconds + 0.5f, Ulvar.TimelineRange.EndAction.Pause),
                            Timeline.EnableEvent(UpgradeSequence.EndEvent, seconds)
                        );
                },
                out sequence
            )
            .Inactive();
}
