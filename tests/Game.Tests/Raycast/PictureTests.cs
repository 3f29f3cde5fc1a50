/*
 * Compares ray casts against a posed figure with a rendered picture of it. Runner paints each
 * triangle in the colour of its zone tag and bends the limbs, and Gallery draws the result. The
 * test then takes every fourth pixel, reads the zone from its colour with ShownAt and ZoneOf, and
 * casts a ray through the same pixel. Both must name the same zone, or none.
 */
using SDL;
using Vaskel.Content.Characters;
using Vaskel.Showroom;

namespace Vaskel.Tests.Raycast;

public class PictureTests
{
    // It needs no screen, only something that draws.
    static PictureTests()
    {
        // The hint has to be set before a gallery starts the video; a static constructor runs
        // before the first instance of the test class is made.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
    }

    /// <summary>Somebody who runs past, with every zone in a colour of its own.</summary>
    sealed class Runner : Exhibit
    {
        /// <summary>
        /// ZoneOf tells zones apart by which channels are on, not by how bright they are. A new
        /// zone therefore needs a combination of its own, other than black or white, which read as
        /// surroundings.
        /// </summary>
        public static readonly Dictionary<Zone, Colour> Colours = new()
        {
            [Zone.Body] = new Colour(1, 0, 0),
            [Zone.Head] = new Colour(0, 1, 0),
            [Zone.Arm] = new Colour(0, 0, 1),
            [Zone.Leg] = new Colour(1, 0, 1),
        };

        public override float Distance => 3;

        public override void Build()
        {
            var person = (Townspeople.Farmer with { Near = true }).ToTemplate("Runner");
            var renderer = person.Get<SkinnedRenderer>()!;
            var tags = person.Get<DRCMesh>()!.TrianglesTags;
            // Tags are looked up by triangle number, so this relies on Painted keeping the
            // triangles in order. Corners i = 3, 4 and 5 all belong to triangle 1.
            renderer.Mesh = Painted(renderer.Mesh!, triangle => Colours[(Zone)tags[triangle]]);
            foreach (
                var (bone, pitch, yaw) in (ReadOnlySpan<(string, float, float)>)
                    [
                        ("Spine", 15, 10),
                        ("Head", -10, 35),
                        ("R_Leg", -70, 0),
                        ("R_Leg_Lower", 60, 0),
                        ("L_Leg", 30, 0),
                        ("L_Leg_Lower", 50, 0),
                        ("R_Arm_Upper", 50, 0),
                        ("R_Arm_Lower", -80, 0),
                        ("L_Arm_Upper", -60, 20),
                        ("L_Arm_Lower", -70, 0),
                    ]
            )
                Array.Find(renderer.Bones, found => found!.Name == bone)!.LocalEulerAngles = new Vector3(pitch, yaw, 0);
            // Copied last, so that the copy takes on both the paint and the pose.
            person.Copy(Vector3.Zero, Rotation.FromEulerAngles(0, 110, 0));
        }

        /// <summary>A copy in which each triangle has corners of its own, in one colour.</summary>
        static Mesh Painted(Mesh mesh, Func<int, Colour> colour) =>
            new()
            {
                Vertices = [.. mesh.Indices.Select(corner => mesh.Vertices[corner])],
                Normals = [.. mesh.Indices.Select(corner => mesh.Normals[corner])],
                BoneWeights = [.. mesh.Indices.Select(corner => mesh.BoneWeights[corner])],
                Colours = [.. mesh.Indices.Select((_, i) => colour(i / 3))],
                Indices = [.. Enumerable.Range(0, mesh.Indices.Length)],
                BindPoses = mesh.BindPoses,
            };

        /// <summary>
        /// Finds no fault in any picture, since the test itself does the judging.
        /// </summary>
        public override string? FindFault(Picture picture) => null;
    }

    [Fact]
    public void Rays_hit_what_the_picture_shows()
    {
        using var gallery = new Gallery(new Runner());
        var picture = gallery.TakePicture(frames: 2).Pixels;
        var target = Find.Active<DRCMesh>()!;
        var hit = new DRCHitInfo();
        var seen = new Dictionary<Zone, int>();
        var wrong = new List<string>();
        // Starts one pixel in and ends one before the border, because ShownAt also reads the eight
        // neighbours.
        for (var y = 1; y < picture.Height - 1; y += 4)
        {
            for (var x = 1; x < picture.Width - 1; x += 4)
            {
                if (ShownAt(picture, x, y) is not { } shown)
                    continue; // an edge, where a pixel mixes
                // The half aims the ray at the middle of the pixel instead of its corner.
                var ray = new DRCRay(Camera.Main!.ScreenRay(new Vector2(x + 0.5f, y + 0.5f)));
                // A miss counts as 0, the value that ShownAt gives for the surroundings, so rays
                // that hit something beside the figure are caught too.
                var zone = target.RayCast(ray, 100, hit) ? (Zone)hit.drcTag : 0;
                if (zone != shown)
                    wrong.Add($"{x}, {y}: {zone}, not {shown}");
                seen[shown] = seen.GetValueOrDefault(shown) + 1;
            }
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count}: {string.Join("; ", wrong.Take(20))}");
        // Without this the test could pass with a zone out of sight. More than 50 samples of each
        // are needed.
        foreach (var zone in Runner.Colours.Keys)
            Assert.True(seen.GetValueOrDefault(zone) > 50, $"{zone} is hardly seen");
    }

    /// <summary>
    /// The zone whose colour a pixel and its neighbours have; 0 for the surroundings, none at an edge.
    /// </summary>
    static Zone? ShownAt(Texture2D picture, int x, int y)
    {
        Zone? shown = null;
        for (var i = 0; i < 9; i++)
        {
            // Walks the 3 by 3 block around the pixel: i = 5 gives column 2, row 1, the neighbour
            // on the right.
            var zone = ZoneOf(picture.GetPixel(x - 1 + i % 3, y - 1 + i / 3));
            if (shown != null && shown != zone)
                return null;
            shown = zone;
        }
        return shown;
    }

    static Zone ZoneOf(Colour pixel)
    {
        // Half the brightest channel is the threshold, so shading does not matter: (0.1, 0.1, 0.4)
        // has a threshold of 0.2, leaves just blue on and is an arm. Grey turns on all three
        // channels and black none; neither is in the table, so the default key 0 comes back.
        var half = MathF.Max(pixel.R, MathF.Max(pixel.G, pixel.B)) / 2;
        return Runner
            .Colours.FirstOrDefault(entry =>
                pixel.R > half == entry.Value.R > 0
                && pixel.G > half == entry.Value.G > 0
                && pixel.B > half == entry.Value.B > 0
            )
            .Key;
    }
}
