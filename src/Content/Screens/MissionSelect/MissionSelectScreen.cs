/*
 * Builds the scene of the mission selection: the interface, the globe with its sky and markers,
 * and the marksman. Make creates one View and hands it to the helpers, which lay out their part
 * and store in it the elements, cameras and objects that change later. The pages come first, then
 * the scene that holds them, then the objects in the world, and last the pop-in animations, which
 * need elements that the pages have stored. The code decides layout, timing and references, and
 * leaves texts and pictures blank.
 */
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_MissionSelect;

namespace Vaskel.Content.Screens;

/// <summary>The globe at the left with the types of mission; the missions and the marksman at the right.</summary>
public static class MissionSelectScreen
{
    /// <summary>
    /// The number of type buttons made in advance. At 42 high they take 378 units, plus eight gaps.
    /// </summary>
    const int MostTypes = 9;
    const int Panels = 3;
    const int MostLacks = 3;
    /// <summary>
    /// One card with a filler on either side. The numbers come from MissionCarousel so that the
    /// frame and the scrolling agree on where a card is centred.
    /// </summary>
    const float CarouselWidth = MissionCarousel.missionPanelWidth + 2 * MissionCarousel.missionPanelWidthFiller;
    /// <summary>
    /// Margin at the right of the carousel, so that the cards end before the figure.
    /// </summary>
    const float RoomForTheMarksman = 140;

    public static SceneObject Make()
    {
        var view = new View();
        // Must run before the pop-ins below, which read elements that MissionsPage stores in the
        // view. The loading page comes second and so covers the missions.
        var content = Pile(MissionsPage(view).To(out view.uiElementMission), LoadingPage(view));
        var root = Root("UIRoot:MissionSelect", content);
        var scene = ScreenScene(MenuMode_MissionSelect.modeScene, transitions: true, root);
        // The component keeps a reference to the view, so it also sees what Earth, Markers and
        // Marksman store in it afterwards.
        scene.Add<MenuMode_ElementCollection_MissionSelect>().elements = view;
        // Building the array is what makes the three objects and fills in their fields. They keep
        // their local pose under the scene, so their positions count from its origin.
        foreach (var part in (SceneObject[])[Earth(view), Markers(view), Marksman(view)])
            part.Transform.SetParent(scene.Transform, keepWorldPose: false);
        // The wide row of cards starts at 0.94 of its size and the two small panels at 0.8, since
        // the same share would move the edges of the wide one much further. The event names come
        // from the menu mode, so sender and animation can't drift apart.
        ScreenGraphs.PopIn(
            root.SceneObject,
            MenuMode_MissionSelect.ShowPanelEvent,
            view.uiElementMissionPanels,
            from: 0.94f
        );
        ScreenGraphs.PopIn(root.SceneObject, MenuMode_MissionSelect.ShowPromptEvent, view.uiElementPrompt, from: 0.8f);
        ScreenGraphs.PopIn(
            root.SceneObject,
            MenuMode_MissionSelect.ShowRegionLockedEvent,
            view.uiElementRegionLocked,
            from: 0.8f
        );
        return scene;
    }

    /// <summary>
    /// The fade lies under the frame to keep the bottom row readable. The carousel, the locked
    /// panel and the download panel share one middle and cover each other when shown together.
    /// Column, star bar and carousel are anchored separately, so a change to one doesn't push the
    /// others.
    /// </summary>
    static UIElement MissionsPage(View view) =>
        Pile(
            Stretched(Surface.FadeFromBottom, Ink.Panel).High(190).At(Anchor.Bottom),
            ScreenFrame(
                null,
                Pile(
                    Column(Space.L, Region(view), Types(view)).At(Anchor.TopLeft),
                    StarBar().Wide(400).At(Anchor.BottomLeft).To(out view.uiElementStarBar),
                    Pile(
                            BossPrompt().At(Anchor.TopCentre).To(out view.uiElementPrompt),
                            Carousel(view).At(Anchor.Middle).Margins(top: Space.S),
                            Locked(view).At(Anchor.MiddleCentre),
                            Download(view).At(Anchor.MiddleCentre)
                        )
                        .Wide(CarouselWidth)
                        .At(Anchor.Right)
                        .Margins(right: RoomForTheMarksman),
                    Actions(
                        Lacks(view),
                        WithBadge("TX_MISSIONSELECT_Armoury", Look.Quiet, Icon.Upgrade).With(out view.buttonLoadOut),
                        Button("TX_MISSIONSELECT_Continue", Look.Primary, Icon.Play)
                            .AtLeast(width: 180)
                            .With(out view.buttonContinue)
                    )
                )
            )
        );

