/*
 * Packs two prefabs for the space behind a story's speaker: one with rings alone, the other with a
 * sheet that holds a photograph. Fill has Background build each from a shade, rings, an exhibit
 * and a timeline, then adds it under a bundle name and an asset path made from the object's name.
 * The pictures are painted by formula in Shade and Rings, and File merges its coloured sheets into
 * one mesh. Sizes and depths follow FigureStage and StoryBoardScreen, so a change there shifts the
 * backgrounds too.
 */
using static Ulvar.TimelineRange.EndAction;

namespace Vaskel.Content.Screens;

/// <summary>The backgrounds behind a story's speaker. "Faction.JSON" says which belongs to whom.</summary>
sealed class StoryBackgroundsPack() : Pack("storybackgrounds")
{
    const float Depth = 1; // metres behind the figures' origin

    static readonly Vector3 SpeakersHead = new(-1.05f, 1.85f, Depth);

    public override void Fill(PackWriter pack)
    {
        // The empty group still becomes an object called "Exhibit", so the timeline's track for it
        // has a target.
        Add(Background("PF_StoryCall", Build.Group()));
        Add(Background("PF_StoryOrders", File().At(0.86f, 1.78f, Depth - 0.3f).Turned(roll: -2)));

        void Add(SceneObject background) =>
            pack.Add($"{background.Name}.bundle", $"Assets/Content/Common/Story/{background.Name}.prefab", background);
    }

    /// <summary>The country dims, and rings spread round the speaker's head like those of a radio mast.</summary>
    static SceneObject Background(string name, Part exhibit)
    {
        var rings = Quad($"{name} rings", 2.6f, 2.6f, Rings());
        // Widths seen from the eye grow in proportion to distance. If the eye were at -4, the
        // speaker would be 2.7 away and the rings 5, so the room of 0.41 would become about 0.76.
        var farther = (Depth - FigureStage.Eye.Z) / (StoryBoardScreen.SpeakersDepth - FigureStage.Eye.Z);
        FigureStage.KeepInView(rings, Depth, StoryBoardScreen.SpeakersRoom * farther); // so that they move with him
        // The tracks find their objects by name, so "rings" and "Exhibit" must be spelt alike in
        // both places. The exhibit has dropped into place at 0.6 seconds and the rings are
        // full-sized at 1, both before "Play" pauses at 1.2.
        var background = Build.Object(
            name,
            // Well behind the rings, since transparent things are sorted by the distance of their middles.
            Quad($"{name} shade", 7.8f, 3, Shade()).At(0, FigureStage.Eye.Y, Depth + 0.6f),
            rings.At(SpeakersHead),
            Build.Object("Exhibit", exhibit),
            Build.Timeline(
                seconds: 1.5f,
                Timeline
                    .Track($"{name} rings")
                    .Scale((0, new(0.3f)), (0.35f, new(0.9f)), (1, Vector3.One), (1.5f, Vector3.One)),
                Timeline
                    .Track("Exhibit")
                    .Position((0, new(0, 1.4f, 0)), (0.3f, new(0, 0.15f, 0)), (0.6f, default), (1.5f, default)),
                Timeline.Range("Play", 0, 1.2f, Pause),
                Timeline.EnableEvent(StoryStage.AppearEvent, 0.03f)
            )
        );
        Helper.SetLayer(background, MenuLayers.Character, recursive: true);
        return background;
    }

    static SceneObject Quad(string name, float width, float height, Texture2D picture) =>
        Picture.Quad(name, width, height, KitAssets.PictureMaterial(name, picture));

    /// <summary>
    /// Opacity falls from 0.95 at column 28 to 0.2 at column 88; halfway, at 58, it is 0.575.
    /// Nothing depends on the row, so two rows are enough.
    /// </summary>
    static Texture2D Shade() =>
        Picture.Painted(128, 2, at => Ink.Ground with { A = Blend.Linear(0.95f, 0.2f, (at.X - 28) / 60) });

    static Texture2D Rings()
    {
        const int side = 512;
        return Picture.Painted(
            side,
            side,
            at =>
            {
                // 0 in the middle and 1 where the circle touches the picture's edges; the corners
                // exceed 1, and the Max below makes them clear.
                var outwards = Vector2.Distance(at, new(side / 2)) / (side / 2);
                // A line appears wherever five times the distance is near a whole number, thus
                // every 51 pixels. It is solid up to about 0.3 pixels from that radius and gone at
                // 1.3.
                var line = float.Clamp(1.3f - MathF.Abs(outwards * 5 - MathF.Round(outwards * 5)) * 52, 0, 1);
                // The glow and the lines both weaken outwards. On the line at 0.4, the opacity is
                // 0.6 * (0.36 * 0.6 + 0.3), about 0.31.
                return Ink.Information with { A = MathF.Max(0, 1 - outwards) * (0.36f * (1 - outwards) + 0.3f * line) };
            }
        );
    }

    /// <summary>A sheet with everything blacked out except the photograph, which the game puts in.</summary>
    static SceneObject File()
    {
        var unlit = new Material(Shader.Find("Ulvar/Unlit/VertexColour")) { Name = "File" };
        float[] lines = [0.62f, 0.5f, 0.66f, 0.36f, 0.58f];
        // Smaller z is nearer to the viewer: the sand sheet lies behind the paper, the print just
        // before it, and the clip-like strip in front of the photograph at -0.02. The gaps keep
        // the surfaces from flickering through each other. Adding half of its length to 0.04 makes
        // each bar start at the same left edge.
        Shape[] parts =
        [
            Sheet(1.66f, 0.88f, Palette.Earth.Sand).Turned(roll: 3).At(z: 0.02f),
            Sheet(1.56f, 0.8f, Ink.Paper),
            Sheet(0.44f, 0.07f, Ink.Bad).At(0.26f, 0.27f, -0.01f),
            .. lines.Select(
                (length, i) => Sheet(length, 0.04f, Ink.Raised).At(0.04f + length / 2, 0.12f - i * 0.1f, -0.01f)
            ),
            Sheet(0.04f, 0.2f, Ink.Secondary).Turned(roll: 8).At(-0.6f, 0.36f, -0.05f),
        ];
        // The photograph stays out of the merged mesh and has its own object and material, so its
        // picture can be changed alone.
        return Build.Object(
            "File",
            Build.Merge(parts).Of(unlit),
            Quad("MugShot", 0.66f, 0.66f, Picture.Painted(1, 1, _ => Ink.Raised)).At(-0.38f, 0, -0.02f)
        );

        static Shape Sheet(float width, float height, Colour colour) =>
            Build.Side(
                colour,
                new(-width / 2, -height / 2, 0),
                new(-width / 2, height / 2, 0),
                new(width / 2, height / 2, 0),
                new(width / 2, -height / 2, 0)
            );
    }
}
