/// <param name="Text">Begins with the file name, and names the row and the faulty word.</param>
/// <param name="IsGrave">
/// Whether it would lock players out, give goods away, or take payments or prizes without a return. A server doesn't
/// start with such a fault.
/// </param>
public sealed record TableFault(string Text, bool IsGrave);
