/// <summary>Shows the player how far downloads have come, in groups whose weights make up the whole.</summary>
public interface IProgress
{
    void SetContextWeight(string context, float weight);

    void AddProgressGroup(string context, string group);

    /// <summary>Larger groups count for more.</summary>
    void SetGroupDataSize(string group, int size);

    /// <param name="value">From 0 to 1.</param>
    void SetProgress(string group, float value);

    bool ProgressComplete();

    void OnUserCancel();
}
