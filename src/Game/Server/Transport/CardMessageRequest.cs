/// <summary>The fields of every request. Number, retries and time are filled in whenever it is sent.</summary>
public abstract class CardMessageRequest
{
    public const int Placeholder = int.MaxValue;

    public int n = Placeholder; // its number in the session
    public string p = ""; // the player's id
    public string k = ""; // distinguishes this boot from others
    public int r = Placeholder; // the number of earlier tries
    public long t = Placeholder; // tenths of a second since 1970

    protected CardMessageRequest() => ProfileManager.Instance.FillCardMessageRequest(this);
}

/// <summary>A request without arguments.</summary>
public sealed class CardMessageEmpty : CardMessageRequest;
