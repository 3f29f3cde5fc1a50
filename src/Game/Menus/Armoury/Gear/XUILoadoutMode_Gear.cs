/// <summary>The editor of one slot of gear. What the player doesn't own is on trial until he leaves the slot.</summary>
public sealed class XUILoadoutMode_Gear : LoadoutEditor
{
    public UIElement uiElementActiveDropTarget = null!; // over the figure
    public UIElement uiElementActiveDropHighlight = null!;

    /// <summary>Null while the editor is closed.</summary>
    public string? ActiveGearSlot { get; private set; }

    ActiveGearManager ActiveGear => Frame.ActiveGear;

    public void Show(string gearSlot)
    {
        ActiveGearSlot = gearSlot;
        SetActive(true);
        ((UIAvailableGear)Strip).Populate(Frame.MissionType, gearSlot);
        ShowHeader();
        View(Strip.FocusCard(IsEquipped));
    }

    public override void Hide()
    {
        base.Hide();
        ActiveGearSlot = null;
        uiElementActiveDropHighlight.SetShown(false);
    }

    /// <summary>The card to click; once it is chosen, the button that puts it on.</summary>
    public UIElement? GetGearCardElement(string baseID) =>
        !GetIsVisible() ? null
        : CardFamily.IsSame(selectedCard.Card?.FID, baseID) ? ((UISelectedGear)selectedCard).buttonEquip.GetUI()
        : Strip.FindCardElementByBaseID(baseID);

    public override bool IsEquipped(MetaCard card) => ActiveGear.GetHasWorkingCard(card);

    public override void OnCardChanged(MetaCard card)
    {
        if (ActiveGear.Trial is { } trial)
            ActiveGear.PutOn(trial); // it may just have been bought
        base.OnCardChanged(card);
        Frame.gearBuffsUI.Populate(ActiveGear.Cards);
    }

    public override void StartDrag(MetaCard card, bool fromStrip)
    {
        Frame.figureCamera.FlyTo(ActiveGearSlot);
        Carry(
            card,
            [uiElementActiveDropTarget],
            onHover: target => Preview(target == XUIObjectDragAndDrop.NoTarget ? null : card),
            onRelease: target =>
            {
                uiElementActiveDropHighlight.SetShown(false);
                if (target != XUIObjectDragAndDrop.NoTarget)
                    PutOn(card);
            }
        );
    }

    public void PutOn(MetaCard card)
    {
        ActiveGear.PutOn(card);
        ShowGear();
        ShowWhatIsEquipped();
        Celebrate();
        Frame.OnGearEquipped();
    }

    public void TakeOff(MetaCard card)
    {
        ActiveGear.TakeOff(card);
        ShowGear();
        ShowWhatIsEquipped();
    }

    /// <summary>Ends the trial. Gear that the player doesn't own is offered to him first, and comes off if he declines.</summary>
    public void BakeChanges(Action onComplete)
    {
        if (ActiveGear.Trial is not { } trial)
            onComplete();
        else if (ActiveGearManager.OwnedLike(trial) != null)
            EndTrial();
        else
            ModalDialog_BuyMissingGear.Show(trial.FID!, EndTrial);

        void EndTrial()
        {
            ActiveGear.EndTrial();
            ShowGear();
            onComplete();
        }
    }

    protected override AvailableCards MakeStrip() => new UIAvailableGear(this);

    void Preview(MetaCard? card)
    {
        uiElementActiveDropHighlight.SetShown(card != null);
        Frame.gearBuffsUI.ShowTemporary(card);
        Frame.Dress(card);
    }

    void ShowGear()
    {
        Frame.Dress();
        Frame.gearBuffsUI.Populate(ActiveGear.Cards);
    }
}
