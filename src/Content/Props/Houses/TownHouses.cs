/*
 * Describes each house by its size, its rows of openings and its roof, and leaves the building to
 * House. In the strings a line is a storey, with the highest first and the ground floor last, and
 * a dash leaves a place empty. The number of lines has to agree with the storeys given to the
 * roof. Chimneys are placed by hand, so they must be moved when walls or roof change; at the inn
 * the smoke starts at 12.9, just over a chimney of 2.6 set at 10.
 */
namespace Vaskel.Content;

/// <summary>The houses that people live and work in. Their doors face forward.</summary>
public static class TownHouses
{
    /// <summary>
    /// The roof takes 6 by 8 for walls of 8 by 6 because it is turned by 90 degrees afterwards.
    /// Without the turn it would lie across the house.
    /// </summary>
    public static SceneObject Cottage(Paint paint) =>
        Build.Object(
            "Cottage",
            House.Walls(8, 6, paint, front: "shutters door shutters", sides: "window -", back: "- closed -"),
            House.Roof(6, 8, storeys: 1, rise: 2.2f, paint).Turned(90),
            House.Chimney(2.4f).At(2.4f, 4.2f, -1.2f),
            Build.Solid()
        );

    /// <summary>Narrow, with its gable to the street.</summary>
    public static SceneObject Narrow(Paint paint) =>
        Build.Object(
            "Narrow house",
            House.Walls(
                6,
                8,
                paint,
                front: "shutters shutters\nshutters shutters\n- door",
                sides: "- window\nwindow -\n- -"
            ),
            House.Roof(6, 8, storeys: 3, rise: 2.4f, paint),
            House.Chimney(2.2f).At(1.6f, 9.8f, -1.5f),
            Build.Solid()
        );

    /// <summary>
    /// The roof's sizes are swapped for its turn, as with the cottage. The chimneys stand at -1.4
    /// and 1.4, one on each side of the middle.
    /// </summary>
    public static SceneObject Wide(Paint paint) =>
        Build.Object(
            "Wide house",
            House.Walls(
                11,
                7,
                paint,
                front: "shutters closed shutters shutters\nshutters door shutters shutters",
                sides: "window -\n- window",
                back: "shutters - -\n- - door"
            ),
            House.Roof(7, 11, storeys: 2, rise: 2.3f, paint).Turned(90),
            House.Chimney(2.4f).At(-3.4f, 7, -1.4f),
            House.Chimney(2).At(3.6f, 7, 1.4f),
            Build.Solid()
        );

    /// <summary>For a family that has done well.</summary>
    public static SceneObject Villa(Paint paint) =>
        Build.Object(
            "Villa",
            House.Walls(
                9,
                9,
                paint,
                front: "shutters balcony shutters\nshutters door shutters",
                sides: "window window\n- window"
            ),
            House.HippedRoof(9, 9, storeys: 2, rise: 2.7f, paint),
            House.Chimney(2.6f).At(2.4f, 6.6f, -1.5f),
            Build.Solid()
        );

    /// <summary>Looks down on the market from its balcony.</summary>
    public static SceneObject Inn(Paint paint) =>
        Build.Object(
            "Inn",
            House.Walls(
                12,
                9,
                paint,
                front: "shutters shutters shutters shutters\nshutters balcony balcony shutters\nwindow door shop window",
                sides: "window -\n- window\n- -"
            ),
            House.HippedRoof(9, 12, storeys: 3, rise: 2.8f, paint).Turned(90),
            House.Chimney(2.6f).At(-4, 10, 2),
            ChimneySmoke.Make().At(-4, 12.9f, 2).Turned(0, -90),
            Build.Solid()
        );

    /// <summary>
    /// Storeys need not have the same number of openings: three above, two below. The roof isn't
    /// turned, so its sizes are in the order of the walls.
    /// </summary>
    public static SceneObject Shop(Paint paint) =>
        Build.Object(
            "Shop",
            House.Walls(8, 7, paint, front: "shutters balcony shutters\nshop door", sides: "- window\n- -"),
            House.Roof(8, 7, storeys: 2, rise: 2.5f, paint),
            House.Chimney(2).At(-2, 7.4f, -1),
            Build.Solid()
        );

    public static SceneObject Barn(Paint paint) =>
        Build.Object(
            "Barn",
            House.Walls(9, 13, paint, front: "- window -\ngate", sides: "- - -\n- window -"),
            House.Roof(9, 13, storeys: 2, rise: 3, paint),
            Build.Solid()
        );

    /// <summary>
    /// The wedge closes the gap between the level top of the walls and the sloping roof. The roof
    /// falls from 1 to 0 over 3.4 and is 0.16 thick, so its underside starts at 0.84 at the back
    /// and comes down to the walls at about z 1.16. The wedge's 0.85 and 1.2 follow that line, and
    /// must change with the rise or the depth.
    /// </summary>
    public static SceneObject Shed(Paint paint) =>
        Build.Object(
            "Shed",
            House.Walls(4, 3.4f, paint, front: "door", sides: "-"),
            Build
                .SideCut([new(-1.7f, 0), new(-1.7f, 0.85f), new(1.2f, 0)], 4, paint.Walls)
                .Of(paint.Surface)
                .At(y: House.Floor + House.Storey),
            Roofs.LeanTo(4, 3.4f, 1, paint.Roof).At(0, House.Floor + House.Storey, -1.7f),
            Build.Solid()
        );
}
