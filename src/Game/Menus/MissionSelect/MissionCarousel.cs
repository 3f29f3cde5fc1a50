/*
 * Shows a long row of missions with a handful of panels, which move between slots as the row
 * scrolls. Fill makes one slot per mission; after that Layout must run each frame to find the
 * middle mission from the scroll position, call onChosen when it changes, and put panels into the
 * slots around it. Mission m always uses panel m modulo the number of panels, and missionOfPanel
 * records which mission each one holds. For a change of list, KeepPicture has to copy the old
 * panels before Fill clears them, and SlideIn then moves both sets.
 */
using System.Collections;

/// <summary>Missions side by side, of which the middle one is chosen. They share a few panels.</summary>
/// <param name="onChosen">Gets each mission that comes to the middle.</param>
public sealed class MissionCarousel(UIElementCollection_MissionSelect elements, Action onChosen)
{
    public const float missionPanelWidth = 350;
    public const float missionPanelWidthFiller = 90;
    public const float AnimSeconds = 0.4f;

    const float missionPanelMinScale = 0.8f;
    const float missionPanelMinAlpha = 0; // at rest the neighbours would hide the globe and the marksman
    const int NoMission = -1;

    readonly List<UIElement> slots = [];
    /// <summary>
    /// Entry i is the mission that panel i shows, or NoMission while it is parked. Show compares it
    /// to avoid filling a panel again.
    /// </summary>
    readonly int[] missionOfPanel = [.. elements.missionPanels.Select(static _ => NoMission)];
    string regionID = "";
    int missionCount;

    public IReadOnlyList<MetaMissionData> Missions { get; private set; } = [];

    public int ChosenIndex { get; private set; }

    /// <summary>
    /// Null when the list is empty, because Clear leaves the index at 0 and 0 isn't below a count
    /// of 0.
    /// </summary>
    public MetaMissionData? Chosen => ChosenIndex < Missions.Count ? Missions[ChosenIndex] : null;

    /// <summary>
    /// Uses the same modulo as Layout. It gives a panel even when the list is empty, so check
    /// Chosen first.
    /// </summary>
    public XUIPanelMissionSelectMission ChosenCard => elements.missionPanels[ChosenIndex % missionOfPanel.Length];

    UIScrollViewer Viewer => elements.uiScrollViewerMissions;

    /// <summary>
    /// The distance between two missions in scroll units, which are scaled; at a scalar of 2 it is
    /// 700.
    /// </summary>
    static float Pitch => missionPanelWidth * UIManager.DefinitionScalar;

    /// <param name="count">How many there are, including those that aren't open yet.</param>
    public void Fill(string region, List<MetaMissionData> missions, int count, int chosen)
    {
        Clear();
        (regionID, Missions, missionCount, ChosenIndex) = (region, missions, count, chosen);
        if (missions.Count == 0)
            return;
        // The fillers aren't put in slots, so slots[i] stays the place of mission i.
        AddSlot("Filler", missionPanelWidthFiller);
        for (var i = 1; i <= missions.Count; i++)
            slots.Add(AddSlot($"Element {i}", missionPanelWidth));
        AddSlot("Filler", missionPanelWidthFiller);
        Viewer.Root?.ForceUpdate(); // or it couldn't scroll that far
        // ChosenIndex already equals this mission, so the Layout below doesn't call onChosen if
        // the scroll lands there.
        FocusOnMission(chosen, immediate: true);
        Layout();
    }

    public void Clear()
    {
        // Panels are children of the slots, so they go back to the store first, or they would be
        // destroyed along with them.
        for (var panel = 0; panel < missionOfPanel.Length; panel++)
            Park(panel);
        // Works on a copy, because destroying a slot also removes it from Children.
        foreach (var slot in elements.uiStackPanelMissions.Children.ToArray())
            MenuMode_Helpers.DestroyUIObject(slot.SceneObject, removeFromParentUI: true);
        slots.Clear();
        (Missions, ChosenIndex) = ([], 0);
    }

    public void CleanUp()
    {
        Clear();
        foreach (var panel in elements.missionPanels.Concat(elements.previousMissionPanels))
        {
            panel.CleanUp();
            panel.Hide();
        }
    }

    public void FocusOnMission(int index, bool immediate)
    {
        XUIAudioHelper.Play(XUIAudioHelper.SFX.Menu_Scroll);
        Viewer.SetTargetPosition(new Vector3(index * Pitch, 0, 0), immediate);
    }

    /// <summary>Glides on from the mission that it is heading for.</summary>
    public void Step(int step)
    {
        // Counts from the target and not the present position, so two quick steps from mission 2
        // end at 4 even if the first glide isn't over. A step past either end is ignored.
        var goal = (int)MathF.Round(Viewer.GetTargetPosition().X / Pitch) + step;
        if (goal >= 0 && goal < Missions.Count)
            FocusOnMission(goal, immediate: false);
    }

