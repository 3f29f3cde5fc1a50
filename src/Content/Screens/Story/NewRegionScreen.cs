/*
 * Builds the new-region cutscene: flat controls in front, and behind them maps that are filmed by
 * cameras of their own. Make lays out the controls first, because the flash, the dossier and its
 * lines are elements that the timelines move later. Flight and Arrival then each build a timeline
 * object with its maps below it, and Make puts both on the scenery layer and hangs them below the
 * scene. One View gathers the references, and the scene's collection component holds it. The
 * ranges end in a pause, so a timeline goes on only when another range is played.
 */
using Ulvar;
using static MenuMode_CutsceneNewRegion;
using static Ulvar.TimelineRange.EndAction;
using static Vaskel.Content.Screens.Kit;
using View = UIElementCollection_CutsceneNewRegion;

namespace Vaskel.Content.Screens;

/// <summary>A satellite finds the new region: on the world's map, then the country's, then the place itself.</summary>
public static class NewRegionScreen
{
    /// <summary>
    /// The "Default" ranges stop at half of this, 0.1, so a timeline that waits there hasn't yet
    /// reached the start of a camera's track.
    /// </summary>
    const float Begins = 0.2f; // on each timeline, the object rests until this second

    public static SceneObject Make()
    {
        var view = new View();
        // Later children cover earlier ones: the flash hides the sight and the dossier, and the
        // opening's cover lies over the flash. The skip text comes last so that even the opaque
        // cover leaves it readable.
        var content = TouchArea(
                Pile(
                    Stretched(Surface.Vignette, Ink.Panel),
                    Sight(),
                    Dossier(view, out var lines).To(out var dossier),
                    Fill(Ink.Paper).To(out var flash),
                    Opening(view),
                    Text("TX_CUTSCENE_Skip", Face.Small.OverWorld.In(Ink.Paper))
                        .At(Anchor.BottomRight)
                        .Inset(Space.Edge)
                )
            )
            .With(out view.buttonBackground);
        var scene = ScreenScene(modeScene, transitions: true, Root("UIRoot:CutsceneNewRegion", content));
        scene.Add<MenuMode_ElementCollection_CutsceneNewRegion>().elements = view;
        view.Controller_1 = Flight(view, flash);
        view.Controller_2 = Arrival(view, dossier, lines);
        foreach (var timeline in (TimelineController[])[view.Controller_1, view.Controller_2])
        {
            // The map cameras draw nothing but this layer, so the quads below each timeline must
            // be moved to it too.
            Helper.SetLayer(timeline.SceneObject, MenuLayers.Scenery, recursive: true);
            timeline.Transform.SetParent(scene.Transform, keepWorldPose: false);
        }
        return scene;
    }

    /// <summary>
    /// The ring fills from 0.2 to 1.2 seconds, when the event fires, and "Play" pauses at 1.4. The
    /// cover is still opaque then, since its fade runs from 1.5 to 1.9, inside "End". It therefore
    /// hides the maps for as long as it takes until "End" is played.
    /// </summary>
    static UIElement Opening(View view)
    {
        var cover = Fill(
            Ink.Ground,
            Column(
                    Space.M,
                    Pile(
                        Dial(96, Ink.Information).To(out var ring),
                        Image(Icon.Globe, 48, Ink.Paper).At(Anchor.MiddleCentre)
                    ),
                    Text("TX_CUTSCENE_Link", Face.Label).Centred()
                )
                .At(Anchor.MiddleCentre)
        );
        var opening = Holder(cover)
            .Animated(
                out var timeline,
                seconds: 2.2f,
                plays: "Play",
                Changes(ring, nameof(ring.FillAmount), (0.2f, 0), (1.2f, 1)),
                Fades(cover, (1.5f, 1), (1.9f, 0)),
                Timeline.Range("Play", 0, 1.4f, Pause),
                Timeline.EnableEvent(OpeningEnds, 1.2f),
                Timeline.Range("End", 1.5f, 2, Pause)
            );
        view.SatCutSceneControllers = [timeline];
        return opening;
    }

    /// <summary>
    /// Two hairlines, one across and one down, cross in the middle of the hoop.
    /// </summary>
    static UIElement Sight() =>
        Pile(
            Fill(Ink.Paper with { A = 0.3f }).High(1),
            Fill(Ink.Paper with { A = 0.3f }).Wide(1),
            Image(Surface.Hoop, 88, Ink.Paper).At(Anchor.MiddleCentre)
        );

    /// <summary>
    /// The lines are returned as well as stored in the view, because Arrival fades them in one by
    /// one. Their texts, like those of the heading, start empty.
    /// </summary>
    static UIElement Dossier(View view, out UIElement[] lines)
    {
        lines =
        [
            Paragraph(null, Face.Body).To(out view.TextBlock_Line1),
            Paragraph(null, Face.Body).To(out view.TextBlock_Line2),
            Paragraph(null, Face.Body).To(out view.TextBlock_Line3),
        ];
        var heading = Across(
            Space.M,
            Photograph(72, 72).To(out view.Image_Logo),
            Column(
                    0,
                    Readout(Face.Label).To(out view.TextBlock_TaskName),
                    Readout(Face.Title).To(out view.TextBlock_Name)
                )
                .At(Anchor.Middle)
                .Fills()
        );
        return Panel(Column(Space.S, heading.Margins(bottom: Space.S), lines), Space.L)
            .Wide(480)
            .At(Anchor.BottomLeft)
            .Inset(Space.XL);
    }

