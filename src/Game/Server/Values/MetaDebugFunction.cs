/// <summary>What a server for developers does so that they can see how the game takes it.</summary>
public enum MetaDebugFunction
{
    /// <summary>Answers with an error. Needs its name among the server's error types, and a message.</summary>
    Refuse = 0,

    /// <summary>Sets a commodity, which rewards can only raise. Needs its name and the amount.</summary>
    SetAmount = 1,
}
