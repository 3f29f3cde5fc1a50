/// <summary>What a server for developers does so that they can see how the game takes it.</summary>
public enum MetaDebugFunction
{
    /// <summary>Answers with an error. Needs the words that name it, such as "Server maintenance", and a message.</summary>
    Refuse = 0,

    /// <summary>Sets a commodity, which rewards can only raise. Needs its name and the amount.</summary>
    SetAmount = 1,
}
