/*
 * Shows or hides the stage with the figure, and loads the figure with a weapon in a coroutine each
 * time the stage is shown, unless a load is still running. IsSpawning is set for the length of
 * that load; it prevents a second one and keeps the markers detached. ShowMarkers therefore runs
 * twice: at once, and again when the figure is there. While the stage is active, OnFrame passes
 * the player's gestures to the camera.
 */
using System.Collections;

// The player's figure: bringing it in with his weapon, dressing it, and the markers that open its slots of gear.
public partial class XUILoadoutMode_Global
{
    const int FramesToSettle = 6;

    public SceneObject figureStage = null!; // holds the next two
    public FigureCamera figureCamera = null!;
    public SpawnViewer spawnViewer = null!;
    public Camera roomCamera = null!; // rests while the figure's camera fills the picture
    public GearMarker[] gearMarkers = [];

    readonly ModelGestures gestures = new();

    public bool IsSpawning { get; private set; }

    public UIElement? GetMarkerButton(string gearSlot) =>
        Array.Find(gearMarkers, marker => marker.gearSlot == gearSlot && marker.Running)?.buttonRectAction.GetUI();

    /// <summary>Dresses the figure in the gear as it is being edited.</summary>
    /// <param name="preview">Worn in place of what is in its slot.</param>
    public UlvarYieldInstruction Dress(MetaCard? preview = null)
    {
        // A null preview is dropped by OfType, which leaves just the gear being edited.
        var gear = ActiveGear.Cards.Prepend(preview).OfType<MetaCard>().ToList();
        return spawnViewer.RefreshSkin(new Dictionary<string, string>(PerkManager.Instance.GetSkinPartsMap(gear)));
    }

    protected override void OnFrame()
    {
        if (!figureStage.Active)
            return;
        // Gestures are updated even when they aren't listened to, and Move still runs, so a flight
        // goes on while a card is carried.
        gestures.Update(
            listens: !gearUI.cardDragAndDrop.GetIsActive() && MenuOverlay_Tutorial.TrackingElement() == null
        );
        figureCamera.Move(gestures);
        foreach (var marker in gearMarkers)
            marker.ShowLabel(!gearUI.GetIsVisible() && !figureCamera.IsFlying);
    }

    void ShowFigure(bool show)
    {
        (figureStage.Active, roomCamera.Enabled) = (show, !show);
        figureCamera.Reset();
        // MenuController runs the coroutine. If the stage is hidden and shown again during a load,
        // that load goes on and serves the new showing.
        if (show && !IsSpawning)
            MenuController.Instance!.StartCoroutine(SpawnPlayerEditor_Async());
        ShowMarkers();
    }

    IEnumerator SpawnPlayerEditor_Async()
    {
        var (weapons, editor) = (WeaponManager.Instance, WeaponManager.GetCraftingEditor());
        // Falls back to the weapon equipped for rifle missions, then to an empty name.
        var weapon = editor.GetEquippedWeapon() ?? editor.GetEquippedWeapon(MissionManager.rifleMissionType) ?? "";
        IsSpawning = true;
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        try
        {
            // Hidden until the weapon is loaded and the gear is on, so the player doesn't see a
            // half-dressed figure.
            spawnViewer.objectRoot!.Active = false;
            editor.DestroyWeaponObjects();
            yield return MenuController.Instance!.StartCoroutine(weapons.LoadAndCreateCrewWeaponsAsync([weapon], null));
            // The override is in place just for the spawning call; no yield comes between, so no
            // other coroutine runs meanwhile.
            weapons.SetEquippedWeaponOverride(weapon);
            MenuController.Instance.SpawnUIPlayerEditor(spawnViewer);
            weapons.SetEquippedWeaponOverride("");
            yield return Dress();
            spawnViewer.objectRoot.Active = true;
            yield return MenuController.EndsOfFrames(FramesToSettle);
        }
        finally
        {
            // Must be false before ShowMarkers below, which finds no places while spawning. In the
            // finally block it is also reset when a step throws, so a later showing can load
            // again.
            IsSpawning = false;
            UIHelper.DismissServerWaitDialog();
        }
        ShowMarkers();
    }

    void ShowMarkers()
    {
        // With the stage hidden or the figure still loading the list is empty, so every marker is
        // attached to null.
        var places = figureStage.Active && !IsSpawning ? spawnViewer.objectRoot!.GetAllBelow<SkeletonMarker>() : [];
        foreach (var marker in gearMarkers)
        {
            var place = IsOffered(marker.gearSlot) ? places.Find(place => place.Name == marker.gearSlot) : null;
            marker.Attach(place?.Transform, figureCamera.cameraCharacter);
            if (place != null)
                marker.Populate(ActiveGear.CardIn(marker.gearSlot), MissionType);
        }
    }

    /// <summary>
    /// Under "hideAllButHelmet" only the helmet is offered until equipTutorialDone is set;
    /// "hidePerksAndGear" withholds the helmet too.
    /// </summary>
    bool IsOffered(string gearSlot) =>
        !Tutorial.HasKey("hidePerksAndGear")
        && (gearSlot == "helmet" || equipTutorialDone || !Tutorial.HasKey("hideAllButHelmet"));
}