    /// <summary>
    /// The world's camera flies from 0.2 to 3 seconds and the country's from 3 to 4.9. Both maps
    /// share one material, and only their cameras' paths differ.
    /// </summary>
    static TimelineController Flight(View view, UIElement flash)
    {
        const float country = 3,
            ends = 4.6f;
        var flight = Build.Object("Flight");
        var world = KitAssets.PictureMaterial("World map", Maps.OfTheWorld());
        (view.Quad_World, view.Camera_World) = Map(
            flight,
            "World",
            world,
            MapCameraAnimator.animTypes.World,
            new(0, 0, -720),
            zoom1: -420,
            zoom2: -240
        );
        (view.Quad_Zoom_1, view.Camera_Zoom_1) = Map(
            flight,
            "Country",
            world,
            MapCameraAnimator.animTypes.Zoom1,
            new(-50, 10, -660),
            zoom1: -520
        );
        // The flash peaks at 3 seconds, just when one camera takes over from the other, and so
        // covers the cut. "Play" pauses at 4.8, shortly after the event at 4.6 but before the
        // country's track ends at 4.9; a pause after that would leave no map camera on. The second
        // flash peaks at 5.02, where "End" begins, and has faded by 5.5.
        return Timeline.AddTo(
            flight,
            seconds: 6,
            plays: "Default",
            [
                Flown("World", Begins, country, stretches: 8),
                Flown("Country", country, ends + 0.3f, stretches: 2),
                Fades(
                    flash,
                    (country - 0.02f, 0),
                    (country, 0.8f),
                    (country + 0.4f, 0),
                    (5, 0),
                    (5.02f, 0.8f),
                    (5.5f, 0)
                ),
                Timeline.Range("Default", 0, Begins / 2, Pause),
                Timeline.Range("Play", Begins, ends + 0.2f, Pause),
                Timeline.EnableEvent(FlightEnds, ends),
                Timeline.Range("End", 5.02f, 5.7f, Pause),
            ]
        );
    }

    /// <summary>
    /// Needs the dossier and lines that Make got from Dossier, since its tracks move those very
    /// elements.
    /// </summary>
    static TimelineController Arrival(View view, UIElement dossier, UIElement[] lines)
    {
        const float ends = 8;
        var arrival = Build.Object("Arrival");
        // One painted pixel in the ground's colour stands in the quad until another picture is put
        // there through Quad_Zoom_2.
        var blank = KitAssets.PictureMaterial("No map", Picture.Painted(1, 1, _ => Ink.Ground));
        (view.Quad_Zoom_2, view.Camera_Zoom_2) = Map(
            arrival,
            "Place",
            blank,
            MapCameraAnimator.animTypes.Zoom2,
            new(-30, -10, -670),
            zoom1: -630
        );
        // Each line takes 0.6 seconds to fade in and starts 1.3 after the one before: at 1.3, 2.6
        // and 3.9. The last is complete at 4.5, well before the event at 8. The camera's track
        // lasts until 9, beyond the pause at 8.5, so the map stays visible while the timeline
        // waits.
        return Timeline.AddTo(
            arrival,
            seconds: ends + 1,
            plays: "Default",
            [
                Flown("Place", Begins, ends + 1, stretches: 4),
                Slides(dossier, (0.6f, -600, 0), (1, 0, 0)),
                .. lines.Select((line, i) => Fades(line, (1.3f + i * 1.3f, 0), (1.9f + i * 1.3f, 1))),
                Timeline.Range("Default", 0, Begins / 2, Pause),
                Timeline.Range("Play", Begins, ends + 0.5f, Pause),
                Timeline.EnableEvent(CutsceneEnds, ends),
            ]
        );
    }

    /// <summary>A map's camera is on only during its flight.</summary>
    static TimelinePart Flown(string map, float from, float to, int stretches) =>
        Timeline
            .Track($"{map}/Camera", from, to)
            .Value<MapCameraAnimator>(nameof(MapCameraAnimator.animationTime), (0, 0.001f), (to - from, stretches));

    /// <summary>Each map lies so far from the others that its camera sees no other.</summary>
    static (MeshRenderer, Camera) Map(
        SceneObject timeline,
        string name,
        Material picture,
        MapCameraAnimator.animTypes path,
        Vector3 start,
        float zoom1,
        float zoom2 = 0
    )
    {
        // The tracks find this object by its path, such as "World/Camera", so its name and the
        // map's must match what Flown is given.
        var camera = New<Camera>("Camera");
        (camera.Clear, camera.BackgroundColour, camera.CullingMask) = (
            CameraClear.Colour,
            Ink.Ground,
            1 << MenuLayers.Scenery
        );
        (camera.FieldOfView, camera.Near, camera.Far, camera.Depth) = (40, 10, 1000, 10.5f);
        // The animator gets the same start as the camera's own position below. A map that names no
        // second zoom passes 0.
        var animator = camera.SceneObject.Add<MapCameraAnimator>();
        (animator.animType, animator.StartPos, animator.Zoom1, animator.Zoom2) = (path, start, zoom1, zoom2);
        var map = Build.Object(name, Picture.Quad("Map", MapSize.X, MapSize.Y, picture));
        // As a child that keeps its local pose, the camera starts relative to the map and moves
        // along when the map is put in its place.
        camera.Transform.SetParent(map.Transform, keepWorldPose: false);
        camera.Transform.LocalPosition = start;
        map.Transform.SetParent(timeline.Transform, keepWorldPose: false);
        // The enum's number sets the place: values 0 and 1 give heights of 3000 and 6000, while a
        // camera sees no farther than 1000. Two maps with the same path would coincide.
        map.Transform.LocalPosition = new Vector3(0, 3000 * (1 + (int)path), 0);
        return (map.GetBelow<MeshRenderer>(includeInactive: true)!, camera);
    }
}
