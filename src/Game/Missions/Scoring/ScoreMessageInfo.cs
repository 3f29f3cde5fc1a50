/// <summary>Points that float up from a kill.</summary>
/// <param name="overrideMsg">Stands in place of the usual text for the type.</param>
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

    /// <summary>A gain has its sign too.</summary>
    public static string Signed(int points) => $"{(points > 0 ? "+" : "")}{points}";
}
