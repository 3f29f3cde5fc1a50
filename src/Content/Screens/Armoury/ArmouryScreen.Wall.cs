/*
 * Makes the scrolling wall and the one weapon panel that is its pattern, with helpers for a
 * weapon's title, praise and buttons that the gun room uses too. WallPanel builds the panel
 * complete with a small stage and camera; Wall keeps it under a holder that is switched off, and
 * hands it to the WeaponWall component along with an empty row. The helpers put their controls
 * into the fields of the sheet they are given, so that must be the sheet whose layout is being
 * built.
 */
using static Vaskel.Content.Screens.Kit;
using Stat = WeaponManager.WeaponStatID;

namespace Vaskel.Content.Screens;

// The wall of weapons, and the parts of a weapon's sheet that the gun room shows too.
public static partial class ArmouryScreen
{
    const float PanelWidth = 432;

    static UIElement Wall(UIElementCollection_Armory view, SceneObject backstage)
    {
        var panel = WallPanel();
        // The recursive call reaches only children that exist by now, so it must follow WallPanel,
        // which also hangs the stage beneath the panel.
        Helper.SetLayer(panel.SceneObject, MainLayer, recursive: true);
        var stages = Holding("Wall stages", GunRoom.Lamp(1 << MenuLayers.WeaponWall, pitch: 35, yaw: 70));
        // The holder is switched off, not the panel. That hides the panel but leaves its own
        // Active flag alone, so a copy placed elsewhere would not begin inactive.
        Adopt(backstage, stages, Off(Holding("Templates", panel.SceneObject)));
        return WidgetIn(
                "Weapon wall",
                (WeaponWall wall) =>
                {
                    (wall.xuiPanelArmoryGO, wall.stages) = (panel.SceneObject, stages.Transform);
                    return Strip(
                            Row(gap: 0).To(out wall.uiStackPanel),
                            UIScrollViewer.SnapLocationType.HorizontalCenter
                        )
                        .To(out wall.uiScrollViewerPanels);
                },
                out view.weaponWall
            )
            .Margins(left: RailWidth, top: Space.TopStrip)
            .Inactive();
    }

    static UIElement WallPanel()
    {
        // This camera starts disabled. It sees whatever is on the WeaponWall layer in its view
        // within 5 units, so the stages of two weapons must stand apart, or one weapon would
        // appear in the other's picture.
        var camera = New<Camera>("Weapon camera");
        (camera.Clear, camera.BackgroundColour, camera.CullingMask) = (
            CameraClear.Colour,
            GunRoom.Felt,
            1 << MenuLayers.WeaponWall
        );
        (camera.FieldOfView, camera.Near, camera.Far, camera.Enabled) = (15, 0.05f, 5, false);
        var turntable = Holding("Turntable");
        var stage = Holding("Stage", turntable, camera.SceneObject);
        var panel = WidgetIn(
            "Weapon panel",
            (XUIMissionWeaponMode_DetailsV3 sheet) =>
            {
                (sheet.stage, sheet.spawnTransform, sheet.cameraTransform) = (
                    stage.Transform,
                    turntable.Transform,
                    camera.Transform
                );
                var content = Column(
                    Space.S,
                    Header(sheet, Face.Heading),
                    CameraWindow(camera)
                        .High(152)
                        .Set(window =>
                            (window.RenderMode, window.TextureSize) = (UIViewport.RenderModeType.RenderTexture, 800)
                        ),
                    Column(
                            Space.S,
                            ProgressBar(Ink.Information, out sheet.uiImageProgress, height: 4),
                            StatGrid(sheet),
                            FactColumns(sheet)
                        )
                        .To(out sheet.uiGridStats),
                    Praise(sheet).Inset(0, Space.S).To(out sheet.uiElementSalesInfo),
                    WeaponButtons(sheet)
                );
                // The Open button fills the panel and comes first in the pile, so the content,
                // with buttons of its own, lies over it.
                return Pile(
                    ButtonAround(Holder(), Look.Quiet with { Plate = Ink.Panel with { A = 0.96f } })
                        .Named("Open")
                        .With(out sheet.xuiButtonFull),
                    content.Inset(Space.M)
                );
            },
            out _
        );
        // Keeps the stage, and with it the turntable and camera, in the panel's own tree, so that
        // they go along when the panel is moved or copied.
        Adopt(panel.SceneObject, stage);
        return panel.Wide(PanelWidth).At(Anchor.Middle).Set(element => element.Pivot = new Vector2(0.5f));
    }

    static UIElement StatGrid(XUIMissionWeaponMode_DetailsV3 sheet)
    {
        Stat[] stats =
        [
            Stat.Range,
            Stat.Damage,
            Stat.Mag,
            Stat.Accuracy,
            Stat.Zoom,
            Stat.Thermal,
            Stat.Torch,
            Stat.Recoil,
        ];
        // The array must exist before Several runs, because the out arguments write into it;
        // statMarkers[i] belongs to stats[i]. Insets of 2 leave 2 + 2 = 4 between neighbours, and
        // the -2 around the wrap takes back the outer 2, so the edges stay flush.
        sheet.statMarkers = new XUIPanelArmoryStat[stats.Length];
        return Wrap(Several(stats.Length, i => WeaponFigures.Statistic(stats[i], out sheet.statMarkers[i]).Inset(2)))
            .Inset(-2);
    }

    static UIElement FactColumns(WeaponSheet sheet)
    {
        // One column for each name in WeaponFacts.Names. Owned sizes its array for the gun room in
        // the same way, so a new name adds a place in both.
        sheet.facts = new XUISalesInfoStat[WeaponFacts.Names.Count];
        return Row(Space.M + 2, Several(sheet.facts.Length, i => WeaponFigures.FactColumn(out sheet.facts[i])))
            .At(Anchor.Centre);
    }

    static UIElement Header(WeaponSheet sheet, Face title) =>
        Across(
            Space.S,
            Column(
                    0,
                    Readout(title).Typed().To(out sheet.uiTextBlockTitle),
                    Readout(Face.Label).To(out sheet.uiTextBlockType)
                )
                .Fills(),
            Plate(Colour.White, Readout(Face.Small).To(out sheet.uiTextBlockZone))
                .Set(plate => plate.AtlasSprite = "Block_Grey")
                .Padded(Space.S, Space.XS)
                .At(Anchor.Top)
                .To(out sheet.uiBorderZone)
        );

    static UIElement Praise(WeaponSheet sheet) =>
        Column(
            Space.S,
            Column(Space.S).To(out sheet.uiStackPanelSpecialties),
            Readout(Face.Emphasis.In(Ink.Accent)).To(out sheet.uiTextBlockSpecialOfferInfo)
        );

    /// <summary>The game shows one of these buttons.</summary>
    static UIElement WeaponButtons(WeaponSheet sheet) =>
        Pile(
            Button(null, Look.Primary)
                .Named("Equip")
                .With(out sheet.buttonWeaponOptionsEquip)
                .Sounding(XUIAudioHelper.SFX.Weapon_Change),
            Widgets.PurchaseButton(headed: true).Named("Buy").With(out sheet.buttonWeaponOptionsPurchase),
            PacksButton().With(out sheet.buttonWeaponOptionsGacha)
        );

    static UIButton PacksButton() => Button("TX_ARMOURY_FromPacks", Look.Quiet, Icon.Cards);
}