    /// <summary>
    /// The lift of 10 is more than the 5 of the carousel's arrows, which would otherwise show
    /// through. The loading part starts inactive, while the transition's cover is just hidden. The
    /// card has a plain ground under it, marked to stay behind the figures like the card's own
    /// picture.
    /// </summary>
    static UIElement LoadingPage(View view) =>
        Pile(
                Fill(Ink.Ground).Hidden().To(out view.uiBorderLoadingTransition),
                Pile(
                        Fill(Ink.Ground).BehindFigures(),
                        MissionCards.Large(out view.loadingMissionPanel).At(Anchor.TopLeft)
                    )
                    .Inactive()
                    .To(out view.uiElementLoading)
            )
            .Lifted(10);

    /// <summary>
    /// The inset is on the icon and words alone, so the badge can still reach the button's edge.
    /// </summary>
    static UIButton WithBadge(string key, Look look, AtlasSprite icon) =>
        ButtonAround(
                Pile(
                    Row(Space.S, ButtonIcon(icon, look), Caption(key, look)).Inset(Space.M, 0),
                    Widgets.NotifyIcon(out _)
                ),
                look
            )
            .High(Space.Control);

    /// <summary>
    /// The arrows have no words, so their names tell them apart. The zone, the card count and the
    /// region's name are inside one bare button, so pressing any of them presses
    /// buttonMissionRegion.
    /// </summary>
    static UIElement Region(View view) =>
        Across(
                Space.S,
                IconButton(Icon.Back, Look.OverWorld)
                    .Named("Previous region")
                    .At(Anchor.Middle)
                    .With(out view.buttonMissionRegionPrev),
                IconButton(Icon.Forward, Look.OverWorld)
                    .Named("Next region")
                    .At(Anchor.Middle)
                    .With(out view.buttonMissionRegionNext),
                ButtonAround(
                        Column(
                                0,
                                Row(
                                    Space.M,
                                    Readout(Face.Label).To(out view.uiTextBlockMissionRegionZone),
                                    Row(
                                            6,
                                            Image(Icon.Cards, 14, Ink.Information).At(Anchor.Middle),
                                            Text("TX_MISSIONSELECT_CardsOf", Face.Small.In(Ink.Information)),
                                            Readout(Face.Small.In(Ink.Information))
                                                .To(out view.uiTextBlockMissionRegionZoneBadge)
                                        )
                                        .To(out view.uiElementMissionRegionCards)
                                ),
                                Readout(Face.Title.OverWorld).To(out view.uiTextBlockMissionRegionName)
                            )
                            .Inset(Space.S, 0),
                        Look.Bare
                    )
                    .With(out view.buttonMissionRegion)
            )
            .High(56)
            .At(Anchor.Left)
            .To(out view.uiElementMissionRegion);

    /// <summary>The chosen type grows beyond its place, so there is room round each.</summary>
    static UIElement Types(View view)
    {
        // The view gets the holders and not the buttons. A holder keeps its 164 by 42 in the
        // column, so a button that grows inside it doesn't push its neighbours.
        view.uiElementsMissionTypePanelParents = Several(MostTypes, _ => Holder(TypeButton()).Sized(164, 42));
        // The last step reads fadeInMissionType, so it has to come after the one that sets it.
        return Pile(
                Column(Space.S, view.uiElementsMissionTypePanelParents),
                New<UIBorder>("Cover").Hidden().To(out var cover) // a plate over them all would be a grey block
            )
            .At(Anchor.TopLeft)
            .Margins(left: Space.M)
            .To(out view.uiElementsMissionType)
            .With(out view.fadeInMissionType)
            .Set(column => Reveals(view.fadeInMissionType, column, cover));
    }

