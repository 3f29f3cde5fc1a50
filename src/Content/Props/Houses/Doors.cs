/*
 * Makes a door that starts shut and is thrown down by its own timeline. `ToBreakIn` builds the
 * leaf as a separate child, because the timeline moves it by name while the outer object stays in
 * place. It plays `Shut` at first, and the door falls once something plays `Opening`.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>Doors that scripts open.</summary>
public static class Doors
{
    public const float Width = 1.4f;
    public const float Height = 2.25f;

    // The ranges of the doors' timelines.
    public const string Shut = "Shut";
    public const string Opening = "Open";

    /// <summary>Flies off its hinges, forward. Add it after making the navigation mesh, or it blocks the way.</summary>
    /// <param name="name">Without spaces.</param>
    public static SceneObject ToBreakIn(string name, Colour colour)
    {
        const int boards = 6;
        var leaf = Build.Object(
            "Leaf",
            Build.Several(
                boards,
                i =>
                    Build
                        .Box(Width / boards, Height, 0.06f, colour.Lit(0.9f + i * 2 % 3 * 0.07f), bevel: 0.012f)
                        .At((i + 0.5f) * Width / boards - Width / 2)
            ),
            Build.Several(2, i => Build.Box(Width - 0.1f, 0.1f, 0.1f, Steel.Gun).At(y: 0.4f + i * 1.35f)),
            Build.Ball(0.05f, Grass.Wheat).At(Width / 2 - 0.16f, 1.05f, -0.08f),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
        // `Shut` ends at 0.05, before the first key at 0.1, so the leaf stays still. `Opening`
        // begins on that key and pauses at 0.5, after the last one at 0.36, leaving the leaf flat.
        // The sound at 0.11 lies inside `Opening` only.
        return Build.Object(
            name,
            leaf,
            Build.Timeline(
                0.6f,
                plays: Shut,
                Timeline
                    .Track(leaf.Name)
                    .Position((0.1f, default), (0.2f, new(-0.1f, 0.2f, 0.7f)), (0.36f, new(-0.2f, 0.04f, 1.1f)))
                    .Angles((0.1f, default), (0.2f, new(62, -6, 4)), (0.36f, new(90, -12, 0))),
                Timeline.Range(Shut, 0, 0.05f, TimelineRange.EndAction.Pause),
                Timeline.Range(Opening, 0.1f, 0.5f, TimelineRange.EndAction.Pause),
                Timeline.Sound("Hit/Wood", 0.11f)
            )
        );
    }
}
