using Ulvar;

/// <summary>Invents a score curve, from 0 at time 0 to 1 at time 1, for arena designers.</summary>
public sealed class MissionScoringFaker
{
    /// <summary>How to place a new point between two others: first its time, then its score.</summary>
    public enum Method
    {
        RandRand,
        MidRand,
        RandMid,
        MidMid,
        RandPow,
        MidPow,
    }

    public Method method = Method.MidMid;
    public int minReps = 8; // the number of points to insert, minus one
    public int maxReps = 16;
    public int preBakeCount = 2; // even steps with which the power curves begin
    public float power = 1;

    /// <summary>Sorted by time.</summary>
    public List<TimeScorePair> Points { get; private set; } = [];

    bool FollowsPower => method is Method.RandPow or Method.MidPow;

    public void Generate()
    {
        var steps = FollowsPower ? Math.Max(preBakeCount, 1) : 1;
        Points = [.. Enumerable.Range(0, steps + 1).Select(i => OnPowerCurve((float)i / steps))];
        for (var left = maxReps > minReps ? Rand.RandomInt(minReps, maxReps) : minReps; left >= 0; left--)
            Insert();
    }

    /// <param name="newValues">Time, score, time, score, and so on.</param>
    public void GenerateFromFloatArray(float[] newValues) =>
        Points = [.. newValues.Chunk(2).Select(static pair => new TimeScorePair(pair[0], pair[^1]))];

    /// <summary>The score of the last point up to that time.</summary>
    public float GetScoreAtTime(float time) => Points.ElementAtOrDefault(IndexAt(time)).score;

    /// <summary>Logs each point: its score in relation to the total, and the increase.</summary>
    public void Dump(int total)
    {
        var before = 0f;
        foreach (var (time, share) in Points)
        {
            Log.Info($"[SCORE] {time:0.0000} -> {share * total:0.0000} {share * total - before}");
            before = share * total;
        }
    }

    int IndexAt(float time) => Math.Max(Points.FindLastIndex(point => point.time <= time), 0);

    TimeScorePair OnPowerCurve(float time) => new(time, MathF.Pow(time, power));

    void Insert()
    {
        var at = Math.Min(IndexAt(Rand.RandomFloat()), Points.Count - 2);
        var (from, to) = (Points[at], Points[at + 1]);
        var time = Between(from.time, to.time, method is Method.RandRand or Method.RandMid or Method.RandPow);
        var score = Between(from.score, to.score, method is Method.RandRand or Method.MidRand);
        Points.Insert(at + 1, FollowsPower ? OnPowerCurve(time) : new TimeScorePair(time, score));

        static float Between(float low, float high, bool byChance) =>
            byChance ? Rand.RandomFloat(low, high) : (low + high) / 2;
    }

    /// <summary>Both are shares of the total.</summary>
    public readonly record struct TimeScorePair(float time, float score);
}