    /// <summary>
    /// Gives a fade the element it scales, the border that covers it and its times, with no delay.
    /// MissionCards uses it too, so a change of timing here also changes the briefing's action
    /// button.
    /// </summary>
    internal static void Reveals(UIButtonFadeIn fade, UIElement element, UIBorder cover) =>
        (fade.scalingElement, fade.coveringBorder, fade.startDelay, fade.time1, fade.time2, fade.time3) = (
            element,
            cover,
            0,
            0.06f,
            Motion.Quick,
            Motion.Usual
        );

    /// <summary>
    /// The view in here is the button's own component, not the screen's View. It is filled in after
    /// the tree is built, because the same elements go both into the grid and into the component's
    /// fields.
    /// </summary>
    static UIButton TypeButton()
    {
        // Spans the three rows, so the icon is centred on the whole button and not on the title's
        // row.
        var icon = Image(Icon.Target, ink: Ink.Paper)
            .Sized(32, 22)
            .At(Anchor.MiddleCentre)
            .Set(image => image.RowSpan = 3);
        var (title, value) = (
            Readout(Face.Label).Margins(top: Space.XS),
            Readout(Face.Small).Margins(bottom: Space.XS)
        );
        var bar = ProgressBar(Ink.Accent, out var level, height: 3)
            .At(Anchor.Middle)
            .Margins(left: 44, right: 12, bottom: 3);
        (title.Column, bar.Column, bar.Row, value.Column, value.Row) = (1, 1, 2, 1, 2);
        var grid = Pile(icon, title, bar, value);
        // The icon is 32 wide in a column of 42, which leaves 5 on either side; the second column
        // takes the rest.
        grid.ColumnDefinitions = [new() { Width = new UIGridLength(42) }, new()];
        grid.RowDefinitions = [new(), new() { Height = UIGridLength.Auto }, new()];
        var rim = Backed(Surface.Outline, Ink.Hairline);
        // The rim lies under the grid and the badge over both.
        var button = ButtonAround(Pile(rim, grid, Widgets.NotifyIcon(out _)), new Look(Ink.Panel, Ink.Paper, Ink.Clear))
            .With(out XUIButtonSecondaryA view);
        (view.uiGridLayout, view.uiImageIcon, view.uiTextBlockTitle, view.uiTextBlockValue) = (
            grid,
            icon,
            title,
            value
        );
        (view.uiElementProgress, view.uiImageProgressFG) = (bar, level);
        // Lists what changes colour with the highlight: the icon and title go from Secondary to
        // Paper and the rim from Hairline to Paper. The value and the progress bar are in neither
        // group and keep their colours.
        view.colourGroups =
        [
            new()
            {
                elements = [icon, title],
                plain = Ink.Secondary,
                highlighted = Ink.Paper,
            },
            new()
            {
                elements = [rim],
                plain = Ink.Hairline,
                highlighted = Ink.Paper,
            },
        ];
        return button;
    }

    static UIElement Carousel(View view)
    {
        // Both arrays have to exist before the cards are made, because Small writes each card's
        // view into its slot.
        view.missionPanels = new XUIPanelMissionSelectMission[Panels];
        view.previousMissionPanels = new XUIPanelMissionSelectMission[Panels];
        // There are two full sets of cards, current and previous, so one can leave while the other
        // arrives. The row in the strip starts empty, and the current cards begin in the store.
        // The strip snaps to the middle of a card, which fits the equal fillers in CarouselWidth.
        return Pile(
                Pile(Several(Panels, i => MissionCards.Small(out view.missionPanels[i])))
                    .To(out view.uiElementMissionPanelStore),
                Pile(Several(Panels, i => MissionCards.Small(out view.previousMissionPanels[i]))).Clipping(),
                Strip(Row(0).To(out view.uiStackPanelMissions), UIScrollViewer.SnapLocationType.HorizontalCenter)
                    .To(out view.uiScrollViewerMissions),
                Arrow(Icon.Back, "Previous mission").At(Anchor.MiddleLeft).With(out view.buttonMissionPrev),
                Arrow(Icon.Forward, "Next mission").At(Anchor.MiddleRight).With(out view.buttonMissionNext)
            )
            .High(MissionCards.Height + Space.S)
            .To(out view.uiElementMissionPanels);

        // The lift keeps the arrows above the strip, and the inset of 52 brings them in from the
        // sides.
        static UIButton Arrow(AtlasSprite icon, string name) =>
            IconButton(icon, Look.Quiet).Named(name).Inset(52, 0).Lifted(5);
    }

