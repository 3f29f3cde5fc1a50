/*
 * Puts the player and the opponents on the screen and swaps the picture of the match's place into
 * the background. ShowPlayers runs whenever the screen is laid out: it builds the participants
 * from the profile and the server's scores, takes ranks and scores from the played mission when
 * results are shown, and then fills the blocks. The figure and the picture stay until
 * ReleasePlayer and ReleaseLocation give them back; isPlayerThere keeps the figure from being
 * spawned twice, and location marks that the background has been changed.
 */
using System.Collections;

// The player's figure and block, the opponents' blocks, and the view of the place behind them.
public sealed partial class MenuMode_ArenaMission
{
    readonly XUICharacterArena characterUIPlayer = new();
    XUICharacterArena[] characterUIOpponents = [];
    ArenaCharInfo aciPlayer = null!;
    List<ArenaCharInfo> aciOpponents = [];
    AssetRef? location;
    Texture? initialTexture;
    bool isPlayerThere;

    void BindPlayers()
    {
        characterUIPlayer.Bind(elements.uiElementCharacterPlayer);
        characterUIOpponents = Array.ConvertAll(elements.uiElementCharacterOpponents, Bound);

        static XUICharacterArena Bound(UIElement block)
        {
            var character = new XUICharacterArena();
            character.Bind(block);
            return character;
        }
    }

    void AddFakeOpponents(ArenaMatchDefinition match)
    {
        // Without an answer from the server, the player has no opponents.
        if (ProfileManager.Instance.ArenaScores is not { } scores)
            return;
        var type = GetMissionWeaponType();
        // The first card of the mission's weapon type that isn't hidden in the menu supplies the
        // ID for FillUp. Without such a card the ID is empty.
        var weapon = CardDefinitionManager
            .Instance.CardDefinitions<WeaponCardDefinition>()
            ?.FirstOrDefault(card => card.weaponType == type && !card.hideInMenu);
        ArenaOpponents.FillUp(
            scores,
            match,
            Arenas.GetFakeOpponents(),
            weapon?.friendlyID ?? "",
            MetaConstsManager.metaConsts.arenaModeOpponentScoreMinIncrement
        );
    }

    void ShowPlayers()
    {
        var isIntro = interfaceMode == InterfaceMode.Intro;
        // TakePart replaces the participants' records, so it has to run before ReadScorecard
        // writes results into them.
        TakePart();
        if (interfaceMode == InterfaceMode.Results)
            ReadScorecard();
        SpawnPlayer();
        elements.timelineVS.PlayRange(interfaceMode == InterfaceMode.Matched ? "Show" : "Default");
        for (var i = 0; i < characterUIOpponents.Length; i++)
        {
            var block = characterUIOpponents[i];
            // The screen has a fixed number of blocks, so those without an opponent are hidden:
            // with five blocks and three opponents, the blocks 3 and 4.
            if (isIntro || i >= aciOpponents.Count)
            {
                block.Hide();
                continue;
            }
            block.Populate(aciOpponents[i].metaArenaScore!);
            block.Show();
        }
        elements.timelineOpponents.PlayRange(isIntro ? "Default" : "SlideIn");
    }

    void TakePart()
    {
        var profile = ProfileManager.Instance;
        aciPlayer = new(MissionInstance.ValidateScorecardName(profile.GetName()), profile.GetUID(), 0, null);
        // One scorecard entry is left for the player, so a scorecard of 8 entries would take at
        // most 7 opponents.
        aciOpponents =
        [
            .. (profile.ArenaScores ?? [])
                .Take(MissionInstance.maxScorecardEntries - 1)
                .Select(
                    static (result, i) =>
                        new ArenaCharInfo(
                            MissionInstance.ValidateScorecardName(result.Name),
                            $"{i}",
                            result.Score,
                            result
                        )
                ),
        ];
    }

    void ReadScorecard()
    {
        if (GetMissionInstance() is not { } mission)
            return;
        aciPlayer.TakeFrom(mission);
        aciOpponents.ForEach(opponent => opponent.TakeFrom(mission));
        // Rank 0 is the best, so the blocks filled after this run from the best opponent down.
        // ShowResults relies on the same order to pair blocks with scores.
        aciOpponents.Sort(static (one, other) => one.rank.CompareTo(other.rank));
    }

    /// <summary>The player's figure stays during the search for opponents.</summary>
    void SpawnPlayer()
    {
        characterUIPlayer.PopulateForPlayer(GetMissionWeaponType());
        characterUIPlayer.Show();
        // The change from Intro to Matched comes through here again and must not spawn a second
        // figure.
        if (!isPlayerThere)
            Controller.SpawnUIPlayer(elements.spawnViewerPlayer, ["playerUI"]);
        isPlayerThere = true;
        if (interfaceMode != InterfaceMode.Results || elements.spawnViewerPlayer.Brain()?.ownerAnim is not { } animator)
            return;
        // Rank 0 is a win and gives 1; any other rank gives -1. Both values are set before the
        // trigger, so that they are in place when the animator reacts to it.
        animator.SetInt(AnimationConstants.animVAR_SuccessState, aciPlayer.rank == 0 ? 1 : -1);
        animator.SetFloat(AnimationConstants.animVAR_UIWalkInStagger, 0);
        animator.SetTrigger(AnimationConstants.animTR_SetState);
    }

    void ReleasePlayer()
    {
        elements.spawnViewerPlayer.ReleaseItem();
        isPlayerThere = false;
    }

    void ShowLocation()
    {
        if (GetMatch() is not { iconPath.Length: > 0 } match || elements.locationBkgndMeshRenderer.Material == null)
            return;
        errands.Start(Steps());

        IEnumerator Steps()
        {
            var loading = AssetManager.LoadAsset(match.iconPath, asyncLoad: true);
            yield return loading;
            if (loading.GetAsset<Material>() is not { } picture)
            {
                // location is still null here, so ReleaseLocation would pass this asset by; it has
                // to be unloaded now.
                AssetManager.UnloadAsset(loading);
                yield break;
            }
            // The old texture is read before it is overwritten, because ReleaseLocation puts it
            // back.
            var surface = elements.locationBkgndMeshRenderer.Material!;
            (location, initialTexture) = (loading, surface.MainTexture);
            surface.MainTexture = picture.MainTexture;
            elements.uiImageInfoMap.ImageMaterial = picture;
            elements.uiImageInfoMap.SetShown(true);
        }
    }

    void ReleaseLocation()
    {
        // Null means that no picture has been put in place, so there is nothing to restore.
        if (location == null)
            return;
        elements.locationBkgndMeshRenderer.Material?.MainTexture = initialTexture;
        elements.uiImageInfoMap.SetShown(false);
        elements.uiImageInfoMap.ImageMaterial = null;
        // The material and the image let go of the picture before its asset is unloaded.
        AssetManager.UnloadAsset(location);
        location = null;
    }
}
