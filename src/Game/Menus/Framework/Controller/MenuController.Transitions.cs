/*
 * Lays one of two covers over the picture: the generic one between screens, or a white flash
 * driven by a timeline. Both are FullScreenTransition objects, which look up their grid and
 * timeline in the overlay scene on first use and again once the timeline is gone. Enabling the
 * generic cover also turns on the transition camera, and disabling it hides both covers and turns
 * the camera off. The flash hides itself when its timeline ends and then reports to its caller.
 */
using Ulvar;

// The two covers over the whole picture: the one between screens, and the white flash.
public sealed partial class MenuController
{
    const int WhiteOutDepth = 200;

    readonly FullScreenTransition fullScreenTrans_Default = new("Grid: Transition");
    readonly FullScreenTransition fullScreenTrans_WhiteOut = new("Grid: WhiteFlashTransition");

    public TimelineController? GetGenericTransitionTimeline() => fullScreenTrans_Default.Timeline;

    public void EnableTransitionCamera() => transitionCamera.Camera?.SceneObject.Active = true;

    /// <param name="fadeRightStrip">If false, the right strip stays above the cover.</param>
    public void EnableGenericTransition(bool fadeRightStrip, int zIndex)
    {
        EnableTransitionCamera();
        fullScreenTrans_Default.Enable(fadeRightStrip, zIndex);
    }

    public void DisableGenericTransition()
    {
        fullScreenTrans_Default.Disable();
        fullScreenTrans_WhiteOut.Disable();
        transitionCamera.Camera?.SceneObject.Active = false;
    }

    /// <summary>
    /// Judged by the camera and not by the cover, so EnableTransitionCamera alone already makes
    /// this true.
    /// </summary>
    public bool GenericTransitionActive() => transitionCamera.Camera is { SceneObject.Active: true };

    public void StartWhiteOutTransition(bool fadeToWhite, Action? onFinish)
    {
        // With no timeline to play, onFinish is called at once, so that whatever waits for the
        // flash still goes on.
        if (fullScreenTrans_WhiteOut.Timeline is not { } timeline)
        {
            onFinish?.Invoke();
            return;
        }
        // Set before the timeline starts, so that this run's end event reaches this callback and
        // not that of an earlier run.
        timeline.EventCallback = data =>
        {
            // One callback serves both directions, so it listens for the end of either range.
            if (MenuMode.EventOf(data) is MenuMode.InEndEvent or MenuMode.OutEndEvent)
            {
                // Hidden before onFinish runs; the other way round, a flash started from within
                // onFinish would be hidden at once.
                fullScreenTrans_WhiteOut.Disable();
                onFinish?.Invoke();
            }
            return TimelineEventCallbackData.ReturnType.Continue;
        };
        // Rewound and started before the grid is made visible, so that the cover does not appear
        // in the state where the last run ended.
        timeline.Time = 0;
        timeline.PlayRange(fadeToWhite ? "TransitionOut" : "TransitionIn", forceUpdate: true);
        fullScreenTrans_WhiteOut.Enable(fadeRightStrip: true, WhiteOutDepth);
    }

    /// <summary>A cover in the overlay scene, found when it is first needed.</summary>
    sealed class FullScreenTransition(string elementName)
    {
        /// <summary>
        /// Lifts the right strip above the cover: a cover at depth 100 puts the strip at 105.
        /// </summary>
        const int PromotedContentOffset = 5;
        const int RestingDepth = -100;

        UIGrid? grid;
        TimelineController? timeline;

        public TimelineController? Timeline
        {
            get
            {
                Bind();
                return timeline;
            }
        }

        public void Enable(bool fadeRightStrip, int zIndex)
        {
            // Without a grid there is no cover, so the strips keep their depth.
            if (!Place(UIElement.VisibilityType.Visible, zIndex))
                return;
            // A reverted strip is left to be covered along with the rest; a promoted one stays
            // visible above the cover.
            if (fadeRightStrip)
                MenuOverlay_RightStrip.RevertDepth(forTransition: true);
            else
                MenuOverlay_RightStrip.PromoteDepth(zIndex + PromotedContentOffset, forTransition: true);
        }

        public void Disable()
        {
            if (!Place(UIElement.VisibilityType.Hidden, RestingDepth))
                return;
            MenuOverlay_TopStrip.RevertDepth(forTransition: true);
            MenuOverlay_RightStrip.RevertDepth(forTransition: true);
        }

        /// <summary>
        /// Returns whether there is a grid to place; callers move the strips only then.
        /// </summary>
        bool Place(UIElement.VisibilityType visibility, int zIndex)
        {
            Bind();
            grid?.Visibility = visibility;
            grid?.ZIndex = zIndex;
            return grid != null;
        }

        void Bind()
        {
            // The timeline alone decides whether the lookup still holds. After the overlay scene
            // is unloaded it is no longer alive, and the next call searches again; a grid without
            // a timeline is searched for on each call.
            if (timeline.Alive())
                return;
            grid = Helper.FindInChildren<UIGrid>(GetSceneRootNode(UIElementContainer.SceneName), elementName);
            timeline = Helper.FindInChildren<TimelineController>(grid?.SceneObject, "Timeline Controller");
        }
    }
}
