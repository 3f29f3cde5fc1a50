/// <summary>The remote log, for collectors on the network. So far it only keeps its settings and sends nothing.</summary>
public sealed class DuzivUdizorEzo : MonoSingletonAuto<DuzivUdizorEzo>
{
    /// <summary>
    /// Null until Init is called, and again after the engine has ended. Another call of Init
    /// replaces the whole set.
    /// </summary>
    static Configuration? configuration;

    /// <summary>
    /// The field is static and would otherwise carry the settings of one run into the next within
    /// the same process.
    /// </summary>
    static DuzivUdizorEzo() => Engine.Ended += static () => configuration = null;

    /// <summary>Says whose log goes where.</summary>
    public static void Init(
        string[]? rlogIps,
        int[]? rlogPorts,
        int rlogSvcMask,
        string[]? rlogTestAdrs,
        string[]? rlogInclude,
        string[]? rlogExclude,
        int rlogFlags,
        int rlogQSize,
        int rlogQDrain,
        string[]? rlogIds,
        float rlogThreshold,
        string rlogServerId
    ) =>
        configuration = new Configuration(
            rlogIps,
            rlogPorts,
            rlogSvcMask,
            rlogTestAdrs,
            rlogInclude,
            rlogExclude,
            rlogFlags,
            rlogQSize,
            rlogQDrain,
            rlogIds,
            rlogThreshold,
            rlogServerId
        );

    /// <summary>
    /// Init fills this by position, and several parameters share a type, so a changed order could
    /// still compile and mix up the values. The arrays are kept by reference, not copied.
    /// </summary>
    sealed record Configuration(
        string[]? Ips,
        int[]? Ports,
        int SvcMask,
        string[]? TestAdrs,
        string[]? Include,
        string[]? Exclude,
        int Flags,
        int QSize,
        int QDrain,
        string[]? Ids,
        float Threshold,
        string ServerId
    );
}
