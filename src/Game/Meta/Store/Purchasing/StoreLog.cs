/// <summary>The remote log, under one tag.</summary>
readonly struct StoreLog(string tag)
{
    public void Info(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Information, tag);

    public void Warning(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Warning, tag);

    public void Error(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Error, tag);

    public void Exception(Exception error) => DuzivUdizorEzo.Log(error, tag);

    /// <summary>Runs an action, and logs what it throws.</summary>
    /// <returns>Whether it ran to its end.</returns>
    public bool Guard(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error)
        {
            Exception(error);
            return false;
        }
    }
}
