/*
 * Fills and moves what is drawn behind the panels. ShowShelf sets up the chests from the player's
 * cards, BringToFront turns their ring by a tween that calls PositionChestAtFront, and PlaceChests
 * hands the resulting position to each chest. ShowLocation runs a coroutine that swaps the texture
 * of the location's material, and ReleaseScene undoes that swap before it unloads the picture. The
 * slots last seen filled and the ring's position are static, so they outlast a menu object until
 * ForgetShelf clears them.
 */
using System.Collections;
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;

// What stands behind the panels: the shelf of chests, the globe, a picture of the place, and the two people.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    const float SecondsPerChest = 0.5f;

    /// <summary>
    /// The slots that held a chest when last recorded. ShowShelf compares with it after a match to
    /// find the new ones.
    /// </summary>
    static readonly HashSet<long> preMatchPopulatedChestSlots = [];
    static float chestIndexAtFront; // between two chests while the ring turns

    /// <summary>
    /// The loaded picture now in use. It is held until ReleaseLocationPicture unloads it.
    /// </summary>
    AssetRef? locationBkgndImageAsset;
    /// <summary>
    /// The texture the material had before the first swap, kept so that ReleaseScene can put it
    /// back.
    /// </summary>
    Texture? locationBkgndInitialTexture;
    bool? shelfIsFull; // as the words above it say; null before they say anything

    static ScenarioInstance? Scenario => Sessions.ActiveSession?.ScenarioInstance;

    static void ForgetShelf()
    {
        preMatchPopulatedChestSlots.Clear();
        chestIndexAtFront = 0;
    }

    /// <summary>
    /// A viewer whose figure has no animator is skipped, and nothing here tries again later.
    /// </summary>
    static void SetPose(SpawnViewer viewer, int successState, bool isPlayer)
    {
        if (viewer.Brain()?.ownerAnim is not { } animator)
            return;
        animator.SetInt(AnimationConstants.animVAR_SuccessState, successState);
        animator.SetTrigger(AnimationConstants.animTR_SetState);
        animator.SetFloat(AnimationConstants.animVAR_UIWalkInStagger, isPlayer ? 1 : 0);
    }

    /// <summary>The player's chests by their places on the shelf.</summary>
    Dictionary<long, MetaCard> ChestCards()
    {
        var cards = new Dictionary<long, MetaCard>();
        foreach (var card in ProfileManager.Instance.GetCards("misc"))
        {
            // A card's value is its place on the shelf. Values outside the array are dropped, and
            // if two cards name the same place, the one read last wins.
            if (PVPManager.GetIsChestCard(card) && card.Value >= 0 && card.Value < elements.chestUIs.Length)
                cards[card.Value] = card;
        }
        return cards;
    }

    void RecordPopulatedChestSlots()
    {
        // Cleared first, so a slot emptied since the last record can count as new when it is
        // filled again.
        preMatchPopulatedChestSlots.Clear();
        preMatchPopulatedChestSlots.UnionWith(ChestCards().Keys);
    }

    /// <summary>Chests from the last match come in with a flourish, once.</summary>
    void ShowShelf(bool shown)
    {
        elements.uiElementChests.SetShown(shown);
        elements.uiElementChests.SceneObject.Active = elements.transformChestModels.SceneObject.Active = shown;
        if (!shown)
            return;
        var cards = ChestCards();
        foreach (var (index, chest) in elements.chestUIs.Index())
        {
            var others = elements.chestUIs.Where(other => other != chest).ToList();
            chest.Setup(index, elements.transformChestModelSlots.ElementAtOrDefault(index), others, BringToFront);
            // If slots 0 and 2 were recorded and the player comes from a result with chests in 0,
            // 1 and 2, slot 1 is new and 0 and 2 are not. An empty slot 3 also gets true, but with
            // no card.
            var isNew = prevInterfaceMode == Results && !preMatchPopulatedChestSlots.Contains(index);
            chest.Show(cards.GetValueOrDefault(index), isNew);
        }
        // Must follow the loop, which still needs the old record. Afterwards the same chests no
        // longer count as new.
        RecordPopulatedChestSlots();
        PositionChestAtFront(chestIndexAtFront);
        // Makes the next TellWhenShelfIsFull write its text again even if the answer is the same.
        shelfIsFull = null;
    }

    /// <summary>A victory then brings no chest.</summary>
    void TellWhenShelfIsFull()
    {
        // While shelfIsFull is null it equals neither true nor false, so the first call gets past
        // the comparison and writes the text.
        var isFull = !Array.Exists(elements.chestUIs, static chest => chest.IsEmpty());
        if (isFull == shelfIsFull)
            return;
        shelfIsFull = isFull;
        elements.uiTextBlockChestsPrompt.Text = TextManager.Msg(
            isFull ? "TX_PVP_League_Chests_Full" : "TX_PVP_League_Chests_Prompt"
        );
    }

    /// <summary>
    /// PositionChestAtFront doesn't call this, so the chests learn of a turn of the ring only when
    /// this runs again. It needs a model slot for each chest, as the slots are indexed unchecked.
    /// </summary>
    void PlaceChests()
    {
        var (eye, lens) = (MenuController.MainUICamera(), elements.uiViewportChestModels.ViewCamera);
        for (var i = 0; i < elements.chestUIs.Length; i++)
            elements.chestUIs[i].PositionAt3D(eye, lens, elements.transformChestModelSlots[i], chestIndexAtFront);
    }

    void PositionChestAtFront(float chestIndex)
    {
        const float narrow = 4 / 3f,
            wide = 18.5f / 9;
        chestIndexAtFront = chestIndex;
        // Runs from 0 at 4:3 to 1 at 18.5:9 and is clamped beyond them. A 16:9 screen gives (1.778
        // - 1.333) / (2.056 - 1.333), about 0.62, which sets the ring's distance between 4.2 and
        // 3.19.
        var widening = float.Clamp(((float)Screen.Width / Screen.Height - narrow) / (wide - narrow), 0, 1);
        // A quarter turn for each chest: index 1 gives -93.26, and the slots below then get 110 +
        // 93.26 = 203.26 to make up for it.
        var turn = -90 * chestIndex - 3.26f;
        elements.transformChestModels.LocalPosition = new Vector3(0.65f, -0.3f, Blend.Linear(4.2f, 3.19f, widening));
        elements.transformChestModels.LocalEulerAngles = new Vector3(64.22f, 4.71f, turn);
        foreach (var place in elements.transformChestModelSlots)
            place.LocalEulerAngles = new Vector3(110 - turn, -90, 90); // upright, however the ring is turned
    }

    void BringToFront(int slotIndex)
    {
        var owner = elements.uiViewportChestModels.SceneObject;
        // A turn still under way would otherwise go on setting the position against the new one.
        Tween.CancelAll(owner);
        // Starts from wherever the ring is, so 1.5 to 3 takes 0.75 seconds. It doesn't wrap round:
        // 3 to 0 goes back past 2 and 1 in 1.5 seconds.
        var seconds = MathF.Abs(slotIndex - chestIndexAtFront) * SecondsPerChest;
        Tween.Value(owner, chestIndexAtFront, slotIndex, seconds, PositionChestAtFront);
    }

    /// <summary>The picture of the location hides the globe once it has faded in.</summary>
    void TurnGlobe()
    {
        // Without a material the comparison is false, so the globe stays visible. Its angle goes
        // on changing while it is hidden.
        var isCovered =
            elements.locationBkgnd.Active && elements.locationBkgndMeshRenderer.Material?.GetColour("_Color").A >= 1;
        elements.transformEarth.SceneObject.Active = !isCovered;
        elements.transformEarth.LocalEulerAngles -= Vector3.UnitY * Time.Delta;
    }

    /// <summary>After a duel, the picture shows where it was fought; the next duel may be elsewhere.</summary>
    void ShowLocation()
    {
        if (interfaceMode == Results)
        {
            ShowBackgroundImage();
            errands.Start(LoadLocationBackgroundImage(MatchOfSession));
        }
        else
        {
            HideBackgroundImage();
        }
        // Done in both cases, since the selected match may lie in another region than the one just
        // fought.
        if (Duels.SelectedMatch1v1() is { } match)
            errands.Start(LoadRegionOf(match));
    }

    IEnumerator LoadLocationBackgroundImage(PVPMatchDefinition? match)
    {
        // Without a path or a material, the texture in place stays.
        if (match is not { iconPath.Length: > 0 } || elements.locationBkgndMeshRenderer.Material is not { } material)
            yield break;
        var loading = AssetManager.LoadAsset(match.iconPath, asyncLoad: true);
        while (loading.keepWaiting)
            yield return null;
        // A load that brought no material is given back here, because locationBkgndImageAsset
        // doesn't hold it yet and nothing else would release it.
        if (loading.GetAsset<Material>() is not { } picture)
        {
            AssetManager.UnloadAsset(loading);
            yield break;
        }
        // Only the first swap may store this. On a second load the material already carries a
        // loaded picture, which must not pass for the initial one.
        locationBkgndInitialTexture ??= material.MainTexture;
        // The handle before must be unloaded before the field is overwritten, or it would be lost.
        ReleaseLocationPicture();
        locationBkgndImageAsset = loading;
        material.MainTexture = picture.MainTexture;
    }

    void ReleaseLocationPicture()
    {
        if (locationBkgndImageAsset != null)
            AssetManager.UnloadAsset(locationBkgndImageAsset);
        // Cleared so that a second call doesn't unload the same asset again.
        locationBkgndImageAsset = null;
    }

    void ShowBackgroundImage() => PlayBackground("Intro");

    /// <summary>
    /// Leaves the object active and lets the timeline play it out, while HideBackgroundImage
    /// switches it off at once.
    /// </summary>
    void CollapseBackgroundImage() => PlayBackground("End");

    void HideBackgroundImage() => elements.locationBkgnd.Active = false;

    void PlayBackground(string range)
    {
        elements.locationBkgnd.Active = true;
        elements.locationBkgndTimelineController.Time = 0;
        elements.locationBkgndTimelineController.PlayRange(range, forceUpdate: true);
    }

    void SpawnPlayer() => Controller.SpawnUIPlayer(elements.spawnViewerPlayer, ["playerUI"]);

    void SpawnOpponent(MetaPvPProfile opponent)
    {
        // Released before the search for a spawn, so if the scenario or the spawn is missing the
        // viewer stays empty instead of showing an earlier opponent.
        elements.spawnViewerOpponent.ReleaseItem();
        if (Scenario?.FindPlayerSpawn(opponent.ReplicaKey()) is not { } spawn)
            return;
        spawn.Enable(true);
        elements.spawnViewerOpponent.SpawnItem(
            spawn,
            Vector3.Zero,
            "enemy_ui_viewer",
            spawn.aiOverride,
            maxSpawns: 1,
            enemyIDs: null
        );
    }

    void SetWinLoseAnims()
    {
        var outcome = OutcomeOfMatch;
        // 1 is the winner's pose and -1 the other one. A draw gives both players -1.
        SetPose(elements.spawnViewerPlayer, outcome == Outcome.Won ? 1 : -1, isPlayer: true);
        SetPose(elements.spawnViewerOpponent, outcome == Outcome.Lost ? 1 : -1, isPlayer: false);
    }

    void ReleaseScene(MenuController controller)
    {
        controller.ReleaseEarthSphere();
        // The texture goes back before the picture is unloaded, or the material would still point
        // into a released asset. Null means there is nothing to put back.
        if (locationBkgndInitialTexture != null)
            elements.locationBkgndMeshRenderer.Material?.MainTexture = locationBkgndInitialTexture;
        locationBkgndInitialTexture = null;
        ReleaseLocationPicture();
        controller.ReleaseUICharacter(elements.spawnViewerPlayer);
        controller.ReleaseUICharacter(elements.spawnViewerOpponent);
        Array.ForEach(elements.chestUIs, static chest => chest.CleanUp());
    }
}
