/*
 * Builds a windmill with a still body and sails that turn. Windmill puts the object made by Sails
 * just before the cap, at the end of the beam, and Build.Turning refers to it as "Sails", so that
 * name and the one given in Sails must change together.
 */
namespace Vaskel.Content;

public static partial class Landmarks
{
    /// <summary>The sails are a child of their own, which turns about its forward axis.</summary>
    public static SceneObject Windmill(Paint paint) =>
        Build.Object(
            "Windmill",
            Build.Lathe(paint.Walls, 8, new(3.4f, -2), new(3.2f, 0), new(2.3f, 9)).Of(paint.Surface).Grounded(3),
            Build.Cone(2.8f, 2.4f, paint.Roof).At(y: 9),
            Build.Beam(new(0, 8.8f, 0), new(0, 9, 3.4f), 0.3f, Wood.Dark),
            Openings.Door(paint).At(0, 0, 3),
            Openings.Window().At(0, 3.4f, 2.65f),
            Build.Solid(),
            Sails().At(0, 9, 3.5f),
            Build.Turning("Sails", Vector3.UnitZ, secondsARound: 30)
        );

    static SceneObject Sails()
    {
        var parts = new List<Part> { Build.Cylinder(0.35f, 0.3f, Wood.Dark, 6).Turned(0, 90) };
        for (var i = 0; i < 4; i++)
        {
            // The arms stand at 20, 110, 200 and 290 degrees. The group turns as one, so each
            // cloth stays on the same side of its own arm.
            parts.Add(
                Build
                    .Group(
                        Build.Box(0.2f, 6.6f, 0.14f, Wood.Plain),
                        Build.Box(1.5f, 5, 0.06f, Cloth.White).At(0.86f, 1.4f, 0)
                    )
                    .Turned(0, 0, i * 90 + 20)
            );
        }
        return Build.Object("Sails", [.. parts]);
    }
}
