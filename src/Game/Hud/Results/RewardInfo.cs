/// <summary>A row in the results: the reason for a reward, and its amount.</summary>
public sealed class RewardInfo(UIElement row)
{
    public const string PromptName = "TextBlock: Prompt";
    public const string AmountName = "TextBlock: Commodity";
    public const string IconName = "Image: Commodity";
    public const string BuffedName = "PF_Widget_BuffedIcon";

    /// <summary>
    /// Children are found by name once, when the object is built, so a child renamed in the layout
    /// needs the same change in its constant above.
    /// </summary>
    readonly UITextBlock prompt = row.Transform.FindBelow(PromptName)!.Get<UITextBlock>()!;
    readonly UITextBlock amount = row.Transform.FindBelow(AmountName)!.Get<UITextBlock>()!;
    readonly UIImage icon = row.Transform.FindBelow(IconName)!.Get<UIImage>()!;
    readonly XUIBuffedIcon buffedIcon = row.Transform.FindBelow(BuffedName)!.Get<XUIBuffedIcon>()!;

    /// <param name="bonus">How much of it came from the player's buffs.</param>
    public void Show(string what, string commodity, long count, long bonus)
    {
        prompt.Text = what;
        amount.Text = MenuMode_Helpers.FormatNumber(count);
        // A row can be reused, so this brings back the icon that the overload without a reward
        // hides.
        icon.SetPresent(true);
        RewardDisplay.ShowIcon(icon, commodity);
        RewardDisplay.FadeInAfterTyping(icon, amount);
        RewardDisplay.ShowBonus(buffedIcon, bonus);
        row.SetPresent(true);
    }

    /// <summary>A line without a reward.</summary>
    public void Show(string what)
    {
        prompt.Text = what;
        // Without this, a reused row would keep the amount of its last reward beside the new text.
        amount.Text = "";
        icon.SetPresent(false);
        buffedIcon.GetUI()!.SetPresent(false);
        row.SetPresent(true);
    }

    /// <summary>
    /// The prompt keeps its old text, which is out of sight until either Show overwrites it and
    /// makes the row present again.
    /// </summary>
    public void Hide()
    {
        row.SetPresent(false);
        amount.Text = "";
    }
}
