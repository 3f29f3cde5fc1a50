/*
 * Fills a scrolling strip with a panel for each listed weapon of a type, and keeps it scaled and
 * supplied with a few models. SetOwner comes before Show, because new panels are given the owner.
 * Show runs Rebuild at once when the wall is empty, otherwise after the old panels have slid out.
 * Each frame then refreshes the panels if the cards have changed, measures their distance from the
 * middle and loads or drops a model. The list starts in the order of the strip but is sorted by
 * distance later, so an index means a place in the strip only during Rebuild.
 */
using Panel = XUIMissionWeaponMode_DetailsV3;

/// <summary>The weapons of one type side by side, in a strip that scrolls.</summary>
public sealed class WeaponWall : XUIWidget
{
    const float SlideSeconds = 0.25f;
    const float SlideDistance = 640;
    const float ShrinkingAUnit = 0.0004f; // of a panel, as it leaves the middle
    const float StagesApart = 20; // metres; further than their cameras see
    const int ModelsInView = 3;
    /// <summary>
    /// Two more than are wanted in view, so panels just passed can keep their models for a while.
    /// </summary>
    const int MostModels = 5;

    public UIScrollViewer uiScrollViewerPanels = null!;
    public UIStackPanel uiStackPanel = null!;
    public SceneObject xuiPanelArmoryGO = null!;
    public Transform stages = null!; // where the panels' models stand, away from the scaled screen

    readonly List<Panel> weaponPanels = []; // the nearest to the middle first
    MenuMode_Armory owner = null!;
    string? weaponType;
    int cardsVersion;

    public void SetOwner(MenuMode_Armory armory) => owner = armory;

    public Panel? PanelOf(string? weaponID) => weaponPanels.Find(panel => panel.Weapon.friendlyID == weaponID);

    /// <summary>The weapons of another type slide out first.</summary>
    public void Show(string type)
    {
        Refresh();
        if (type == weaponType)
            return;
        // Set before the slide, because Rebuild reads it when the slide is over. Asking for the
        // same type again meanwhile returns above and lets the slide go on.
        weaponType = type;
        if (weaponPanels.Count == 0)
            Rebuild();
        else
            Slide(uiScrollViewerPanels.Offset.Y, SlideDistance, TweenEase.CubicIn).OnComplete(Rebuild);
    }

    /// <summary>Brings a weapon to the middle, or the one that the player is to buy here.</summary>
    public void CentreOn(string? weaponID)
    {
        if (weaponPanels.Count == 0)
            return;
        var panel =
            PanelOf(TutorialManager.Instance.GetActiveTutorialKey("buyWeapon")) ?? PanelOf(weaponID) ?? weaponPanels[0];
        // The offsets and sizes read below are right only after the layout has been brought up to
        // date.
        uiStackPanel.Root!.ForceUpdate();
        // In a viewer 1920 wide, a panel of 600 has 660 on either side. If it starts at 1860, the
        // strip scrolls to 1200, and both middles are at 2160.
        var place = panel.GetUI()!.RenderOffset.X - RoomBeside(panel);
        uiScrollViewerPanels.SetTargetPosition(new Vector3(place, 0, 0), immediate: true);
    }

    public void Refresh()
    {
        cardsVersion = ProfileManager.CardsVersion;
        foreach (var panel in weaponPanels)
            panel.Populate(panel.Weapon);
    }

    public void Clear()
    {
        // Stops a slide whose end would call Rebuild and fill the wall again. With weaponType
        // null, the next Show rebuilds even for the same type.
        Tween.CancelAll(SceneObject);
        weaponType = null;
        DestroyPanels();
    }

    protected override void OnFrame()
    {
        if (cardsVersion != ProfileManager.CardsVersion)
            Refresh();
        // Goes first, because it sets the distances that UpdatePanelLoading sorts by.
        ScalePanels();
        UpdatePanelLoading();
    }

    static bool IsListed(WeaponCardDefinition weapon) =>
        !weapon.hideInMenu && (weapon.minRegion <= 1 || !TutorialManager.Instance.HasKey("hideOtherWeapons"));

