/// <summary>The sum of the buffs of all worn gear, and what it would be with another card.</summary>
public sealed class GearBuffsUI : XUIWidget
{
    const float SlideSeconds = 0.25f;
    const float SlideDistance = 120;
    const float CountSeconds = 0.4f;

    public XUIButtonHelper[] buttonGearBuffSlots = []; // one for each buff of gear, in their order
    public Colour colourNone,
        colourSome,
        colourGain,
        colourLoss;

    List<MetaCard> equippedCards = [];
    int[] values = [];
    float[] liveValues = []; // what the captions say while they count

    public void Show(List<MetaCard> worn)
    {
        SetActive(true);
        Populate(worn);
        Tween.CancelAll(SceneObject);
        Tween
            .Value(SceneObject, SlideDistance, 0, SlideSeconds, x => GetUI()!.Offset = new Vector2(x, 0))
            .Ease(TweenEase.CubicOut);
    }

    public void Populate(List<MetaCard> worn)
    {
        var sums = new OrderedDictionary<string, float>();
        PerkManager.Instance.GatherEquippedGearBuffs(equippedCards = worn, sums);
        values = BySlot(sums);
        liveValues = new float[values.Length];
        foreach (var (slot, button) in buttonGearBuffSlots.Index())
        {
            Tween.CancelAll(button.SceneObject);
            Write(slot, values[slot]);
            button.ExplainsItself(() => Explain(slot, values[slot]), ModalDialog_ToolTip.Layout.LeftItem);
        }
    }

    /// <summary>Counts to what the buffs would be with a card; null counts back.</summary>
    public void ShowTemporary(MetaCard? card)
    {
        var deltas = BySlot(card == null ? [] : PerkManager.Instance.GetGearDeltas(equippedCards, card));
        foreach (var (slot, button) in buttonGearBuffSlots.Index())
        {
            var (from, to) = (liveValues[slot], values[slot] + deltas[slot]);
            Tween.CancelAll(button.SceneObject);
            Tween
                .Value(button.SceneObject, from, to, CountSeconds, value => Write(slot, value, change: to - from))
                .OnComplete(() => Write(slot, to));
        }
    }

    /// <param name="buff">Its index among the buffs of gear.</param>
    public static string Explain(int buff, long percent) =>
        TextManager.Msg($"TX_GearBuff_InfoTip_{buff}").Replace("<VALUE0>", MenuMode_Helpers.FormatNumber(percent));

    int[] BySlot(OrderedDictionary<string, float> buffs) =>
        [.. buttonGearBuffSlots.Select((_, slot) => (int)MathF.Floor(buffs.GetValueOrDefault($"buffGear{slot + 1}")))];

    /// <param name="change">The direction in which it is counting.</param>
    void Write(int slot, float value, float change = 0)
    {
        var button = buttonGearBuffSlots[slot];
        var colour =
            change > 0 ? colourGain
            : change < 0 ? colourLoss
            : value > 0 ? colourSome
            : colourNone;
        liveValues[slot] = value;
        button.SetText(MenuMode_Helpers.FormatNumberAsPercentage((long)MathF.Round(value)));
        button.SetTextColour(colour);
        button.SetImageColour(colour);
        button.RefreshImageColour();
    }
}
