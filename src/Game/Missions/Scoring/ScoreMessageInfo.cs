/// <summary>Points that float up after a kill.</summary>
/// <param name="overrideMsg">Replaces the type's usual text.</param>
public readonly record struct ScoreMessageInfo(
    int points,
    ScoreMessageInfo.MsgType msgType,
    string? overrideMsg,
    Colour overrideColour
)
{
    public ScoreMessageInfo(int points, MsgType msgType)
        : this(points, msgType, null, Colour.White) { }

    public enum MsgType
    {
        Kill,
        HeadShot,
        OneShotKill,
        FastKill,
        LongDistance,
        MultiKill,
    }

    /// <summary>The number with its sign, even if positive.</summary>
    public static string Signed(int points) => $"{(points > 0 ? "+" : "")}{points}";
}