    Tween Slide(float from, float to, TweenEase ease)
    {
        Tween.CancelAll(SceneObject);
        Place(from);
        return Tween.Value(SceneObject, from, to, SlideSeconds, Place).Ease(ease);

        void Place(float down) => uiScrollViewerPanels.Offset = new Vector2(0, down);
    }

    void Rebuild()
    {
        DestroyPanels();
        var weapons = CardDefinitionManager.Instance.CardDefinitions<WeaponCardDefinition>() ?? [];
        foreach (var weapon in weapons.Where(weapon => weapon.weaponType == weaponType && IsListed(weapon)))
            AddPanel(weapon);
        // A type may have no listed weapons, and the margins need a first and a last panel.
        if (weaponPanels.Count > 0)
            MakeRoomAtBothEnds();
        CentreOn(WeaponManager.GetCraftingEditor().GetEquippedWeapon(weaponType));
        Slide(SlideDistance, 0, TweenEase.CubicOut);
    }

    void AddPanel(WeaponCardDefinition weapon)
    {
        var panel = xuiPanelArmoryGO.Copy().Get<Panel>()!;
        panel.Name = weapon.friendlyID;
        uiStackPanel.AddChild(panel.GetUI());
        // The stage leaves its panel here, so destroying the panel's elements doesn't take it
        // along; the panel destroys it in OnDestroyed.
        panel.stage.SetParent(stages, keepWorldPose: false);
        // The count is read before the panel is added, so the first stands at 0 and the third at
        // 40.
        panel.stage.LocalPosition = new Vector3(0, StagesApart * weaponPanels.Count, 0);
        panel.SetOwner(owner);
        panel.Populate(weapon);
        weaponPanels.Add(panel);
    }

    /// <summary>It lets the first and the last panel reach the middle too.</summary>
    void MakeRoomAtBothEnds()
    {
        uiStackPanel.Root!.ForceUpdate();
        // Margins are in reference units, so the rendered size is divided by the scale: 660 at a
        // scale of 1.5 gives 440.
        var margin = (int)(RoomBeside(weaponPanels[0]) / UIManager.DefinitionScalar);
        weaponPanels[0].GetUI().SetMargin(left: margin);
        weaponPanels[^1].GetUI().SetMargin(right: margin);
    }

    /// <summary>When it is in the middle.</summary>
    float RoomBeside(Panel panel) => (uiScrollViewerPanels.RenderSize.Width - panel.GetUI()!.RenderSize.Width) / 2;

    void DestroyPanels()
    {
        weaponPanels.Clear();
        uiStackPanel.DestroyChildElements();
    }

    void ScalePanels()
    {
        var middle = uiScrollViewerPanels.ScrollPosition.X + uiScrollViewerPanels.RenderSize.Width / 2;
        foreach (var panel in weaponPanels)
        {
            var element = panel.GetUI()!;
            var distance =
                (middle - element.RenderOffset.X - element.RenderSize.Width / 2) / UIManager.DefinitionScalar;
            panel.DistanceToCenter = distance;
            // A panel 500 units from the middle is drawn at 1 - 0.0004 * 500 = 0.8 of its size.
            element.Scale = new Vector2(1 - ShrinkingAUnit * MathF.Abs(distance));
        }
    }

    /// <summary>One model comes or goes at a time, until those in view are there.</summary>
    void UpdatePanelLoading()
    {
        weaponPanels.Sort(static (a, b) => MathF.Abs(a.DistanceToCenter).CompareTo(MathF.Abs(b.DistanceToCenter)));
        var wanting = weaponPanels.FindIndex(static panel => !panel.WeaponLoaded);
        // After the sort, wanting is the nearest panel without a model; -1 means that none lacks
        // one, and 3 or more that those in view are there.
        if (wanting is < 0 or >= ModelsInView || weaponPanels.Exists(static panel => panel.WeaponLoading))
            return;
        if (weaponPanels.Count(static panel => panel.WeaponLoaded) < MostModels)
            weaponPanels[wanting].LoadAndShowWeapon();
        else
            weaponPanels.FindLast(static panel => panel.WeaponLoaded)!.DestroyLoadedWeapon();
    }
}
