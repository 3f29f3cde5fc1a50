/*
 * Builds the main menu scene and, apart from it, the starry background. Make creates one
 * UIElementCollection_MainMenu, which the tiles, the buttons, Globe and Figure fill while they are
 * built, and finally hands it to a component on the scene. The background does not belong to that
 * scene: MainMenuPack stores it in a bundle of its own.
 */
using static Vaskel.Content.Screens.Kit;

namespace Vaskel.Content.Screens;

/// <summary>The player's figure in front of the globe, and at the right a tile for each way to play.</summary>
public static class MainMenuScreen
{
    const string ArrivalEvent = "OnTransitionInEnd_mainMenu";

    public static SceneObject Make()
    {
        var view = new UIElementCollection_MainMenu();
        // The columns are kept in an array because they are needed twice, for the layout and for
        // the staggered arrival.
        UIElement[] columns =
        [
            Column(
                    Space.S,
                    BoardTiles.Leaderboards().To(out view.uiElementPanelLeaderboardsParent),
                    BoardTiles.League().To(out view.uiElementPanelLeagueParent),
                    HubTiles.WayToPlay(Icon.Duel, out view.uiPanelPvP).High(HubTiles.LowHeight)
                )
                .Wide(260),
            Column(
                    Space.S,
                    HubTiles.WayToPlay(Icon.Arena, out view.uiPanelArena).High(HubTiles.LowHeight),
                    HubTiles.SupplyDrop(out view.uiPanelSupplyDrop),
                    HubTiles.WayToPlay(Icon.Globe, out view.uiPanelCampaign, "TX_MAINMENU_Play").High(290)
                )
                .Wide(360),
        ];
        // Each column is aligned to the bottom, so the two stand on a common line though their
        // heights differ.
        var content = ScreenFrame(
            null,
            Pile(
                Column(
                        0,
                        Text("TX_MAINMENU_Title", Face.Display.OverWorld),
                        Text("TX_MAINMENU_Motto", Face.Body.OverWorld)
                    )
                    .At(Anchor.TopLeft),
                Column(
                        Space.S,
                        Button("TX_MISSIONSELECT_Armoury", Look.OverWorld, Icon.Upgrade).With(out view.buttonArmoury),
                        Button("TX_MAINMENU_Options", Look.OverWorld, Icon.Options).With(out view.buttonSettings),
                        Button("TX_MAINMENU_Quit", Look.OverWorld, Icon.Leave).With(out view.buttonQuit)
                    )
                    .At(Anchor.BottomLeft),
                Row(Space.S, Array.ConvertAll(columns, column => column.At(Anchor.Bottom)))
                    .At(Anchor.Right)
                    .Margins(right: Space.S)
            )
        );
        var root = Root("UIRoot:MainMenu", content);
        // Stagger needs the root's object, so it can only run after the content has been put into
        // a root. Each column gets its own call for the same event.
        foreach (var column in columns)
            ScreenGraphs.Stagger(root.SceneObject, ArrivalEvent, column);
        var scene = ScreenScene("MenuScene_MainMenu", transitions: true, root);
        foreach (var stage in (SceneObject[])[Globe(view), Figure(view)])
            stage.Transform.SetParent(scene.Transform, keepWorldPose: false);
        // This comes after Globe and Figure, which still write into the view.
        scene.Add<MenuMode_ElementCollection_MainMenu>().elements = view;
        return scene;
    }

    /// <summary>Stars, far behind the globe.</summary>
    public static SceneObject Background()
    {
        // The fixed seed gives the same sky on each build.
        var random = new Random(3);
        // The cube keeps most stars small: a draw of 0.5 adds only 0.003 to the least size of
        // 0.012, and the largest stay just under 0.036. They spread from -8 to 10 across and from
        // -5 to 5 in height.
        var stars = Build.Object(
            "PF_MainMenuBackground",
            Build.Shadowless(),
            Build.Several(
                160,
                _ =>
                    Build
                        .Pane(1, 1, Ink.Paper.Lit(0.35f + 0.5f * random.NextSingle()))
                        .Scaled(0.012f + 0.024f * MathF.Pow(random.NextSingle(), 3))
                        .Turned(yaw: 180, roll: 45)
                        .Of(Surfaces.Lamp)
                        .At(18 * random.NextSingle() - 8, 10 * random.NextSingle() - 5, 6)
            )
        );
        // The layer is set recursively, and only now, so that it reaches the stars below the
        // object.
        Helper.SetLayer(stars, MenuLayers.Scenery, recursive: true);
        return stars;
    }

    static SceneObject Globe(UIElementCollection_MainMenu view)
    {
        // The camera stands 4.3 back from the stage's origin, and the lens shift moves the picture
        // off centre without turning the camera. Earth and Sky are created as empty objects whose
        // transforms go to the view.
        var camera = GlobeStage.Camera(out _);
        camera.Transform.LocalPosition = new Vector3(0, 0, -4.3f);
        camera.SceneObject.Add<LensShift>().shift = new Vector2(-0.14f, -0.08f);
        var stage = Build.Object("Globe stage");
        (view.transformEarth, view.transformAdditGeom) = (
            Build.Object("Earth").Transform,
            Build.Object("Sky").Transform
        );
        foreach (var part in (Transform[])[camera.Transform, view.transformEarth, view.transformAdditGeom])
            part.SetParent(stage.Transform, keepWorldPose: false);
        return stage;
    }

    static SceneObject Figure(UIElementCollection_MainMenu view) =>
        FigureStage
            .Make("Figure stage", FigureStage.Viewer(out view.spawnViewer, x: -0.9f, z: 0.25f, turn: 160))
            .BehindTheScreen();
}

sealed class MainMenuPack() : Pack("main-menu")
{
    /// <summary>
    /// The asset path comes from MenuMode_MainMenu, which keeps the stored name in step with that
    /// class.
    /// </summary>
    public override void Fill(PackWriter pack) =>
        pack.Add("Interface/MainMenu.bundle", MenuMode_MainMenu.BackgroundPath, MainMenuScreen.Background());
}
