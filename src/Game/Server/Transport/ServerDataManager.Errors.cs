public partial class ServerDataManager
{
    ServerErrorType serverErrorType;
    string serverErrorMessage = "";

    /// <summary>The names end the keys of the texts for the player, who also sees the numbers.</summary>
    public enum ServerErrorType
    {
        None = 0,
        NetworkError = 1,
        ServerRefused = 2,
        TimeOut = 3,
        UserCancel = 4,
        MultipleActiveLogIns = 5,
        ForcedUpdate = 6,
        MalformedData = 7,
        ServerMaintenance = 8,
        KickedFromCartel = 9,
        DataUpdate = 10,
        ProfileError4 = 11,
        ProfileError5 = 12,
        ProfileError7 = 13,
        AppStoreError = 14,
        ChatRoomDeleted = 15,
        ProfileBlocked = 16,
        DeviceUnsupported = 17,
        NoConnection = 18,
        Portal = 19,
        GracefulFail = 20,
        BeingAttacked = 21,
        Flush = 22,
        ForceNewProfile = 23,

        /// <summary>The player's key is no longer valid, and the server's operator has a new one.</summary>
        KeyChanged = 24,

        DiskFull = 25,
    }

    public ServerErrorType GetErrorType() => serverErrorType;

    public string GetErrorString() => serverErrorMessage;

    /// <summary>During a fatal error nothing is sent, and waiting requests are dropped.</summary>
    public bool ServerErrorFatal() => serverErrorType is not (ServerErrorType.None or ServerErrorType.GracefulFail);

    public void SetServerError(ServerErrorType type, string message)
    {
        (serverErrorType, serverErrorMessage) = (type, message);
        var line = $"Server Error : {type} : {message}";
        if (ServerErrorFatal())
            Log.Error(line);
        else
            Log.Info(line);
    }

    public void ClearServerError() => (serverErrorType, serverErrorMessage) = (ServerErrorType.None, "");

    /// <summary>Returns whether the request has failed.</summary>
    bool HandleResponseError(string text)
    {
        var parts = text.Split(':', 2);
        SetServerError(ServerErrorTexts.TypeOf(parts[0]), parts[^1]);
        if (serverErrorType == ServerErrorType.KickedFromCartel)
        {
            var cartel = ProfileManager.Instance.GetProfile().CartelUID?.ID;
            AnalyticsDataManager.Instance.LogClanChange(cartel, null, "kicked", "", 0);
        }
        return ServerErrorFatal();
    }
}
