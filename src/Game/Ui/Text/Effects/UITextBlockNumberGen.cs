/// <summary>Keeps writing a counter or random numbers into the text beside it.</summary>
public sealed class UITextBlockNumberGen : ScriptComponent
{
    const int RandomLimit = 1_000_000;

    public int min;
    public int max = 10000;
    public float updateFreqency = 1; // seconds from one number to the next
    public string prefix = "";
    public string postfix = "";
    public bool countToMax;

    float updateTime;
    int count;

    protected override void OnEnabled()
    {
        SetText();
        count = min;
    }

    protected override void OnFrame()
    {
        updateTime += Time.Delta;
        if (updateTime <= updateFreqency)
            return;
        updateTime = 0;
        SetText();
    }

    void SetText()
    {
        Get<UITextBlock>()?.Text = $"{prefix}{(countToMax ? ++count : GlobalRandom.Range(0, RandomLimit))}{postfix}";
        if (count >= max)
            count = min;
    }
}
