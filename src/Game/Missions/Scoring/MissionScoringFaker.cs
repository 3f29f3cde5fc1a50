using Ulvar;

/// <summary>Makes up how a score might grow, from nothing at time 0 to all of it at time 1, for those who shape arenas.</summary>
public sealed class MissionScoringFaker
{
    /// <summary>Where a new point goes between two others: first its time, then its score.</summary>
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
    public int minReps = 8; // points to insert, less one
    public int maxReps = 16;
    public int preBakeCount = 2; // even steps with which the curves of a power begin
    public float power = 1;

    /// <summary>The earliest first.</summary>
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

    /// <summary>That of the last point up to then.</summary>
    public float GetScoreAtTime(float time) => Points.ElementAtOrDefault(IndexAt(time)).score;

    /// <summary>Logs each point: its score out of that total, and what it adds.</summary>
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

    /// <summary>Both are shares of the whole.</summary>
    public readonly record struct TimeScorePair(float time, float score);
}
