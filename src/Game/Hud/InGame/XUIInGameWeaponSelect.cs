/// <summary>
/// Changes the weapon type during a mission. A press on the button opens the list above it. The release selects the
/// type under the finger, or the next type if the finger never reached the list.
/// </summary>
[RunOrder(-10)] // before the marksman's brain, which takes every free finger for aiming
public sealed class XUIInGameWeaponSelect : XUIWidget
{
    const float MoveSeconds = 0.5f; // of the highlight, and of the list as it folds away
    const int NoOption = -1;

    static readonly string[] weaponTypes = ["rifle", "assault", "pistol", "shotgun", "automatic"];
    static readonly Colour colourImageDisabled = MenuMode_Helpers.FromBytes(182, 177, 175, 92);
    static readonly Colour colourImageSelected = MenuMode_Helpers.FromBytes(222, 177, 20, 160);

    public UIImage? uiImageActive;
    public UIElement? uiElementOptions;
    public UIGrid? uiGridHighlightLayout; // three rows: above the highlight, the highlight, below it
    public UIImage[] panelOptions = []; // an icon for each type, from the top

    readonly string?[] baseIDs = new string?[weaponTypes.Length]; // null for a type that can't be selected
    Action<string?>? actionDel;
    int selectedOption;
    int touchedOption = NoOption;
    bool expanded;

    UIHelperTouchDetectRegion TouchDetect => field ??= new(GetUI());

    int OptionCount => Math.Min(weaponTypes.Length, panelOptions.Length);

    /// <summary>Offers the equipped weapons, starting with the current one.</summary>
    public void Setup()
    {
        var held = PlayerController.GetActivePlayers()?.FirstOrDefault()?.GetWeapon()?.GetWeaponStats()?.baseID;
        for (var i = 0; i < OptionCount; i++)
        {
            var id = WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID.GetValueOrDefault(weaponTypes[i]);
            baseIDs[i] = WeaponManager.WeaponDefinition(id) is { hideInMenu: false } ? id : null;
            panelOptions[i].AtlasSprite = MenuMode_Helpers.GetWeaponTypeSprite(weaponTypes[i]);
            panelOptions[i].VertexColour = baseIDs[i] == null ? colourImageDisabled : colourImageSelected;
        }
        Tween.CancelAll(SceneObject);
        expanded = false;
        SafeUI.SetActive(uiElementOptions, false);
        ShowSelected(held == null ? 0 : Math.Max(0, Array.LastIndexOf(baseIDs, held)));
    }

    /// <param name="onSelect">Receives the weapon's base id, even if it was already selected.</param>
    public void SetEventHandler(Action<string?>? onSelect) => actionDel = onSelect;

    public void EnableInput() => TouchDetect.Enable();

    public void DisableInput() => TouchDetect.Disable();

    /// <summary>Closes the list without a selection.</summary>
    public void CollapseOptions()
    {
        expanded = false;
        Tween.CancelAll(SceneObject);
        UpdateHighlightLayout(selectedOption);
        var height = (uiElementOptions?.RenderSize.Height ?? 0) / UIManager.DefinitionScalar;
        Tween
            .Value(SceneObject, 0, height, MoveSeconds, down => uiElementOptions?.Offset = new Vector2(0, down))
            .OnComplete(() => SafeUI.SetActive(uiElementOptions, false));
    }

    protected override void OnWake() => TouchDetect.SetValidArea(new Rect(0, 0.8f, 1, 0.2f));

    protected override void OnFrame()
    {
        TouchDetect.Update();
        if (TouchDetect.TouchPressed())
        {
            if (!expanded && GetTouchedOption() == OptionCount)
                ShowOptions();
        }
        else if (expanded && !TouchDetect.TouchHeld())
        {
            Choose();
        }
        else if (expanded && GetTouchedOption() is var option && option < OptionCount)
        {
            UpdateHighlightLayout(touchedOption = option);
        }
    }

    /// <summary>The index of the touched option; the index after the last option is the button.</summary>
    int GetTouchedOption()
    {
        var whole = TouchDetect.RegionRect();
        var share = (TouchDetect.TouchPosition().Y - whole.YMin) / whole.Height;
        return Math.Clamp((int)(share * (OptionCount + 1)), 0, OptionCount);
    }

    void ShowOptions()
    {
        Tween.CancelAll(SceneObject);
        (expanded, touchedOption) = (true, NoOption);
        uiElementOptions?.Offset = Vector2.Zero;
        SafeUI.SetActive(uiElementOptions, true);
        Audio.Post("Hud/ButtonPress");
    }

    void Choose()
    {
        expanded = false;
        Audio.Post("Hud/Switch_Weapon");
        var touched = touchedOption != NoOption;
        var option = Enumerable
            .Range(touched ? touchedOption : selectedOption + 1, OptionCount)
            .Select(option => option % OptionCount)
            .FirstOrDefault(option => baseIDs[option] != null, selectedOption);
        if (option == touchedOption)
            SelectWeapon(option);
        else
            Tween
                .Value(
                    SceneObject,
                    touched ? touchedOption : selectedOption,
                    option,
                    MoveSeconds,
                    UpdateHighlightLayout
                )
                .OnComplete(() => SelectWeapon(option));
    }

    void SelectWeapon(int option)
    {
        ShowSelected(option);
        CollapseOptions();
        actionDel?.Invoke(baseIDs[option]);
    }

    void ShowSelected(int option)
    {
        UpdateHighlightLayout(selectedOption = option);
        uiImageActive?.AtlasSprite = MenuMode_Helpers.GetWeaponTypeSprite(weaponTypes[option]);
    }

    void UpdateHighlightLayout(float position)
    {
        uiGridHighlightLayout.SetRowHeight(0, ElementSetters.Stars(position));
        uiGridHighlightLayout.SetRowHeight(2, ElementSetters.Stars(OptionCount - 1 - position));
    }
}
