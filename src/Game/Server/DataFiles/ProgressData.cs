/// <summary>Combines the progress of many tasks into one number, which moves smoothly and never backwards.</summary>
public class ProgressData : IProgress
{
    /// <summary>
    /// Without a minimum, a step that is a share of the lag would shrink forever and the value
    /// would never quite arrive.
    /// </summary>
    const float SmallestStep = 0.01f;
    /// <summary>
    /// Leaves room for rounding, as a sum of float shares may end just below 1.
    /// </summary>
    const float AsGoodAsDone = 0.999f;

    readonly Dictionary<string, List<string>> progressContexts = [];
    /// <summary>
    /// Weights are used as given and not normalised, so those of all contexts should add up to 1
    /// for the total to end there.
    /// </summary>
    readonly Dictionary<string, float> progressContextWeight = [];
    readonly Dictionary<string, int> progressGroupDataSizes = [];
    readonly Dictionary<string, float> progressGroupProgress = [];
    float progressTarget;
    float progressCurrent;

    public void SetContextWeight(string context, float weight) => progressContextWeight[context] = weight;

    public float ProgressContextWeight(string context) => progressContextWeight.GetValueOrDefault(context, 1);

    public void AddProgressGroup(string context, string group)
    {
        if (!progressContexts.TryGetValue(context, out var groups))
            progressContexts[context] = groups = [];
        if (!groups.Contains(group))
            groups.Add(group);
        // A group that is already known keeps its progress, also when it joins a second context.
        progressGroupProgress.TryAdd(group, 0);
    }

    public void SetGroupDataSize(string group, int size) => progressGroupDataSizes[group] = size;

    public void SetProgress(string group, float value)
    {
        // Unknown groups and values that don't exceed the last one are ignored, so a repeated load
        // can't set a group back.
        if (progressGroupProgress.TryGetValue(group, out var before) && value > before)
            progressGroupProgress[group] = value;
    }

    public float ProgressCurrent() => progressCurrent;

    public bool ProgressComplete() => progressCurrent >= AsGoodAsDone;

    public void OnUserCancel() { }

    /// <summary>Call this once a frame.</summary>
    /// <param name="scaler">How much of its lag the displayed value catches up, as a share.</param>
    public void Update(float scaler)
    {
        var sum = 0f;
        foreach (var (context, groups) in progressContexts)
        {
            // Groups share their context's weight equally. With weight 0.5 and two groups at 1 and
            // 0.5, the sum is 0.25 + 0.125 = 0.375.
            foreach (var group in groups)
                sum += progressGroupProgress[group] / groups.Count * ProgressContextWeight(context);
        }
        // A new group lowers the average: one group at 0.8 becomes 0.4 when a second joins. The
        // target stays at 0.8 until the sum passes it.
        progressTarget = MathF.Max(progressTarget, sum);
        // For a lag of 0.5 and a scaler of 0.1 the step is 0.05, but a frame time of 0.016 cuts it
        // to 0.016. The next line prevents overshooting.
        var step = MathF.Min(MathF.Max((progressTarget - progressCurrent) * scaler, SmallestStep), Time.Delta);
        progressCurrent = MathF.Min(progressTarget, progressCurrent + step);
    }

    public (int Total, int Done) DisplaySizes()
    {
        var (total, done) = (0, 0);
        foreach (var (group, progress) in progressGroupProgress)
        {
            var size = progressGroupDataSizes.GetValueOrDefault(group);
            total += size;
            // The cast rounds down, so half of 3 counts as 1. Groups without a size add nothing.
            done += (int)(progress * size);
        }
        return (total, done);
    }
}
