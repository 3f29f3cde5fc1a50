// Where the player looks, and how much of the HUD he sees.
public sealed partial class MessagerAction_Level
{
    // Marker; seconds to turn there, and back; whether to turn back; then the zoom, and the same three values for it.
    static void SetCameraTarget(string parameters)
    {
        var pieces = ScriptText.Pieces(parameters);
        // There is no return here: the pattern below refuses "NONE", and so ends the method once
        // the focus is cleared.
        if (pieces is ["NONE", ..])
            CameraManager.Instance.SetCameraFocusTarget(null);
        // Without a name, a known marker or an object on it, the present focus stays as it is.
        if (
            pieces is not [not "NONE" and var name, ..]
            || MarkUpManager.Instance?.FindMarkupByName(name)?.markupObject is not { } target
        )
            return;
        CameraManager.Instance.SetCameraFocusTarget(target);
        var blend = CameraManager.Instance.GetCameraFocusTargetBlendInfo();
        // Missing pieces count as 0 or false, so "Door,1,2,true" turns there in 1 second, is set
        // to turn back in 2, and gets a zoom of 0.
        blend.aimBlendInTime = ScriptText.Number(pieces, 1, usual: 0);
        blend.aimBlendOutTime = ScriptText.Number(pieces, 2, usual: 0);
        blend.aimReturn = ScriptText.Truth(pieces, 3, usual: false);
        blend.opticalZoom = ScriptText.Number(pieces, 4, usual: 0);
        blend.opticalZoomBlendInTime = ScriptText.Number(pieces, 5, usual: 0);
        blend.opticalZoomBlendOutTime = ScriptText.Number(pieces, 6, usual: 0);
        blend.opticalZoomReturn = ScriptText.Truth(pieces, 7, usual: false);
        CameraManager.Instance.SetCameraFocusTargetBlendInfo(blend);
    }

    // Marker; seconds to stay on it; seconds to turn there.
    static void FocusOn(string parameters)
    {
        var pieces = ScriptText.Pieces(parameters);
        if (pieces is not [var name, ..] || MarkUpManager.Instance?.FindMarkupByName(name) is not { } marker)
            return;
        // A marker whose own object is gone can still be looked at, through the scene object that
        // carries it.
        CameraManager.Instance.SetCameraFocusTarget(
            marker.markupObject.Alive() ? marker.markupObject : marker.SceneObject
        );
        var blend = CameraManager.Instance.GetCameraFocusTargetBlendInfo();
        // The floor keeps the timer above zero: "Door,0" gives 0.01 seconds, "Door" alone gives 1.
        blend.forceAimTimer = MathF.Max(ScriptText.Number(pieces, 1, usual: 1), 0.01f);
        // One number serves both ways: "Door,3,0.5" stays 3 seconds and takes 0.5 to turn there
        // and 0.5 to turn back.
        blend.aimBlendInTime = blend.aimBlendOutTime = ScriptText.Number(pieces, 2, usual: 2);
        CameraManager.Instance.SetCameraFocusTargetBlendInfo(blend);
    }

    static string ShowHud(string parameters)
    {
        // Both are checked before anything is switched, so a word that is neither true nor false
        // leaves the HUD untouched.
        if (MenuMode_InGame.Current is not { } screen || ScriptText.Truth(parameters) is not { } shown)
            return Failed;
        GameHUDManager.Instance?.HUDZoomSlider()?.SetDefaultOverlayVisibility(shown, true);
        GameHUDManager.Instance?.SetInitialHUDState(shown);
        screen.SetHUDVisibility(shown);
        // This follows the line above and ignores the parameter, so radio messages stay visible
        // even while the rest is hidden.
        screen.SetChatterVisibility(true);
        PauseManager.Instance.hudIsHidden = !shown;
        return $"HudShow:{shown}";
    }
}