    /// <summary>
    /// As wide as a card and in the same middle, so it can stand where the cards would be.
    /// </summary>
    static UIElement Locked(View view) =>
        Panel(
                Column(
                    Space.M,
                    Image(Icon.Locked, Space.XL, Ink.Secondary),
                    Paragraph(null, Face.Emphasis).Centred().To(out view.uiTextBlockRegionLockedPrompt),
                    Paragraph(null, Face.Body.In(Ink.Secondary)).Centred().To(out view.uiTextBlockRegionLockedStory)
                ),
                Space.L
            )
            .Wide(MissionCards.Width)
            .To(out view.uiElementRegionLocked);

    /// <summary>The panel comes and goes with the button, whose object the game switches.</summary>
    static UIElement Download(View view)
    {
        // The ready-made button comes with its face as first child. An element has one parent, so
        // the face must leave the button before the panel can take it, and its object is switched
        // on by hand or it could stay unseen there. The button then holds the panel, and the panel
        // holds the face, so a press anywhere on the panel counts as one on the button.
        var button = Widgets.DownloadButton(out view.buttonDownloadRegionData);
        var face = button.Children[0];
        button.RemoveChild(face);
        face.SceneObject.Active = true;
        button.AddChild(
            Panel(
                Column(
                    Space.M,
                    Image(Icon.Globe, Space.XL, Ink.Secondary),
                    Paragraph("TX_MISSIONSELECT_Download", Face.Body).Centred(),
                    face.High(Space.Control)
                ),
                Space.L
            )
        );
        // The height is left open with NaN, so the panel grows with the length of the translated
        // text.
        return button.Sized(MissionCards.Width, float.NaN);
    }

    static UIElement Lacks(View view)
    {
        // Created first, because Lack writes into its slots.
        view.weaponCriteriaPanelList = new XUIPanelWeapon[MostLacks];
        return Row(
                Space.XS,
                Text("TX_MISSIONSELECT_Lacks", Face.Label.OverWorld).Margins(right: Space.XS),
                Several(MostLacks, i => Lack(out view.weaponCriteriaPanelList[i]))
            )
            .Margins(right: Space.S)
            .To(out view.uiElementWeaponCriteria);
    }

    /// <summary>
    /// The glow reaches 12 beyond the tile and lies under the dark plate, so just its rim shows.
    /// The light plate is above the dark one but under the icon and value, and can flash without
    /// hiding them.
    /// </summary>
    static UIElement Lack(out XUIPanelWeapon tile) =>
        WidgetIn(
                "Weapon criterion",
                (XUIPanelWeapon view) =>
                    ButtonAround(
                            Pile(
                                Stretched(Surface.Glow, Colour.White).Inset(-12).To(out view.uiImageSparks),
                                Plate(Ink.Ground),
                                Plate(Ink.Paper).To(out view.uiElementLight),
                                Row(
                                        6,
                                        Image(Icon.Scope, 26).At(Anchor.Middle).To(out view.uiImageFG),
                                        Readout(Face.Emphasis).To(out view.uiTextBlockValue)
                                    )
                                    .Inset(Space.S, 0)
                            ),
                            Look.Quiet
                        )
                        .Named("Lack")
                        .With(out view.button),
                out tile
            )
            .High(Space.Control);

