/*
 * Shoots at a posed person from about 300 metres and checks which zone is hit. Kneeling builds the
 * person and bends its bones by name; the test then aims near one bone, steps the engine and casts
 * straight at the skinned mesh. At this range 0.12 metres is an angle of only 0.0004, so small
 * errors in the pose or the ray would name the wrong zone.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Tests.Raycast;

public sealed class ShotsAtPeopleTests : IDisposable
{
    readonly Engine engine = new();
    readonly DRCHitInfo hit = new();

    public void Dispose() => engine.Dispose();

    /// <summary>Somebody who kneels, leans forward and looks aside, 300 metres away.</summary>
    static SceneObject Kneeling(Person person)
    {
        var target = person.ToTemplate("Target").Copy();
        // Turned by 180 degrees, the person faces the shooter, who stands near the world's origin.
        target.Transform.SetPose(new Vector3(20, 5, 300), Rotation.FromEulerAngles(0, 180, 0));
        void Turn(string bone, float pitch, float yaw = 0) =>
            Bone(target, bone).LocalEulerAngles = new Vector3(pitch, yaw, 0);
        Turn("R_Leg", -90);
        Turn("R_Leg_Lower", 90);
        Turn("L_Leg_Lower", 90);
        Turn("Spine", 25);
        Turn("Head", -25, 40);
        Turn("L_Arm_Upper", -60);
        return target;
    }

    static Transform Bone(SceneObject person, string name) =>
        person.GetAllBelow<Transform>().Find(bone => bone.SceneObject.Name == name)!;

    [Theory]
    [InlineData("Head", 0, 0.05f, Zone.Head)]
    [InlineData("Head", 0.05f, 0.05f, Zone.Head)]
    [InlineData("Head", 0.12f, 0.03f, null)] // past the chin
    [InlineData("Head", 0, 0.17f, Zone.Head | Zone.Armoured)]
    [InlineData("Head", 0, 0.29f, null)]
    [InlineData("Shoulders", 0, 0, Zone.Body)]
    [InlineData("L_Arm_Lower", 0, 0, Zone.Arm)]
    [InlineData("R_Leg_Lower", 0, -0.1f, Zone.Leg)]
    public void A_shot_hits_the_part_of_a_posed_person_that_it_is_aimed_at(string bone, float x, float y, Zone? zone)
    {
        var target = Kneeling(new Person { Wears = [.. new Person().Wears, new Helmet(Colour.White)] });
        // The offset is in metres along the world's axes and does not turn with the bone.
        var aim = Bone(target, bone).Position + new Vector3(x, y, 0);
        var from = new Vector3(0, 20, 0);
        engine.Step();

        var isHit = target.Get<DRCMesh>()!.RayCast(new DRCRay(from, (aim - from).Normalised()), 1000, hit);

        // A miss is expected to leave the tag at 0, which is why no zone becomes 0. Zones are
        // flags, so a helmet gives Head and Armoured together.
        Assert.Equal((zone != null, (int)(zone ?? 0)), (isHit, hit.drcTag));
    }
}
