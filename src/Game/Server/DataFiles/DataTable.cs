/// <summary>Data files that are a bare list of rows.</summary>
public static class DataTable
{
    /// <summary>Asks for the file as part of the file group that is loading, and hands over its rows.</summary>
    public static void Request<T>(string fileName, Action<List<T>> arrived) =>
        ServerDataManager.Instance.RequestDataFile2(fileName, text => arrived(Unwrap<T>(text)));

    /// <exception cref="System.Text.Json.JsonException">The text is no such list.</exception>
    public static List<T> Read<T>(string text) => Unwrap<T>($"{{\"data\":{text}\n}}");

    static List<T> Unwrap<T>(string text) =>
        UlvarJson.ToObject<Rows<T>>(text, UlvarJson.JsonLib.EngineJson)?.data?.FindAll(static row => row != null) ?? [];

    sealed class Rows<T>
    {
        public List<T>? data = [];
    }
}
