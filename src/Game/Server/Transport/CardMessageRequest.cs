/// <summary>What every request carries. Number, tries and time are filled in each time that it is sent.</summary>
public abstract class CardMessageRequest
{
    public const int Placeholder = int.MaxValue;

    public int n = Placeholder; // its number in the session
    public string p = ""; // who asks
    public string k = ""; // tells this boot from others
    public int r = Placeholder; // tries before this one
    public long t = Placeholder; // tenths of a second since 1970

    protected CardMessageRequest() => ProfileManager.Instance.FillCardMessageRequest(this);
}

/// <summary>A request without arguments.</summary>
public sealed class CardMessageEmpty : CardMessageRequest;
