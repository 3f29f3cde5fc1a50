/// <summary>Further ways to ask for data files.</summary>
public static class ServerDataExtensions
{
    /// <summary>For a file that is a bare list: its text arrives as the member "data" of an object.</summary>
    public static void RequestDataFile2(
        this ServerDataManager mgr,
        string file,
        ServerDataManager.ServerResponseDataFile del
    ) => mgr.RequestDataFile(file, text => del($"{{\n\t\"data\":\n{text}\n}}"));
}
