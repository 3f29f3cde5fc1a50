/// <summary>How far a purchase for real money has come on the server.</summary>
public enum metaPurchaseState
{
    Intent = 0,
    Pending = 1,
    Success = 2, // recorded, and not yet granted
    Complete = 3,
    Cancelled = 5,
}
