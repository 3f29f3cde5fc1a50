/*
 * Checks that a stored animation clip with impossible numbers is refused on loading, with a log
 * line, instead of reaching the pose. The tests save a bundle to a temporary file, in one case
 * overwrite a single entry with raw bytes, then open it again and look at the result and the log.
 * The puppet plays the outcome, so a refused clip must also leave its state machine able to go on.
 */
namespace Vaskel.Tests;

public sealed class StoredClipTests : IDisposable
{
    readonly Puppet puppet = new();
    readonly string file = Path.GetTempFileName();
    readonly HeardLog log = new();

    public void Dispose()
    {
        log.Dispose();
        puppet.Dispose();
        File.Delete(file);
    }

    [Fact]
    public void A_clip_that_would_turn_its_object_into_nothing_is_refused()
    {
        var writer = new BundleWriter();
        writer.Add("Walk", new ClipBuilder("Walk", length: 1).Go(_ => new RootMotion(Vector3.One, default)).Build());
        writer.Save(file);

        Assert.Null(Bundle.Open(file)!.Load<AnimationClip>("Walk"));
        Assert.Contains(log, line => line.Contains("Walk.clip") && line.Contains("no rotation"));
    }

    [Theory]
    [InlineData(1, 2, 1, 1, 0, null)]
    [InlineData(1, 1, 1, 1, 0, "1 frames")]
    [InlineData(float.NaN, 2, 1, 1, 0, "NaN seconds")]
    [InlineData(1e30f, 2, 1, 1, 0, "seconds")]
    [InlineData(1e-30f, 2, 1, 1, 0, "seconds")] // as a loop, it would go round without end in one frame
    [InlineData(1, 2, int.MaxValue, 1, 0, "2147483647 entries")]
    [InlineData(1, 2, 1, 3, 0, "3 values")]
    [InlineData(1, 2, 1, 1, float.PositiveInfinity, "Infinity")]
    public void A_damaged_or_huge_clip_is_refused_by_name_and_its_state_still_ends(
        float seconds,
        int frames,
        int bones,
        int values,
        float height,
        string? reason
    )
    {
        var controller = new AnimatorController("Guard");
        var layer = controller.Layer("Body");
        // Only this state's clip gets damaged below; the one for "Aim" stays whole, so a pitch of
        // 40 proves that the controller moved on.
        var reload = layer.State("Reload", Puppet.Held(20, loops: false, name: "Reloading"));
        reload.To(layer.State("Aim", Puppet.Held(40))).After().Fading(0);
        var writer = new BundleWriter();
        writer.Add("Guard", controller);
        writer.Save(file);
        StoredFile.Replace(file, "Guard/Reloading.clip", WriteClip);

        puppet.Animator.Controller = Bundle.Open(file)!.Load<AnimatorController>("Guard");
        puppet.Step(0.5f);
        var hips = puppet.Hips.LocalPosition.Y;
        puppet.Step(0.7f);

        // A good clip lifts the hips to the 3 that WriteClip stores. A refused one must not touch
        // them, which leaves them at 1.
        Assert.Equal(reason == null ? 3 : 1, hips);
        Assert.Equal(40, Puppet.Pitch(puppet.Leg), 0.1f);
        if (reason == null)
            Assert.Empty(log);
        else
            Assert.Contains(log, line => line.Contains("Guard/Reloading.clip") && line.Contains(reason));

        void WriteClip(BinaryWriter entry)
        {
            entry.Write(seconds);
            entry.Write(false);
            entry.Write(frames);
            entry.Write([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]); // no rotations
            // With int.MaxValue here still just one entry follows, so the count itself has to be
            // refused before anything is reserved for it.
            entry.Write(bones);
            entry.Write("Hips");
            entry.Write(0); // moving ones
            entry.WriteArray<Vector3>([.. Enumerable.Repeat(new Vector3(0, 3 + height, 0), values)]);
            entry.Write([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]); // no way, curves and events
        }
    }
}
