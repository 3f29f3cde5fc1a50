/// <summary>The pages of the options window.</summary>
public static class OptionsHelpers
{
    /// <summary>Where the player finds help, and what to tell those who give it.</summary>
    public sealed class PageHelp
    {
        /// <summary>Which build this is, which server it plays on and what the device can do.</summary>
        public static string GetVersionText() =>
            $"{UlvarAnalyticsManager.BundleVersion}-{GlobalVersion.Version}-{ServerTag()} : "
            + $"{DeviceSettings.DeviceCapsMemLevel}{DeviceSettings.DeviceCapsPerfLevel}";

        static string ServerTag() =>
            ServerDataManager.SelectedServer switch
            {
                ServerDataManager.MetaServers.GAEInternalDevelopment => "IntDev",
                ServerDataManager.MetaServers.GAEExternalDemo => "ExtDem",
                ServerDataManager.MetaServers.GAEExternalQA => "ExtQA",
                ServerDataManager.MetaServers.GAEExternalProduction => "P",
                ServerDataManager.MetaServers.GAEExternalStaging => "ExtStg",
                _ => "?",
            };
    }
}
