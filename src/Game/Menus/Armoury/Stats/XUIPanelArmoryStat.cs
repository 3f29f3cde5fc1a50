using Stat = WeaponManager.WeaponStatID;

/// <summary>
/// One statistic of a weapon: its value and its best, the level of the part behind it, a delivery that is under way, and
/// whether it will do for the mission.
/// </summary>
public sealed class XUIPanelArmoryStat : XUIWidget
{
    public Stat statID;
    public XUIButtonHelper buttonRectAction = null!;
    public UIBorder uiBorderOutline = null!;
    public UIImage uiImageWarning = null!;
    public UITextBlock uiTextBlockTitle = null!;
    public UITextBlock uiTextBlockValueLeft = null!;
    public UITextBlock uiTextBlockValueRight = null!; // the best; empty once it is reached
    public XUIWeaponPartProgressBars progressBars = null!;
    public UIElement uiElementTimer = null!;
    public UITextBlock uiTextBlockTimer = null!;
    public XUIBuffedIcon uiBuffedIcon = null!;
    public StateColours stateColours = new();

    Delivery delivery;
    float flashTime; // seconds left
    bool isDimmed;

    public string PartType => MenuMode_Helpers.GetStatIDAsPartType(statID);
    public WeaponPartMarker.State State { get; private set; }

    /// <param name="shot">A hit with the weapon, for the buffs that depend on one.</param>
    /// <returns>Whether the weapon has this statistic at all.</returns>
    public bool Populate(WeaponCardDefinition weapon, WeaponDemands demands, HitInfo shot)
    {
        var weapons = WeaponManager.Instance;
        var part = weapons.GetPartDefForStat(weapon.friendlyID, statID, out _);
        weapons.GetLevelAndStats(weapon, statID, out var level, out _, out var plain, out var plainBest);
        var buffs = weapon.OwnBuffs();
        var (value, best) = (Buffed(plain, buffs, shot), Buffed(plainBest, buffs, shot));
        var shortfall = demands.Judge(weapon, statID);

        uiTextBlockTitle.Text = PartTypes.NameOf(statID);
        ShowValues(PartTypes.Format(statID, value), PartTypes.Format(statID, best));
        ShowBuff(value - plain);
        ShowState(shortfall.State);
        progressBars.Show(level, highlightNext: false, shortfall.Level, shortfall.State, flashCurrentLevel: false);
        delivery = new Delivery(part);
        ShowDelivery();
        return part != null;
    }

    /// <summary>Flashes a value that has just changed, as soon as it can be seen.</summary>
    public void StartFlash() => flashTime = 1;

    public void ShowDimmed(bool dimmed)
    {
        isDimmed = dimmed;
        ShowState(State);
        foreach (var value in (ReadOnlySpan<UITextBlock>)[uiTextBlockValueLeft, uiTextBlockValueRight])
            value.SetAlpha(dimmed ? 0.5f : 1);
        progressBars.ShowDimmed(dimmed);
    }

    protected override void OnFrame()
    {
        if (delivery.IsUnderWay)
            ShowDelivery();
        if (flashTime <= 0)
            return;
        flashTime = MathF.Max(0, flashTime - Time.Delta);
        ShowState(State);
        if (flashTime == 0)
            return;
        uiBorderOutline.SetShown(true);
        uiBorderOutline.VertexColour = Colour.White with { A = flashTime };
    }

    float Buffed(float value, List<EquippedBuff> buffs, HitInfo shot)
    {
        return statID switch
        {
            Stat.Damage => By(BuffManager.EnemyDamageHash),
            Stat.Thermal => By(BuffManager.ThermalTimeHash),
            _ => value,
        };

        // Without random buffs, which would make the figure change from one look to the next.
        float By(int statistic) =>
            BuffManager.Instance.ModifyStat(value, statistic, buffs, shot, EquippedBuff.RandomType.forceFalse);
    }

    void ShowValues(string value, string best)
    {
        uiTextBlockValueLeft.Text = value;
        uiTextBlockValueRight.Text =
            value == best ? ""
            : best.Any(static letter => Bidi.IsRightToLeft(letter)) ? $"{best} /" // the unit turns the text round
            : $"/ {best}";
    }

    void ShowBuff(float gain)
    {
        uiBuffedIcon.GetUI().SetPresent(gain != 0);
        if (gain != 0)
            uiBuffedIcon.EnableToolTip(
                MenuMode_Helpers.WithValue($"TX_WEAPON_Buffed{statID}", MenuMode_Helpers.FormatFPNumber(gain, "0.#")),
                ModalDialog_ToolTip.Layout.RightItem
            );
    }

    void ShowState(WeaponPartMarker.State state)
    {
        State = state;
        uiBorderOutline.SetShown(state != WeaponPartMarker.State.None);
        uiImageWarning.SetPresent(state != WeaponPartMarker.State.None);
        uiBorderOutline.VertexColour =
            uiImageWarning.VertexColour =
            uiTextBlockTitle.FontColour =
                MenuMode_Helpers.Dimmed(stateColours.Of(state), isDimmed);
    }

    void ShowDelivery()
    {
        if (!delivery.Tick())
            return;
        uiElementTimer.SetPresent(delivery.IsUnderWay);
        uiTextBlockTimer.Text = MenuMode_Helpers.FormatTime(delivery.Left);
        progressBars.ShowAnimating(delivery.IsUnderWay);
    }
}
