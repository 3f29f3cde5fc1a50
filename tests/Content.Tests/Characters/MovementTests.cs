/*
 * Checks movements by where they put the bones. Loops are compared at their two ends without being
 * played. For feet and hands, Play puts a movement on a person in the engine, the test steps the
 * engine, and the bones are then measured. The test runner makes a new instance for each test, so
 * tests don't share an engine, but the people within one test do and are destroyed one by one.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Tests.Characters;

public sealed class MovementTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    /// <summary>
    /// A movement belongs here if it is repeated without a pause. Every stance is taken from the
    /// enum, so a new one is tested without a change here.
    /// </summary>
    static Movement[] Loops =>
        [
            .. ((Gait[])[Gaits.Stroll, Gaits.Light, Gaits.Brisk, Gaits.Aged, Gaits.Run]).Select(gait =>
                gait.Walk().Do(gait.SwingArms)
            ),
            Gaits.Run.Walk().Do(Frightened.CoverHead),
            Gaits.Stroll.Walk().Do(Working.HoldCrate),
            Gaits.Stroll.Walk().Do(Armed.CarryLow),
            Standing.AtEase(),
            Talking.Explain(),
            Talking.Listen(),
            Working.Sweep(),
            Resting.Sit(),
            Resting.Lean(),
            Frightened.Cower(),
            Armed.Watch(),
            Armed.Present(),
            Armed.Aim(),
            Armed.Aim(kneeling: true),
            Fighting.Ready(),
            Speaking.Ponder(),
            .. Enum.GetValues<Stance>().Select(Speaking.In),
        ];

    [Fact]
    public void Loops_end_as_they_begin()
    {
        foreach (var movement in Loops)
        {
            // The end is followed by the beginning again, so a difference between these two poses
            // would be seen as a jerk at each repetition.
            var (start, end) = (movement.At(0), movement.At(movement.Length));
            foreach (var bone in Skeleton.Plan)
            {
                var jump = Vector3.Distance(start.PlaceOf(bone.Name), end.PlaceOf(bone.Name));
                Assert.True(jump < 0.01f, $"{movement.Name}: {bone.Name} jumps by {jump} metres");
            }
        }
    }

    [Fact]
    public void Feet_stay_where_they_are_put_down()
    {
        Gait[] gaits = [Gaits.Stroll, Gaits.Light, Gaits.Brisk, Gaits.Aged, Gaits.Trot, Gaits.Run];
        foreach (
            var (movement, speed) in ((Movement, float)[])
                [
                    .. gaits.Select(gait => (gait.Walk(), gait.Speed)),
                    (Entrances.StepOut(90), 1),
                    (Entrances.StepOut(-90), 1),
                ]
        )
        {
            var person = Play(movement, new Person());
            var feet = new Transform[] { Skeleton.In(person, "L_Foot"), Skeleton.In(person, "R_Foot") };
            // Both feet begin as not flat, so the first frame is never compared with a place that
            // wasn't measured.
            var (before, standing) = (new (Vector3 Place, bool Flat)[2], 0);
            for (var frame = 0; frame < 150; frame++)
            {
                engine.Step(1 / 60f);
                for (var i = 0; i < feet.Length; i++)
                {
                    var place = feet[i].Position;
                    // Low and level: the foot's forward direction may rise or fall by about one
                    // degree. A heel that lands or a toe that pushes off is thus left out.
                    var isFlat = place.Y < 0.095f && MathF.Abs(feet[i].Forward.Y) < 0.02f;
                    // The distance covered in one frame, times 60 frames a second, is a speed. At
                    // a walking speed of 1 the limit of 0.12 lets a foot slip 2 millimetres a
                    // frame.
                    var slide = Vector3.Distance(place, before[i].Place) * 60;
                    // Only a foot that was flat in the last frame too is judged, since it still
                    // moves rightly in the frame in which it lands.
                    if (isFlat && before[i].Flat)
                    {
                        standing++;
                        // A little comes from the foot as it begins to roll.
                        Assert.True(
                            slide < 0.12f * speed,
                            $"{movement.Name}: a foot slides at {slide} metres a second"
                        );
                    }
                    before[i] = (place, isFlat);
                }
            }
            // Without this, a movement whose feet never came down flat would pass unmeasured. Two
            // feet in 150 frames could give 298 at most.
            Assert.True(standing > 40, $"{movement.Name}: feet stand in {standing} frames only");
            person.DestroyNow();
        }
    }

    [Fact]
    public void Hands_meet_on_those_whose_stance_it_is()
    {
        foreach (
            var (person, stance, joint, most) in ((Person, Stance, string, float)[])
                [
                    (Bosses.Voss, Stance.JoinsFingertips, "Middle_3", 0.06f),
                    (Townspeople.Clerk, Stance.ClaspsHands, "Middle_1", 0.1f),
                ]
        )
        {
            // The person matters as much as the stance: the same pose leaves another gap between
            // the hands on another build.
            var speaker = Play(Speaking.In(stance), person);
            // The pose reaches the bones only when the engine runs, so one step comes before
            // measuring.
            engine.Step(1 / 60f);
            var apart = Vector3.Distance(
                Skeleton.In(speaker, $"L_{joint}").Position,
                Skeleton.In(speaker, $"R_{joint}").Position
            );
            Assert.True(apart < most, $"{stance}: the hands are {apart} metres apart");
            speaker.DestroyNow();
        }
    }

    /// <summary>
    /// Gives a person a controller whose one state is the movement, and returns a copy of that
    /// template. The animator is added before the copy is made, so that the copy has it too. The
    /// caller steps the engine and destroys the copy.
    /// </summary>
    static SceneObject Play(Movement movement, Person person)
    {
        var controller = new AnimatorController(movement.Name);
        controller.Layer("Body").State(movement.Name, movement.ToClip());
        var template = person.ToTemplate(movement.Name);
        template.Add<Animator>().Controller = controller;
        return template.Copy();
    }
}
