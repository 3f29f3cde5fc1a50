/// <summary>Data files that consist only of a list of rows.</summary>
public static class DataTable
{
    /// <summary>Requests the file as part of the file group that is loading, and passes on its rows.</summary>
    public static void Request<T>(string fileName, Action<List<T>> arrived) =>
        ServerDataManager.Instance.RequestDataFile2(fileName, text => arrived(Unwrap<T>(text)));

    /// <exception cref="System.Text.Json.JsonException">The text isn't a list of such rows.</exception>
    public static List<T> Read<T>(string text) => Unwrap<T>($"{{\"data\":{text}\n}}");

    static List<T> Unwrap<T>(string text) =>
        UlvarJson.ToObject<Rows<T>>(text, UlvarJson.JsonLib.EngineJson)?.data?.FindAll(static row => row != null) ?? [];

    sealed class Rows<T>
    {
        public List<T>? data = [];
    }
}
