/*
 * Builds the loadout page as a widget whose fields are filled while its layout is made: helpers
 * put controls straight into the frame through out parameters. Loadout first makes the figure's
 * stage and the gear markers, which are scene objects outside the layout, and hangs them under the
 * holders it is given. It then piles the ratings, buffs and editors inside margins that clear the
 * rail and the top strip. The ratings, buffs, thermal button, carried card, figure's stage and
 * markers begin inactive and wait for other code to switch them on.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

// The player's figure, with his ratings at the left, his buffs at the right, and a marker for each slot of gear.
public static partial class ArmouryScreen
{
    const float BuffsWidth = 104;
    const float RightMarkers = 184; // from the picture's right edge to the markers beside the figure

    static UIElement Loadout(
        UIElementCollection_Armory view,
        Camera roomCamera,
        SceneObject backstage,
        SceneObject markers
    ) =>
        WidgetIn(
            "Loadout",
            (XUILoadoutMode_Global frame) =>
            {
                (frame.roomCamera, frame.figureStage, frame.gearMarkers) = (
                    roomCamera,
                    FigureStand(frame, roomCamera.Depth),
                    GearMarkers()
                );
                // The stage keeps its local pose under the new holder, so it goes wherever the
                // backstage is, away from the menu's own picture. The gear markers join the holder
                // that the weapon's part markers use too.
                Adopt(backstage, frame.figureStage);
                Adopt(markers, [.. frame.gearMarkers.Select(marker => marker.SceneObject)]);
                // Rating makes the button 184 wide, and this narrows it. With a margin of Space.M
                // at the right, its left edge lies 184 - Space.S from the picture's edge, which
                // leaves a gap of Space.S before the line of the right-hand markers.
                var thermal = Rating("TX_LOADOUT_Thermal", Icon.Thermal, out frame.buttonThermal)
                    .Wide(RightMarkers - Space.M - Space.S);
                // Made ahead of the pile because both editors take the carrier, yet placed last
                // and outside the margins, so that the card lies over them and its corner is that
                // of the whole picture.
                var drag = CarriedCard(out var carrier);
                return Pile(
                    Pile(
                            Ratings(out frame.loadoutUI),
                            Column(Space.S, Buffs(out frame.gearBuffsUI).At(Anchor.Right), thermal.Inactive())
                                .At(Anchor.TopRight),
                            GearEditor(carrier, out frame.gearUI),
                            PerkEditor(carrier, out frame.perksUI)
                        )
                        .Margins(BesideRail, BelowStrip, Space.M, Space.M),
                    drag
                );
            },
            out view.globalUI
        );

    static SceneObject FigureStand(XUILoadoutMode_Global frame, float order)
    {
        // The order passed in is the room camera's depth, so the two cameras rank equally. This
        // one clears to a plain colour, so nothing drawn earlier shows behind the figure, and it
        // draws two layers, between 1 and 20 units away.
        var camera = New<Camera>("Figure camera");
        (camera.Clear, camera.BackgroundColour, camera.Depth) = (CameraClear.Colour, Ink.Ground, order);
        (camera.CullingMask, camera.Near, camera.Far) = (1 << MenuLayers.Character | 1 << MenuLayers.Scenery, 1, 20);
        Filter(camera, PostProcess.PostProcessType.Thermal);
        // Viewer must run before the director is wired: it fills spawnViewer, whose objectRoot the
        // director takes as its figure.
        var place = FigureStage.Viewer(out frame.spawnViewer, x: 0, GunRoom.FigurePlace, turn: 180);
        var director = frame.figureCamera = New<FigureCamera>("Figure stage");
        (director.cameraCharacter, director.figure) = (camera, frame.spawnViewer.objectRoot!.Transform);
        return Off(Adopt(director.SceneObject, camera.SceneObject, place));
    }

    static UIElement Ratings(out XUILoadoutMode_Loadout ratings) =>
        WidgetIn(
                "Ratings",
                (XUILoadoutMode_Loadout view) =>
                    Pile(
                        Column(
                                Space.S,
                                Rating("TX_LOADOUT_MainPanel_Gear", Icon.Gear, out view.buttonGear),
                                Rating("TX_LOADOUT_MainPanel_Perks", Icon.Perk, out view.buttonPerks),
                                Rating("TX_LOADOUT_MainPanel_Weapons", Icon.Target, out view.buttonWeapons)
                            )
                            .At(Anchor.TopLeft),
                        Hint("TX_LOADOUT_FigureHint").At(Anchor.BottomRight)
                    ),
                out ratings
            )
            .Inactive();

    static UIButton Rating(string key, AtlasSprite icon, out XUIButtonSecondaryA view)
    {
        var button = Widgets.SecondaryButton(out view).Wide(184);
        (view.uiTextBlockTitle!.TextManagerMessage, view.uiImageIcon!.AtlasSprite) = (key, icon);
        return button;
    }

    static UIElement Buffs(out GearBuffsUI buffs) =>
        WidgetIn(
                "Gear buffs",
                (GearBuffsUI view) =>
                {
                    (view.colourNone, view.colourSome, view.colourGain, view.colourLoss) = (
                        Ink.Secondary,
                        Ink.Paper,
                        Ink.Good,
                        Ink.Bad
                    );
                    return Column(Space.XS, BuffChips(out view.buttonGearBuffSlots)).Wide(BuffsWidth);
                },
                out buffs
            )
            .Inactive();

    static UIElement[] BuffChips(out XUIButtonHelper[] helpers)
    {
        // A lambda cannot capture an out parameter, so the array gets a second name, made. Both
        // names refer to one array, so chip i still lands in helpers[i], in the order of
        // Icon.GearBuffs.
        var made = helpers = new XUIButtonHelper[Icon.GearBuffs.Length];
        return Several(made.Length, i => Chip(Icon.GearBuffs[i]).With(out made[i]));
    }

    /// <summary>An icon and a figure; a click explains them.</summary>
    static UIButton Chip(AtlasSprite icon) =>
        ButtonAround(
                Row(
                        6,
                        Image(icon, 18, Ink.Paper).At(Anchor.Middle).Named("Image"),
                        Readout(Face.Emphasis).Named("TextBlock")
                    )
                    .At(Anchor.Centre)
                    .Inset(Space.S, 0),
                Look.Quiet
            )
            .High(36);

    /// <summary>
    /// Each call makes a new set of markers, already switched off, and the caller must give them a
    /// holder. The strings become the markers' gearSlot, so a change here must match whatever
    /// compares them.
    /// </summary>
    public static GearMarker[] GearMarkers() =>
        [
            GearMarker("helmet", left: true),
            GearMarker("face", left: true),
            GearMarker("pads", left: true),
            GearMarker("head", left: false),
            GearMarker("vest", left: false),
            GearMarker("suit", left: false),
        ];

    /// <summary>
    /// The rating buttons reach 92 + Space.M + 184 = 276 + Space.M from the left edge, so a wider
    /// rail or rating calls for a new look at the 312 given to left-hand markers.
    /// </summary>
    static GearMarker GearMarker(string slot, bool left) =>
        Off(
                Template(
                    $"Marker {slot}",
                    (GearMarker marker) =>
                    {
                        // The plate is shifted by half of this, -23, so that its middle and not
                        // its top lies level with the marker's origin, where the dot is centred.
                        const float height = 46;
                        (marker.gearSlot, marker.isLeftAligned, marker.margin) = (
                            slot,
                            left,
                            left ? 312 : RightMarkers
                        );
                        var face = Across(
                            Space.S,
                            Pile(
                                    Backed(Icon.Diamond, Ink.Common).Sized(16, 16).To(out marker.uiBorderRarity),
                                    Plate(
                                            Ink.Raised,
                                            Readout(Face.Label.In(Ink.Paper)).To(out marker.uiTextBlockWeaponRarity)
                                        )
                                        .Padded(Space.S, Space.XS)
                                        .Collapsed()
                                        .To(out marker.uiBorderWeaponRarity)
                                )
                                .At(Anchor.Middle),
                            Column(
                                    0,
                                    Readout(Face.Emphasis).To(out marker.uiTextBlockHeader),
                                    Readout(Face.Small).To(out marker.uiTextBlockFooter)
                                )
                                .At(Anchor.Middle)
                                .Fills()
                        );
                        // The dot takes clicks over 44 by 44 around the origin, and the slot
                        // button has an action of its own, so a marker has two places to click.
                        // The labelOpacity sits on the slot button, apart from the dot and the
                        // line.
                        return marker.uiRoot = MarkerRoot(
                            Leader().To(out marker.uiGridStretch),
                            Dot(side: 44).Named($"Dot {slot}").With(out marker.buttonCircAction),
                            ButtonAround(
                                    Pile(
                                        face.Inset(Space.S, 0),
                                        WeaponFigures.Chosen(),
                                        Widgets.NotifyIcon(out _).Shifted(12, -12) // beyond the end of the longest name
                                    ),
                                    Look.Quiet with
                                    {
                                        Plate = Ink.Panel,
                                    }
                                )
                                .Sized(184, height)
                                .Shifted(0, -height / 2)
                                .Named($"Slot {slot}")
                                .With(out marker.labelOpacity)
                                .With(out marker.buttonRectAction)
                        );
                    }
                )
            )
            .Get<GearMarker>()!;

    static UIElement CarriedCard(out XUIObjectDragAndDrop carrier) =>
        WidgetIn("Drag and drop", view => Cards.Mini(out view.carried, 96).At(Anchor.TopLeft), out carrier)
            .Lifted(60)
            .Inactive();
}
