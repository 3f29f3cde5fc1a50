/*
 * Puts the armoury's scene together and holds small helpers that the screen's builders share. Make
 * creates one view object and passes it or its fields to the builders, which store their widgets
 * there; at the end the scene's component receives it. The backstage holder keeps the room, its
 * camera and the stages for weapons and figure far below the menu, while another holder keeps the
 * markers. Rail makes the tabs that stand beside the pages.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The armoury: tabs at the left, and beside them the wall, one weapon, or the player's loadout.</summary>
public static partial class ArmouryScreen
{
    const float RailWidth = 92;
    const float BesideRail = RailWidth + Space.M;
    const float BelowStrip = Space.TopStrip + Space.M;

    /// <summary>Keeps all but the weapon on display away from the figures of other screens and dialogs.</summary>
    static readonly Vector3 Basement = new(0, -50, 0);

    public static SceneObject Make()
    {
        var view = new UIElementCollection_Armory();
        var roomCamera = GunRoom.Camera();
        var (markers, backstage) = (Holding("Markers"), Holding("Backstage", GunRoom.Make(), roomCamera.SceneObject));
        backstage.Transform.LocalPosition = Basement;
        // Comes before the content because WeaponDetails reads view.gunRoom, which Display sets.
        var display = Display(view, roomCamera);
        // Later entries lie over earlier ones. The upgrade banner is last, so that its touch area
        // gets a click ahead of the pages and the rail.
        var content = Pile(
            Wall(view, backstage),
            WeaponDetails(view, markers),
            PartPanel(out view.partOptions),
            Hint("TX_ARMOURY_FullScreen")
                .At(Anchor.BottomCentre)
                .Inset(Space.Edge)
                .Hidden()
                .To(out view.uiElementFullScreenUI),
            Rail(view),
            Loadout(view, roomCamera, backstage, markers),
            Upgraded(out view.upgradeSequence)
        );
        var scene = ScreenScene(MenuMode_Armory.modeScene, transitions: true, Root("UIRoot:Armory", content));
        // The display goes under the scene itself and not under the backstage, so the weapon is
        // spared the drop of 50 that the room gets.
        Adopt(scene, markers, backstage, display);
        // Needs the finished content, since PartPanel binds uiImagePart while it is made.
        ScreenGraphs.Pulse(content.SceneObject, PartOptions.ShowEvent, view.partOptions.uiImagePart, size: 1.5f);
        scene.Add<MenuMode_ElementCollection_Armory>().elements = view;
        return scene;
    }

    static UIElement Rail(UIElementCollection_Armory view)
    {
        (string Type, AtlasSprite Icon)[] types =
        [
            ("rifle", Icon.Rifle),
            ("automatic", Icon.Automatic),
            ("shotgun", Icon.Shotgun),
            ("pistol", Icon.Pistol),
        ];
        // The tabs exist before their buttons, which are written into them by index below, so both
        // must keep the order of types. Each type string does three jobs: "rifle" is the
        // weaponType, the end of the text key TX_ARMOURY_Tab_rifle, and part of the element's
        // name, "Tab rifle".
        view.weaponTabs =
        [
            .. types.Select(type => new UIElementCollection_Armory.WeaponTab { weaponType = type.Type }),
        ];
        var tabs = Downwards(
            gap: 0,
            Several(
                types.Length,
                i =>
                    RailTab(types[i].Type, types[i].Icon)
                        .With(out view.weaponTabs[i].button)
                        .Sounding(XUIAudioHelper.SFX.Weapon_Select)
            ),
            Rule().Inset(Space.M, Space.S),
            RailTab("gear", Icon.Gear).With(out view.uiRadioButtonGear),
            RailTab("perks", Icon.Perk).With(out view.uiRadioButtonPerks),
            Spring(),
            RailTab("continue", Icon.Tick).With(out view.uiRadioButtonContinue)
        );
        return Solid(Fill(Ink.Panel, tabs.Inset(0, Space.S)))
            .Wide(RailWidth)
            .At(Anchor.Left)
            .Margins(top: Space.TopStrip)
            .To(out view.uiElementArmoryButtons);
    }

    /// <summary>
    /// The overlay starts inactive and is handed to no field, so its name is what marks it out;
    /// check what looks it up before renaming it.
    /// </summary>
    static UIButton RailTab(string name, AtlasSprite icon) =>
        ButtonAround(
                Pile(
                    Fill(Ink.Raised, Fill(Ink.Accent).Wide(3).At(Anchor.Left))
                        .Named("Border: Selected Overlay")
                        .Inactive(),
                    Column(
                            Space.XS,
                            Image(icon, 26, Ink.Paper).At(Anchor.Centre),
                            Text($"TX_ARMOURY_Tab_{name}", Face.Small).Centred()
                        )
                        .At(Anchor.Middle),
                    Widgets.NotifyIcon(out _).Shifted(-Space.S, Space.XS)
                ),
                Look.Bare
            )
            .High(68)
            .Named($"Tab {name}");

    /// <summary>Says what the mouse can do.</summary>
    static UIElement Hint(string key) =>
        Plate(
                Ink.Shade,
                Row(Space.S, Image(Icon.Mouse, 16, Ink.Paper).At(Anchor.Middle), Text(key, Face.Small.In(Ink.Paper)))
            )
            .Padded(Space.S, Space.XS);

    static UIControl SolidPanel(UIElement content) => Solid(Panel(content));

    /// <summary>The dot of a marker at its place.</summary>
    /// <param name="side">Of the area around it that takes clicks.</param>
    static UIButton Dot(float side = 28) =>
        TouchArea(
                Pile(
                    Image(Icon.Dot, 18, Ink.Shade).At(Anchor.MiddleCentre),
                    Image(Icon.Circle, 18, Ink.Paper).At(Anchor.MiddleCentre),
                    Image(Icon.Dot, 8, Ink.Paper).At(Anchor.MiddleCentre)
                )
            )
            .Sized(side, side)
            .At(Anchor.TopLeft)
            .Shifted(-side / 2, -side / 2);

    /// <summary>
    /// One unit square to begin with. Both kinds of marker hand it out as uiGridStretch, so its
    /// length is set elsewhere.
    /// </summary>
    static UIBorder Leader() => Fill(Ink.Paper with { A = 0.6f }).Sized(1, 1).At(Anchor.TopLeft);

    /// <summary>The parts lie round the marker's origin, behind the screen's own, with labels before lines.</summary>
    static UIRoot MarkerRoot(UIElement line, UIElement dot, UIElement label) =>
        Root("UIRoot:Marker", Pile(line, dot.Lifted(2), label.At(Anchor.TopLeft).Lifted(4)).Lifted(-20))
            .BesideDialogs();

    static SceneObject Holding(string name, params SceneObject[] parts) =>
        Adopt(new SceneObject(name, Engine.Current.Scenes.Templates), parts);

    /// <summary>
    /// Parts keep their local pose, not their place in the world: one at height 0 put under the
    /// backstage ends up at -50. Returning the holder lets calls be nested, and without parts
    /// nothing changes.
    /// </summary>
    static SceneObject Adopt(SceneObject holder, params SceneObject[] parts)
    {
        foreach (var part in parts)
            part.Transform.SetParent(holder.Transform, keepWorldPose: false);
        return holder;
    }

    /// <summary>
    /// Returns the same object, so it can wrap the expression that builds it.
    /// </summary>
    static SceneObject Off(SceneObject thing)
    {
        thing.Active = false;
        return thing;
    }
}
