using System.Collections;

public partial class ServerDataManager
{
    const double SecondsBetweenProbes = 30;
    const double SlowestUsefulProbe = 60;

    MetaConnectivity metaConnectivity;
    WebRequest? probe; // the current one; a probe from before a retry is ignored
    double nextProbe;
    double metaConnectivityBestTime;
    int failedProbes; // in a row

    enum MetaConnectivity
    {
        Undefined = 0,
        Unreachable = 1,

        /// <summary>Something else answers, such as a network's login page.</summary>
        Wrong = 2,
        OK = 3,
    }

    /// <summary>Why the server's certificate isn't accepted, if that prevents the connection.</summary>
    public CertificateFault CertificateFault { get; private set; }

    /// <summary>Holds back all requests until a new probe has been answered, which also sets the clock.</summary>
    public void RetryConnectivity()
    {
        ProbeAgain();
        metaConnectivityBestTime = SlowestUsefulProbe;
        CertificateFault = CertificateFault.None;
    }

    /// <summary>Lets the next probe that takes less than this many seconds set the clock again.</summary>
    public void RetryTimeSync(int diff) => metaConnectivityBestTime = diff;

    void ProbeAgain()
    {
        metaConnectivity = MetaConnectivity.Undefined;
        probe = null;
        nextProbe = double.MinValue;
        failedProbes = 0;
    }

    void TestConnectivity()
    {
        if (probe != null || Time.RealSinceStart <= nextProbe || ServerUrl.Length == 0)
            return;
        nextProbe = Time.RealSinceStart + (hasFailed ? SecondsBetweenTries : SecondsBetweenProbes);
        StartCoroutine(Probe());
    }

    IEnumerator Probe()
    {
        var start = Time.RealSinceStart;
        var transfer = Start(WebRequest.Get($"{ServerUrl}TC2/?P={Random.Shared.Next()}", RequestTimeout));
        probe = transfer;
        foreach (var frame in UntilDone(transfer, start + RequestTimeout))
            yield return frame;
        if (probe != transfer)
            yield break;
        probe = null;
        if (TimeIn(transfer.Text) is { } time)
        {
            IsBack |= hasFailed && metaConnectivity != MetaConnectivity.OK;
            IsReached = true;
            metaConnectivity = MetaConnectivity.OK;
            CertificateFault = CertificateFault.None;
            failedProbes = 0;
            SetClock(time, Time.RealSinceStart - start);
            yield break;
        }
        NoteCertificate(transfer.CertificateFault);
        SelectNextServer();
        if (++failedProbes < Settings.Addresses.Length)
            nextProbe = double.MinValue; // requests only fail once every address has been tried
        else
            metaConnectivity = transfer.Bytes.Length == 0 ? MetaConnectivity.Unreachable : MetaConnectivity.Wrong;
    }

    /// <summary>With several addresses, an unreachable one says nothing about the others' certificates.</summary>
    void NoteCertificate(CertificateFault fault)
    {
        if (fault is CertificateFault.None || fault == CertificateFault)
            return;
        CertificateFault = fault;
        Log.Warning($"[SDATA] The certificate of {ServerUrl} isn't accepted: {fault}");
    }

    static DateTime? TimeIn(string answer) =>
        answer.Split('|') is [var marker, var tenths]
        && marker == Settings.Protocol.ProbeMarker
        && long.TryParse($"{tenths}00000000", out var nanoseconds)
            ? new ServerTime($"{nanoseconds}").Time
            : null;

    /// <summary>The faster the answer, the more accurate the time.</summary>
    void SetClock(DateTime time, double roundTrip)
    {
        if (roundTrip >= metaConnectivityBestTime)
            return;
        metaConnectivityBestTime = roundTrip;
        ProfileManager.Instance.SetServerTime(time - TimeSpan.FromSeconds(roundTrip / 2));
    }
}
