/// <summary>More ways to request data files.</summary>
public static class ServerDataExtensions
{
    /// <summary>For a file that is just a list: its text is passed on as the member "data" of an object.</summary>
    public static void RequestDataFile2(
        this ServerDataManager mgr,
        string file,
        ServerDataManager.ServerResponseDataFile del
    ) => mgr.RequestDataFile(file, text => del($"{{\n\t\"data\":\n{text}\n}}"));
}
