/// <param name="Text">Begins with the file, and names the row and the word.</param>
/// <param name="IsGrave">
/// It would lock players out, give goods away, or take what has been paid or won for nothing. No server starts with it.
/// </param>
public sealed record TableFault(string Text, bool IsGrave);
