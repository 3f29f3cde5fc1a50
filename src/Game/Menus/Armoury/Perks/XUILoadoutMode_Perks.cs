/// <summary>The editor of perks: cards are dragged into the slots, between them, and out again.</summary>
public sealed class XUILoadoutMode_Perks : LoadoutEditor
{
    public XUIPanelPerkSlot[] slots = [];

    public ActivePerks ActivePerks { get; private set; } = null!;

    public override void SetOwner(XUILoadoutMode_Global frame)
    {
        base.SetOwner(frame);
        foreach (var (index, slot) in slots.Index())
            slot.Setup(this, index);
    }

    /// <summary>Starts with the perks that the server has.</summary>
    public void Populate() => ActivePerks = new ActivePerks(Frame.MissionType);

    public void BakeChanges(Action onComplete) => ActivePerks.BakeChanges(onComplete);

    public void Show()
    {
        SetActive(true);
        ((UIAvailablePerks)Strip).Populate(Frame.MissionType);
        ShowHeader();
        View(Strip.FocusCard(IsEquipped));
        ShowSlots();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var slot in slots)
            slot.card.CleanUp();
    }

    public void ShowSlots()
    {
        foreach (var (index, slot) in slots.Index())
        {
            if (index < ActivePerks.UnlockedSlots)
                slot.ShowAvailable(ActivePerks.CardIn(index));
            else
                slot.ShowLocked();
        }
        Highlight(XUIObjectDragAndDrop.NoTarget);
        ShowWhatIsEquipped();
    }

    public override bool IsEquipped(MetaCard card) => ActivePerks.SlotOf(card) >= 0;

    public override void OnCardChanged(MetaCard card)
    {
        base.OnCardChanged(card);
        ShowSlots();
    }

    public override void StartDrag(MetaCard card, bool fromStrip)
    {
        if (ProfileManager.Instance.FindCard(card.IID) != null)
            Drag(card, onMiss: null);
    }

    /// <summary>A card that is let go outside the slots leaves the loadout.</summary>
    public void StartDragFromSlot(MetaCard card)
    {
        View(card);
        Drag(card, onMiss: () => ActivePerks.Remove(card));
    }

    /// <summary>For a click on an empty slot. Does nothing if the player lacks the perk that he looks at.</summary>
    public void PutPickedInto(int slot)
    {
        if (selectedCard.Card is not { } card || ProfileManager.Instance.FindCard(card.IID) == null)
            return;
        PutIn(slot, card);
        ShowSlots();
    }

    protected override AvailableCards MakeStrip() => new UIAvailablePerks(this);

    void Drag(MetaCard card, Action? onMiss) =>
        Carry(
            card,
            slots.Take(ActivePerks.UnlockedSlots).Select(static slot => slot.GetUI()!),
            Highlight,
            onRelease: target =>
            {
                if (target == XUIObjectDragAndDrop.NoTarget)
                    onMiss?.Invoke();
                else
                    PutIn(target, card);
                ShowSlots();
                if (target == XUIObjectDragAndDrop.NoTarget)
                    return;
                MenuController.ForceUIRootUpdate(MenuMode_Armory.modeScene); // the slot may have been empty
                cardDragAndDrop.Land(card, slots[target].card.GetUIElement());
            }
        );

    void PutIn(int slot, MetaCard card)
    {
        if (!IsEquipped(card))
        {
            Celebrate();
            Frame.ShowFullScreenCard(false); // so that the small one can be seen going in
        }
        ActivePerks.Set(slot, card);
    }

    void Highlight(int target)
    {
        foreach (var (index, slot) in slots.Index())
            slot.uiBorderHighlight.SetShown(index == target);
    }
}