    /// <summary>A bare button on a panel, so that the words stay readable while it can't be pressed.</summary>
    static UIElement BossPrompt() =>
        Pile(
                Panel(Holder()),
                ButtonAround(Holder(), Look.Bare).Named("Boss orders"),
                Across(
                        12,
                        Photograph(44, 44).Named("Image: Portrait").At(Anchor.Middle),
                        Paragraph(null, Face.Small.In(Ink.Paper)).Named("TextBlock: Prompt").At(Anchor.Middle).Fills()
                    )
                    .Inset(Space.S, 0)
            )
            .Sized(MissionCards.Width, 56);

    /// <summary>
    /// Takes no View: the caller keeps the bar as a whole, and the names given here are the handles
    /// on its parts. Treat them as fixed, because a changed name fails when it is looked up and not
    /// when the code is compiled.
    /// </summary>
    static UIElement StarBar()
    {
        const int mostRewards = 6;
        // Shared by the track and the progress over it, so that one covers the other exactly.
        const float thickness = 6;
        // The touch area comes last and lies over the rewards, so the whole bar acts as one
        // button.
        return Pile(
                Column(
                    2,
                    Amount(
                        Image(Icon.Star, 18, Ink.Accent).At(Anchor.Middle),
                        Readout(Face.Emphasis.OverWorld).Named("TextBlock: Progress")
                    ),
                    Pile(
                            Fill(Ink.Paper with { A = 0.25f }).High(thickness),
                            Pile(
                                    Fill(Ink.Accent).High(thickness).Named("Border: Progress"),
                                    Several(mostRewards, Reward)
                                )
                                .Named("Grid: Reward Layout")
                        )
                        .High(Space.Control)
                ),
                TouchArea().Named("Button: Bar")
            )
            .Named("Star bar");

        // The index counts from 0, so six rewards are named "Grid: Reward 0" to "Grid: Reward 5".
        static UIElement Reward(int index) =>
            Pile(
                    Plate(Ink.Raised).Named("Border: Background"),
                    Backed(Surface.FadeFromBottom, Ink.Ground).Inset(1).Named("Border: Gradient"),
                    Plate(Ink.Shade).Inset(1),
                    Image(Icon.Cash, 22).At(Anchor.MiddleCentre).Named("Image: Reward"),
                    Widgets.NotifyIcon(out _)
                )
                .Sized(36, 36)
                .Named($"Grid: Reward {index}");
    }

    /// <summary>
    /// The camera and the sky hang beside the globe and not on it, so turning transformEarth turns
    /// the globe alone.
    /// </summary>
    static SceneObject Earth(View view)
    {
        // GlobeStage clears just the depth, which would leave the background undefined here. The
        // next line makes this camera paint the ground colour itself.
        var camera = view.cameraEarth = GlobeStage.Camera(out view.lightEarth);
        (camera.Clear, camera.BackgroundColour) = (CameraClear.Colour, Ink.Ground);
        // Moves the globe away from the middle of the picture without turning the camera, so it is
        // still seen straight on.
        camera.SceneObject.Add<LensShift>().shift = new Vector2(-0.38f, -0.04f);
        var earth = Build.Object("Earth", Build.Mark("Globe"));
        // Taken while the globe is the one child; the camera and the sky are attached after it.
        view.transformEarth = earth.Transform.Child(0);
        camera.Transform.SetParent(earth.Transform, keepWorldPose: false);
        Sky(view).Transform.SetParent(earth.Transform, keepWorldPose: false);
        return earth;
    }

