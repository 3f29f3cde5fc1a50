namespace Vaskel;

/// <summary>Stands in for an attribution service: all players count as organic, and events go into a file.</summary>
public sealed class LocalAttribution : IAttribution
{
    public static Journal Journal { get; } = new("attribution");

    public void Start(string appToken, Action<Attribution> attributed) =>
        Engine.Current.Operations.Start(new Answer(attributed));

    public void Track(string eventToken, Payment? payment = null) =>
        Journal.Write(
            new
            {
                time = WallClock.UtcNow,
                name = eventToken,
                payment,
            }
        );

    sealed class Answer(Action<Attribution> attributed) : EngineOperation
    {
        protected internal override void OnFrame()
        {
            Finish();
            attributed(new Attribution("Organic"));
        }
    }
}
