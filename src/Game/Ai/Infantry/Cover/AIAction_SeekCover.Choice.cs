using static AnimationConstants;

// Chooses the cover point, and sets off for it.
public partial class AIAction_SeekCover
{
    const float UsualArrival = 1.2f; // metres
    const float WideArrival = 2;
    const float AngleUnknown = -9999;

    readonly List<MarkUp> coverMarkups = []; // the points that he may take; empty for any
    readonly List<MarkUp> candidates = [];
    SMk_Cover? chosenCover;
    Vector3 coverTargetPosition;
    float atCoverDistance = UsualArrival;

    /// <summary>Keeps the present cover if it still exists, or else chooses another. False if there is none.</summary>
    public bool AssessCover()
    {
        Anim?.SetFloat(animVAR_SetOffAngle, AngleUnknown);
        if (chosenCover?.Place is { SceneObject.ActiveInHierarchy: true })
        {
            SendToCover(ifMoved: false);
            return true;
        }
        if (chosenCover != null)
            coverMarkups.Clear();
        chosenCover = null;
        FindCandidates();
        if (candidates.Count == 0)
        {
            noCover = true;
            return false;
        }
        var point = bestCover ? candidates[0] : candidates.GetRandom();
        if (ScenarioManager.Instance?.GetCoverMarkupFromGameObject(point.SceneObject) is { } cover)
            Take(cover, point);
        return true;
    }

    /// <summary>Gives up the present cover and chooses again. Returns the new one's name, or an empty text.</summary>
    public string ReassessCover()
    {
        LeaveCover();
        AssessCover();
        return chosenCover?.markupID ?? "";
    }

    /// <summary>Frees the cover for others.</summary>
    public void LeaveCover()
    {
        (atCover, chosenCover) = (false, null);
        actionInCover?.InvalidateCover();
        Brain.CleanUpMarkUps();
    }

    /// <summary>From now on, he takes any cover whose name contains this text.</summary>
    public string ForceNewCover(string newWildCard)
    {
        (coverWildcard, bestCover) = (newWildCard, false);
        coverMarkups.Clear();
        return ReassessCover();
    }

    public string ForceNewRandomCover() => ForceNewCover("");

    void FindCandidates()
    {
        candidates.Clear();
        var spawn = Brain.MarkUpSpawner();
        if (coverMarkups.Count == 0 && spawn != null)
            UpdateCoverPointListByName(spawn.coverID);
        if (coverMarkups.Count == 0 && spawn?.coverID.Contains("NONE") == true)
            return;
        if (ReachableCover(spawn) is not { } reachable)
            return;
        foreach (var point in reachable)
        {
            if (point.ValidateMarkUp() && (coverMarkups.Count == 0 || coverMarkups.Contains(point)))
                candidates.Add(point);
        }
    }

    // Nearest first: to his spawn if he has one, otherwise to himself.
    List<MarkUp>? ReachableCover(SMk_Spawn? spawn)
    {
        if (spawn != null && (spawn.reachableCover.Count > 0 || spawn.PrecalcReachableCover().Count > 0))
            return spawn.reachableCover;
        var here = Navigation.Mesh?.Nearest(Brain.Transform.Position) ?? NavigationPoint.None;
        return MarkUpManager.Instance?.GetValidMarkupLists_Reachable(MarkUp.MarkUpType.CoverPoint, here);
    }

    /// <summary>The name of a character's cover points, and whether names that contain it count too.</summary>
    public static (string Name, bool OrSimilar) CoverName(AIBrain brain, string wildcard, string coverID) =>
        wildcard != "" ? (wildcard, true)
        : coverID.Contains("AUTOCOVER") ? (brain.GetMarkupName(), true)
        : coverID.Contains("WILDCARD") ? (brain.GetMarkupName().Split('_')[0], true)
        : coverID.Contains("NONE") ? ("", false)
        : (coverID, false);

    void UpdateCoverPointListByName(string coverID)
    {
        var (name, orSimilar) = CoverName(Brain, coverWildcard, coverID);
        if (name != "" && ScenarioManager.Instance?.GetMarkupByName(name, orSimilar) is { } named)
            coverMarkups.AddRange(named);
    }

    void Take(SMk_Cover cover, MarkUp point)
    {
        (chosenCover, coverTargetPosition) = (cover, point.Transform.Position);
        atCoverDistance = cover.radius switch
        {
            > 0 => cover.radius,
            < -1 => WideArrival,
            _ => UsualArrival,
        };
        actionInCover?.SetCoverType(cover.coverType);
        if (PathBrain is not { } path)
            return;
        noCover = false;
        SendToCover(ifMoved: false);
        AwaitPath(path);
        if (cover.coverType != SMk_Cover.SMk_CoverType.Exit_Multiple)
            Brain.markupOwner?.ClaimMarkup(point);
        if (Vector3.Distance(Brain.Transform.Position, coverTargetPosition) < atCoverDistance)
            ArriveAtOnce(point.Transform);
    }

    void SendToCover(bool ifMoved)
    {
        if (chosenCover?.Place is { } place)
            PathBrain?.SetNewTarget(place, atCoverDistance, chosenCover.radius2, chosenCover.radius, ifMoved);
    }

    void ArriveAtOnce(Transform place)
    {
        if (!atCover)
        {
            atCover = true;
            HandleLocationReached();
        }
        Brain.AjustFacingToTargetPoint(place.Position + place.Forward * 10, 180);
    }

    // He has to wait until the animator knows the turn with which he sets off.
    void AwaitPath(AIPathBrain path)
    {
        if (Anim == null)
            return;
        Anim.SetFloat(animVAR_TurnMult, 0);
        waitingOnPathCalculation = true;
        path.Seeker.pathCompleted -= OnPathCompleteSetOffAngle;
        path.Seeker.pathCompleted += OnPathCompleteSetOffAngle;
    }

    void OnPathCompleteSetOffAngle(NavigationPath found)
    {
        if (found.Points.Count == 0 || OwnerBrain()?.aiPathBrain is not { } path)
            return;
        path.Seeker.pathCompleted -= OnPathCompleteSetOffAngle;
        var direction = path.GetTargetDirection(found);
        if (direction.LengthSquared() <= 0.001f)
            return;
        Anim?.SetFloat(animVAR_SetOffAngle, Bearing.QuarterTurnTo(Brain.Transform, direction));
        Anim?.SetFloat(animVAR_TurnMult, 0);
        waitingOnPathCalculation = false;
    }
}
