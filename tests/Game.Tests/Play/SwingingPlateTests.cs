/// <summary>
/// Hits a hanging plate once and follows its middle, a point one length below the pivot, through 60
/// steps. The frame is turned round, so the test measures along world Z, where positive means away
/// from the marksman. The middle can't pass one length, which it reaches when the plate is level;
/// 1200 more steps must bring it to rest.
/// </summary>
public class SwingingPlateTests
{
    [Fact]
    public void A_plate_swings_away_from_the_shot_and_comes_to_rest()
    {
        using var engine = new Engine();
        var frame = new SceneObject("Frame");
        frame.Transform.LocalEulerAngles = new Vector3(0, 180, 0); // it faces the marksman, who shoots forward
        var plate = new SceneObject("Plate");
        plate.Transform.SetParent(frame.Transform, keepWorldPose: false);
        var swinging = plate.Add<SwingingPlate>();
        var middle = new Vector3(0, -swinging.length, 0);

        swinging.Hit(new Vector3(0, 0, 8));
        var farthest = 0f;
        for (var frames = 0; frames < 60; frames++)
        {
            engine.Step();
            farthest = MathF.Max(farthest, plate.Transform.PointToWorld(middle).Z);
            if (frames == 5)
                Assert.True(farthest > 0.05f);
        }
        Assert.InRange(farthest, 0.2f, swinging.length);

        for (var frames = 0; frames < 60 * 20; frames++)
            engine.Step();
        Assert.True(plate.Transform.LocalRotation.IsNear(Quaternion.Identity));
    }
}