    /// <summary>Follows the scroll position.</summary>
    public void Layout()
    {
        if (Missions.Count == 0)
            return;
        // The clamp keeps a scroll beyond the ends from choosing a mission that doesn't exist.
        var position = float.Clamp(Viewer.ScrollPosition.X / Pitch, 0, Missions.Count - 1);
        if ((int)MathF.Round(position) != ChosenIndex)
        {
            // Set before the callback, so that Chosen already gives the new mission there.
            ChosenIndex = (int)MathF.Round(position);
            onChosen();
        }
        var panels = missionOfPanel.Length;
        // Centres the panels: with 3 of them and mission 5 chosen, missions 4 to 6 are shown.
        var first = ChosenIndex - (panels - 1) / 2;
        for (var mission = first; mission < first + panels; mission++)
        {
            // Adding panels keeps the index from going negative: with 3 panels, mission -1 gives
            // 2. Going from mission 5 to 6 refills just panel 1, which changes from mission 4 to
            // 7.
            var panel = (mission + panels) % panels;
            if (mission < 0 || mission >= Missions.Count)
                Park(panel);
            else
                Show(panel, mission, nearness: 1 - MathF.Abs(mission - position));
        }
    }

    /// <summary>Makes the spare panels copy the visible ones, to slide out once these are refilled.</summary>
    public void KeepPicture()
    {
        foreach (var (index, copy) in elements.previousMissionPanels.Index())
        {
            var panel = elements.missionPanels[index];
            copy.PopulateFrom(panel);
            copy.GetUI().Scale = panel.GetUI().Scale;
            // The copies have no slots to hold them apart, so each is offset by its distance from
            // the chosen mission, one panel width per step.
            copy.GetUI().Offset = new Vector2((missionOfPanel[index] - ChosenIndex) * missionPanelWidth, 0);
        }
    }

    /// <param name="direction">1 moves all panels down, -1 moves them up.</param>
    public IEnumerator SlideIn(int direction)
    {
        var way = Viewer.RenderSize.Height / UIManager.DefinitionScalar * direction;
        yield return Errands.Over(
            AnimSeconds,
            TweenEase.CubicInOut,
            share =>
            {
                // With a way of 600, the old panels are at 300 and the new ones at -300 halfway
                // through. At the end the new ones rest at 0, fully visible.
                Move(elements.previousMissionPanels, way * share, 1 - share);
                Move(elements.missionPanels, way * (share - 1), share);
            }
        );
        Array.ForEach(elements.previousMissionPanels, static panel => panel.Hide());
    }

    public IEnumerator FadeIn() =>
        Errands.Over(AnimSeconds, TweenEase.Linear, share => Move(elements.missionPanels, 0, share));

    static void Move(XUIPanelMissionSelectMission[] panels, float down, float alpha)
    {
        foreach (var panel in panels)
        {
            // Changes only Y, as the copies carry their place in the row in X.
            panel.GetUI().Offset = panel.GetUI().Offset with { Y = down };
            // A multiplier apart from the alpha that Show sets, so Layout can go on during a slide
            // without undoing the fade.
            panel.SetAlphaMultipler(alpha);
        }
    }

    UIGrid AddSlot(string name, float width)
    {
        var strip = elements.uiStackPanelMissions;
        var slot = new SceneObject(name) { Layer = strip.SceneObject.Layer }.Add<UIGrid>();
        (slot.Width, slot.ZIndex) = (width, 1);
        strip.AddChild(slot);
        return slot;
    }

    void Show(int index, int mission, float nearness)
    {
        var panel = elements.missionPanels[index];
        // Layout comes here every frame, so the panel is moved and filled only when its mission
        // changes.
        if (missionOfPanel[index] != mission)
        {
            missionOfPanel[index] = mission;
            slots[mission].AddChild(panel.GetUI());
            panel.Show();
            panel.Populate(mission, missionCount, regionID, Missions[mission]);
        }
        // For mission 4 at position 4.25 the nearness is 0.75, giving a scale of 0.95 and an alpha
        // of 0.75. One whole step away it is 0.8 and invisible.
        panel.GetUI().Scale = new Vector2(Blend.Linear(missionPanelMinScale, 1, nearness));
        panel.SetAlphaValue(Blend.Linear(missionPanelMinAlpha, 1, nearness));
    }

    void Park(int index)
    {
        var panel = elements.missionPanels[index];
        panel.Hide();
        // A panel that holds no mission is already out of the slots, so it is just hidden again.
        if (missionOfPanel[index] != NoMission)
            elements.uiElementMissionPanelStore.AddChild(panel.GetUI());
        missionOfPanel[index] = NoMission;
    }
}
