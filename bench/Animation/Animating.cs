/*
 * Compares an engine step that animates twenty characters with loops that do the same blending by
 * hand, and checks that such steps allocate nothing. MakeAnimators sets up the engine's side: two
 * walks mixed by speed, and an aim on a second layer. Pose is the baseline, which reads clips that
 * Sampled has worked out beforehand. Both draw on Swing for their rotations, so the weights and
 * bone ranges in Pose have to follow those of the controller.
 */
namespace Vaskel.Bench;

/// <summary>Twenty characters of sixty bones each: a blend of walks, and aiming on the upper half.</summary>
public static class Animating
{
    const int Characters = 20;
    const int Bones = 60;
    const int FirstUpperBone = Bones / 2;
    const int ClipFrames = 31; // a second
    const int Frames = 20;
    const int Runs = 2000;
    const float Delta = 1 / 60f;

    public static Result Characters_against_plain_loops()
    {
        using var engine = new Engine();
        MakeAnimators();
        // The baseline gets rigs of its own, so that it also pays for writing to transforms.
        var rigs = Enumerable.Range(0, Characters).Select(_ => MakeRig()).ToArray();
        var walk = Sampled(1);
        var run = Sampled(2);
        var aim = Sampled(3);
        var time = 0f;

        return Measures.Compare(
            () => engine.Step(Delta),
            () =>
            {
                time += Delta;
                foreach (var rig in rigs)
                    Pose(rig, walk, run, aim, time);
            },
            limit: 1.5,
            Runs,
            Frames
        );
    }

    public static Result Allocation_of_a_frame()
    {
        using var engine = new Engine();
        MakeAnimators();
        return Result.NoBytes(Measures.Allocated(StepOn));

        void StepOn()
        {
            for (var i = 0; i < Frames; i++)
                engine.Step(Delta);
        }
    }

    static void Pose(Transform[] bones, Quaternion[] walk, Quaternion[] run, Quaternion[] aim, float time)
    {
        // Clips last a second and loop, so the fraction of the time is the place in the clip. At
        // 0.75 the place is 22.5: frame 22 and a share of 0.5. The frame is at most 29, which
        // leaves a next one to blend with.
        var place = (time - MathF.Floor(time)) * (ClipFrames - 1);
        var frame = (int)place;
        var share = place - frame;
        for (var bone = 0; bone < Bones; bone++)
        {
            var at = frame * Bones + bone;
            // The 0.4 follows from the controller: a speed of 0.7 lies between the motions at 0.5
            // and 1, and (0.7 - 0.5) / 0.5 = 0.4.
            var pose = Between(
                Between(walk[at], walk[at + Bones], share),
                Between(run[at], run[at + Bones], share),
                0.4f
            );
            // The same half and the same weight as the layer "Arms".
            if (bone >= FirstUpperBone)
                pose = Between(pose, Between(aim[at], aim[at + Bones], share), 0.8f);
            bones[bone].LocalRotation = pose;
        }
    }

    /// <summary>
    /// A quaternion and its negative are the same rotation. With a negative dot product the second
    /// is turned round, or the blend would go the long way.
    /// </summary>
    static Quaternion Between(Quaternion from, Quaternion to, float share) =>
        Quaternion.Normalize(from * (1 - share) + to * (Quaternion.Dot(from, to) < 0 ? -share : share));

    static void MakeAnimators()
    {
        var controller = new AnimatorController("Walker").Float("speed", 0.7f);
        controller.Layer("Body").State("Move", Motion.Along("speed", (0, Clip(0)), (0.5f, Clip(1)), (1, Clip(2))));
        var arms = controller.Layer("Arms", BoneName(FirstUpperBone));
        arms.weight = 0.8f;
        arms.State("Aim", Clip(3));
        // The animator sits on the object above the first bone, because the paths in the clips
        // begin with "Bone 0".
        for (var i = 0; i < Characters; i++)
            MakeRig()[0].Parent!.SceneObject.Add<Animator>().Controller = controller;
    }

    static Transform[] MakeRig()
    {
        var above = new SceneObject("Character").Transform;
        var bones = new Transform[Bones];
        for (var i = 0; i < Bones; i++)
        {
            bones[i] = new SceneObject(BoneName(i)).Transform;
            bones[i].SetParent(above, keepWorldPose: false);
            above = bones[i];
        }
        return bones;
    }

    static string BoneName(int bone) => $"Bone {bone}";

    static AnimationClip Clip(int kind)
    {
        var clip = new ClipBuilder($"Clip {kind}", length: 1, loops: true);
        var path = "";
        for (var i = 0; i < Bones; i++)
        {
            // A copy for the lambda, which would otherwise share the loop's variable and see its
            // later values.
            var bone = i;
            // Each bone hangs below the one before, so the path grows: the third is "Bone 0/Bone
            // 1/Bone 2".
            path += i == 0 ? BoneName(i) : "/" + BoneName(i);
            clip.Turn(path, time => Swing(kind, bone, time));
        }
        return clip.Build();
    }

    /// <summary>
    /// Bones of a frame lie side by side. Index 1830 is bone 30 of frame 30, whose time is 30 / 30
    /// = 1; i / Bones has to stay a division of integers.
    /// </summary>
    static Quaternion[] Sampled(int kind)
    {
        var frames = new Quaternion[ClipFrames * Bones];
        for (var i = 0; i < frames.Length; i++)
            frames[i] = Swing(kind, i % Bones, i / Bones / (ClipFrames - 1f));
        return frames;
    }

    static Quaternion Swing(int kind, int bone, float time) =>
        Rotation.FromEulerAngles(20 * MathF.Sin(time * MathF.Tau + bone), kind * 5, 0);
}
