/// <summary>One tier of a killing spree in an arena.</summary>
public sealed class KillingSpreeData
{
    public string textName = ""; // the text that announces it
    public int kills; // how many kills in a row it takes
    public float scoreMultiplier;
}
