// UNFINISHED: no advert service stands behind it yet, so there is none to initialise.
/// <summary>Tells how an advert that was shown has ended.</summary>
public static class UlvarAdManager
{
    public const string ProviderName = "local";

    /// <summary>With whether it was watched to its end.</summary>
    public static Action<bool>? OnVideoFinished { get; set; }

    public static Action? OnVideoFailed { get; set; }

    public static void Initialize(UlvarAdNetworks network, string? customID) { }
}

public enum UlvarAdNetworks
{
    Mediation = 6,
}