    /// <summary>
    /// A coloured haze in front of the globe camera that fades in and out as a region is entered
    /// and left.
    /// </summary>
    static SceneObject Sky(View view)
    {
        var material = new Material(Shader.Find("Ulvar/Backdrop")) { Name = "Sky" };
        material.SetColour("_EdgeColor", Ink.Ground);
        // The same colour at two opacities, so the fade changes nothing but the alpha.
        var (gone, there) = (Ink.Information with { A = 0 }, Ink.Information with { A = 0.5f });
        material.SetColour("_Color", gone);
        // "Intro" stops at 0.9, within the stretch from 0.8 to 1 where the haze is at full
        // strength, so it holds there. "End" goes on from 1 and is clear at 1.15, before it stops
        // at 1.25. Each event lies inside its range, or it would not be passed: 0.45 while the
        // haze thickens and 1.12 when it is nearly gone. The track finds the quad by its name,
        // "Picture".
        var sky = Build.Object(
            "Region sky",
            Picture.Quad("Picture", 2, 2, material),
            Build.Timeline(
                seconds: 2,
                Timeline
                    .Track("Picture")
                    .Paint("_Color", (0, gone), (0.8f, there), (1, there), (1.15f, gone), (2, gone)),
                Timeline.Range("Intro", 0, 0.9f, Pause),
                Timeline.EnableEvent(RegionSky.IntroEvent, 0.45f),
                Timeline.Range("End", 1, 1.25f, Pause),
                Timeline.EnableEvent(RegionSky.OutroEvent, 1.12f)
            )
        );
        // The globe's camera draws the Scenery layer alone, so without this the quad would not be
        // seen.
        Helper.SetLayer(sky, MenuLayers.Scenery, recursive: true);
        view.locationBkgndTimelineController = sky.Get<Ulvar.TimelineController>()!;
        view.locationBkgndMeshRenderer = sky.GetBelow<MeshRenderer>(includeInactive: true)!;
        return sky;
    }

    static SceneObject Markers(View view)
    {
        var markers = Build.Object("Region markers");
        // One marker for each site and in the same order, so marker i belongs to World.Sites[i].
        // The query runs once, into the field, and the loop then attaches those same markers.
        view.regionMarkers = [.. World.Sites.Select(_ => Marker().Get<GlobeRegionMarker>()!)];
        foreach (var marker in view.regionMarkers)
            marker.Transform.SetParent(markers.Transform, keepWorldPose: false);
        return markers;
    }

    /// <summary>The marker's foot stands on its place.</summary>
    static SceneObject Marker() =>
        Template<GlobeRegionMarker>(
            "Region marker",
            view =>
            {
                // The size also sets the shift below: moving the content by -100 and -84 puts the
                // middle of its lower edge on the marker's origin.
                const float width = 200,
                    height = 84;
                var flag = Column(
                    0,
                    Plate(
                            Ink.Panel,
                            Column(
                                0,
                                Readout(Face.Small).Centred().To(out view.uiTextBlockFooter),
                                Readout(Face.Label.In(Ink.Paper)).Centred().To(out view.uiTextBlockHeader)
                            )
                        )
                        .Padded(12, Space.XS)
                        .At(Anchor.Centre),
                    Fill(Ink.Paper).Sized(2, 22),
                    Image(Icon.Dot, 8, Ink.Paper)
                );
                // The flag and the plain pin share the same foot, so changing between them doesn't
                // move the marker on the globe.
                var content = Pile(
                    flag.At(Anchor.Bottom).To(out view.uiElementActive),
                    Image(Icon.Place, 20, Ink.Paper).At(Anchor.BottomCentre).To(out view.uiElementInactive)
                );
                return view.uiRoot = Root(
                        "UIRoot:Marker",
                        content.Sized(width, height).Shifted(-width / 2, -height).Lifted(-10)
                    )
                    .Sized(width, height)
                    .BesideDialogs();
            }
        );

    /// <summary>
    /// Making the stage sets spawnViewer through its out parameter. The camera isn't handed out, so
    /// it is looked up below the stage, and inactive objects are searched too in case it starts
    /// switched off.
    /// </summary>
    static SceneObject Marksman(View view)
    {
        var stage = FigureStage
            .Make(
                "Marksman",
                FigureStage.Viewer(out view.spawnViewer, x: 1.3f, z: 0.35f, turn: 205, besidePanels: true)
            )
            .BehindTheScreen();
        view.cameraMarksman = stage.GetBelow<Camera>(includeInactive: true)!;
        return stage;
    }
}
