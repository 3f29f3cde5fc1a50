/// <summary>One tier of a killing spree in an arena.</summary>
public sealed class KillingSpreeData
{
    public string textName = ""; // announces it
    public int kills; // in a row, from which it counts
    public float scoreMultiplier;
}
