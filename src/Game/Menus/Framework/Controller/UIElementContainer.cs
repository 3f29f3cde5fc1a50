/*
 * Looks up the shared elements of the overlay scene once, in the constructor, and switches them on
 * and off afterwards. The names in the scene must match the strings here exactly; an element that
 * is not found stays null and is skipped when switching. Hide sets the resting state, and
 * ShowBackdrop and HideBackdrops choose what stands behind a screen.
 */
using BackgroundImage = MenuController.BackgroundImage;

/// <summary>The elements of the overlay scene that all screens share, found by their names.</summary>
public sealed class UIElementContainer
{
    /// <summary>
    /// FullScreenTransition in MenuController finds its covers under this name too.
    /// </summary>
    public const string SceneName = "MenuScene_Overlays";

    /// <summary>
    /// These references are set once, so a reloaded overlay scene needs a new container.
    /// </summary>
    public readonly UIElement? uiElement_waitDialog;
    public readonly UIElement? uiElement_topStrip;
    public readonly UIElement? uiElement_rightStrip;
    public readonly UIElement? uiElement_tutorialDialog;
    public readonly UIElement? uiElement_toolTipDialog;
    public readonly UIElement? uiElement_backdrop;
    public readonly UIElement? uiElement_backdropLoadout;
    public readonly UIImage? uiImage_backdropLocationBG;
    public readonly UIImage? uiImage_backdropSmokeBG;
    public readonly UIImage? uiImage_backdropSmokeFG;
    public readonly SceneObject? uiReflectionProbe;
    public readonly List<FaderImage> uiElement_faderImages;

    /// <summary>
    /// Parents of the faders and backdrops; Hide leaves them on, so a child switched on later can
    /// be seen.
    /// </summary>
    readonly UIElement? overlays;
    readonly UIElement? background;
    readonly UIElement? transition;

    public UIElementContainer(SceneObject? scene)
    {
        uiElement_waitDialog = Helper.FindInChildren<UIElement>(scene, "UIRoot:Wait");
        uiElement_topStrip = Helper.FindInChildren<UIElement>(scene, "UIRoot:TopStrip");
        uiElement_rightStrip = Helper.FindInChildren<UIElement>(scene, "UIRoot:RightStrip");
        uiElement_tutorialDialog = Helper.FindInChildren<UIElement>(scene, "UIRoot:Tutorial");
        uiElement_toolTipDialog = Helper.FindInChildren<UIElement>(scene, "UIRoot:ToolTip");
        // The overlays and background roots must be found before the lines below, which search
        // inside them.
        overlays = Helper.FindInChildren<UIElement>(scene, "UIRoot:Overlays");
        background = Helper.FindInChildren<UIElement>(scene, "UIRoot:Background");
        transition = Helper.FindInChildren<UIElement>(scene, "UIRoot:Transition");
        // The spread runs both searches at once, with the light faders placed before the dark ones
        // in the list.
        uiElement_faderImages = [.. Faders("Border:Fader_", isDark: false), .. Faders("Border:DarkFader_", true)];
        uiElement_backdrop = Below<UIElement>(background, "Grid: Backdrop");
        uiElement_backdropLoadout = Below<UIElement>(background, "Grid: BackdropLoadout");
        uiImage_backdropLocationBG = Below<UIImage>(uiElement_backdrop, "Image: Backdrop Location BG");
        uiImage_backdropSmokeBG = Below<UIImage>(uiElement_backdrop, "Image: Backdrop Smoke BG");
        uiImage_backdropSmokeFG = Below<UIImage>(uiElement_backdrop, "Image: Backdrop Smoke FG");
        uiReflectionProbe = Helper.FindInChildren(scene, "Reflection Probe");
    }

    /// <summary>Leaves on only the empty roots, in which faders, backdrops and covers can appear.</summary>
    public void Hide()
    {
        Switch(false, uiElement_waitDialog, uiElement_topStrip, uiElement_rightStrip);
        HideBackdrops();
        // Each fader is switched off by itself, because the overlays root above them stays on.
        foreach (var image in uiElement_faderImages)
            Switch(false, image.uiBorder);
        // Only elements that really are UIRoots are activated here; their objects are then
        // switched on by the last call.
        foreach (var root in new[] { overlays, background, transition })
            (root as UIRoot)?.Activate(false);
        Switch(true, overlays, background, transition);
    }

    public void ShowBackdrop(BackgroundImage type)
    {
        var loadout = type == BackgroundImage.Loadout;
        // Location shows only its own picture, Smoke shows both smoke layers, and other types show
        // just the smoke behind. Loadout has a separate grid, so these three images keep their
        // last state.
        if (!loadout)
        {
            Switch(type == BackgroundImage.Location, uiImage_backdropLocationBG);
            Switch(type != BackgroundImage.Location, uiImage_backdropSmokeBG);
            Switch(type == BackgroundImage.Smoke, uiImage_backdropSmokeFG);
        }
        // Exactly one of the two grids is switched on, so a change of backdrop needs no
        // HideBackdrops first.
        Switch(!loadout, uiElement_backdrop);
        Switch(loadout, uiElement_backdropLoadout);
    }

    public void HideBackdrops() => Switch(false, uiElement_backdrop, uiElement_backdropLoadout);

    static T? Below<T>(UIElement? parent, string name)
        where T : UIElement => Helper.FindInChildren<T>(parent?.SceneObject, name);

    /// <summary>
    /// Takes null elements and passes over them, so callers need not check what the constructor
    /// found.
    /// </summary>
    static void Switch(bool on, params ReadOnlySpan<UIElement?> elements)
    {
        foreach (var element in elements)
            element?.SceneObject.Active = on;
    }

    IEnumerable<FaderImage> Faders(string prefix, bool isDark)
    {
        // Counts up from 0 and stops at the first missing number: with 0, 1 and 3 in the scene,
        // only 0 and 1 are found. New faders must therefore continue the numbering without a gap.
        for (var i = 0; Below<UIBorder>(overlays, $"{prefix}{i}") is { } border; i++)
            yield return new FaderImage(border, isDark, border.Get<UIFader>());
    }

    /// <summary>A sheet that can darken everything behind a dialog.</summary>
    public sealed record FaderImage(UIBorder uiBorder, bool isDark, UIFader? fader);
}
