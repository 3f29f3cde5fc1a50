/*
 * Runs one scripted fight in the whole game and takes two figures from it: the median time and the
 * least allocation of a frame. Before and After are scripts on one object that bracket the other
 * scripts by run order: Before stamps the clock and the allocated bytes, and After subtracts the
 * stamps. After adds the shares of the frame pass and the late pass into one entry of its list.
 * The fight runs behind a Lazy, so both measures read the same frames.
 */
using System.Diagnostics;
using Vaskel.Content;
using Vaskel.Content.Scenarios;
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>Twenty soldiers on the valley's market, in the real game, who run for cover and fire at the player.</summary>
public static class Firefight
{
    const int Soldiers = 20;
    const float Seconds = 20;

    static readonly Lazy<List<(double Seconds, long Bytes)>> frames = new(Fight);

    /// <summary>The middle one, of all scripts that run in the brains' turn: paths, but also weapons and effects.</summary>
    public static Result A_frame_of_brains_and_paths() =>
        new(frames.Value.Select(frame => frame.Seconds).Order().ElementAt(frames.Value.Count / 2), 0.001, 1);

    /// <summary>Of a frame of the fight's second half in which nobody begins anything.</summary>
    public static Result Allocation_of_a_frame() =>
        Result.NoBytes(frames.Value.Skip(frames.Value.Count / 2).Min(frame => frame.Bytes));

    static List<(double, long)> Fight()
    {
        var scenario = new Scenario("sc_sr1", Lookout.Platform, secondsUntilAlarm: 600);
        // Soldiers stand in a ring of 3 around the fountain, with covers in a ring of 8. For i = 5
        // the angle is a quarter turn, so across is 1 and along 0: both lie in the direction of x.
        for (var i = 0; i < Soldiers; i++)
        {
            var (across, along) = MathF.SinCos(MathF.Tau * i / Soldiers);
            var way = new Vector3(across, 0, along);
            scenario.Add(Script.Guard($"soldier{i}", i % 2 == 0 ? "Private" : "Corporal").At(Moved(way * 3)));
            scenario.Add(Script.CoverAt($"{i}", Moved(way * 8)));
        }
        using var game = WholeGame.Playing(scenario);
        var clock = new SceneObject("Clock");
        var (before, after) = (clock.Add<Before>(), clock.Add<After>());
        // Must be set before the first frame, because Since reads the stamps through it.
        after.before = before;
        // With so much health the player can stand the fire of all soldiers until the wait is
        // over.
        WholeGame.Player!.GetAIBrain()!.SetFullHealth(1e6f, 1e6f);
        game.Fire();
        game.Wait(Seconds);
        return after.frames;

        static Place Moved(Vector3 by) => Market.Fountain with { Position = Market.Fountain.Position + by };
    }

    [RunOrder(-1)]
    sealed class Before : ScriptComponent
    {
        public long time,
            bytes;

        protected override void OnFrame() =>
            (time, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

        /// <summary>
        /// Stamps anew, so that what runs between the two passes stays out of the sum.
        /// </summary>
        protected override void OnLateFrame() => OnFrame();
    }

    [RunOrder(1)]
    sealed class After : ScriptComponent
    {
        public readonly List<(double Seconds, long Bytes)> frames = [];
        public Before before = null!;

        (double Seconds, long Bytes) early;

        protected override void OnFrame() => early = Since();

        protected override void OnLateFrame()
        {
            var late = Since();
            frames.Add((early.Seconds + late.Seconds, early.Bytes + late.Bytes));
        }

        (double Seconds, long Bytes) Since() =>
            (Stopwatch.GetElapsedTime(before.time).TotalSeconds, GC.GetAllocatedBytesForCurrentThread() - before.bytes);
    }
}
