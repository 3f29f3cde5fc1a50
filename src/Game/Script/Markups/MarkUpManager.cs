using static MarkUp;

/// <summary>Knows every marker by name, and which markers for cover and paths can be used.</summary>
public sealed class MarkUpManager : MonoSingleton<MarkUpManager>
{
    static readonly MarkUpID[] ListedKinds = [MarkUpID.CoverPoint, MarkUpID.CoverPointPhysics, MarkUpID.WayPoint];

    readonly List<MarkUp> markupList_ALL = [];
    readonly Dictionary<string, MarkUp> markUpDictionary = []; // the first marker with each name

    // For each listed kind: the first marker with each name, and those that were valid when last checked.
    readonly OrderedDictionary<string, MarkUp>[] markupLists =
    [
        [],
        [],
        [],
    ];
    readonly List<MarkUp>[] markupListsValidated =
    [
        [],
        [],
        [],
    ];

    int coverDirtied = -1; // late frames for which changed cover is still reported
    bool delayReassess = true;

    /// <summary>Whether a script has changed the cover in this frame or the last.</summary>
    public bool HasForcedCoverReEvaluation() => coverDirtied >= 0;

    /// <summary>Whether everybody in cover takes his own time to notice changed cover.</summary>
    public bool UseRandomReassessDelay() => delayReassess;

    public void SetDelayReasses(bool delay) => delayReassess = delay;

    public void ForceCoverReEvaluation()
    {
        coverDirtied = 1;
        ReEvaluateMarkUps("Coverpoint Reassessment from Messager");
    }

    public void RegisterMarkup(MarkUp? _markup)
    {
        if (!_markup.Alive())
            return;
        markupList_ALL.AddUnique(_markup);
        markUpDictionary.TryAdd(_markup.Name, _markup);
        foreach (var kind in ListedKinds.Where(_markup.HasMarkupID))
            markupLists[(int)kind].TryAdd(_markup.Name, _markup);
    }

    /// <summary>The next marker with the same name, if any, is found in its place.</summary>
    public void RemoveMarkup(MarkUp removeMe)
    {
        markupList_ALL.Remove(removeMe);
        markUpDictionary.Remove(removeMe.Name);
        foreach (var kind in ListedKinds)
        {
            markupLists[(int)kind].Remove(removeMe.Name);
            markupListsValidated[(int)kind].Remove(removeMe);
        }
        markupList_ALL.FindAll(marker => marker.Alive() && marker.Name == removeMe.Name).ForEach(RegisterMarkup);
    }

    /// <summary>Destroys all markers except persistent ones.</summary>
    public void Reset()
    {
        var markers = markupList_ALL.ToList();
        markupList_ALL.Clear();
        markUpDictionary.Clear();
        Array.ForEach(markupLists, named => named.Clear());
        Array.ForEach(markupListsValidated, valid => valid.Clear());
        (coverDirtied, delayReassess) = (-1, true);
        foreach (var marker in markers.Where(marker => marker.Alive()))
        {
            if (marker.persistent)
                RegisterMarkup(marker);
            else
                marker.SceneObject.DestroyNow();
        }
    }

    public MarkUp? FindMarkupByName(string _name) =>
        markUpDictionary.GetValueOrDefault(_name) is var found && found.Alive() ? found : null;

    /// <summary>Sorted and without duplicates.</summary>
    public List<string> GetAllMarkupNames() =>
        [
            .. markupList_ALL
                .Where(static marker => marker.Alive())
                .Select(static marker => marker.Name)
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];

    public bool MarkupIsValid(MarkUp checkMarkup, MarkUpID type) =>
        (int)type < markupListsValidated.Length && markupListsValidated[(int)type].Contains(checkMarkup);

    public void ReEvaluateMarkUps(string reason)
    {
        foreach (var marker in markupList_ALL.Where(marker => marker.Alive()))
            marker.ReEvaluateMarkUp(reason);
        foreach (var kind in ListedKinds)
        {
            markupListsValidated[(int)kind].Clear();
            markupListsValidated[(int)kind]
                .AddRange(markupLists[(int)kind].Values.Where(marker => marker.Alive() && marker.validated));
        }
    }

    /// <summary>Call when a marker was claimed or released.</summary>
    public void ReEvaluateMarkUp(MarkUp _markup, string reason)
    {
        _markup.ReEvaluateMarkUp(reason);
        foreach (var kind in ListedKinds)
        {
            if (_markup.validated && markupLists[(int)kind].GetValueOrDefault(_markup.Name) == _markup)
                markupListsValidated[(int)kind].AddUnique(_markup);
            else
                markupListsValidated[(int)kind].Remove(_markup);
        }
    }

    /// <summary>Null if there are none.</summary>
    public List<MarkUp>? GetValidMarkupLists(MarkUpType _markupID)
    {
        List<MarkUp>? valid = null;
        foreach (var kind in ListedKinds)
        {
            if (Names(_markupID, kind) && markupListsValidated[(int)kind] is { Count: > 0 } ofKind)
                (valid ??= []).AddRange(ofKind);
        }
        return valid;
    }

    /// <summary>The scenario's valid markers within walking reach, nearest first; null if none is valid.</summary>
    public List<MarkUp>? GetValidMarkupLists_Reachable(MarkUpType _markupID, NavigationPoint fromNode) =>
        GetValidMarkupLists(_markupID) is { } valid
            ? Reachable(
                valid.Where(static marker => marker.smkOwner?.Place?.SceneObject.ActiveInHierarchy == true),
                fromNode
            )
            : null;

    /// <summary>Like the method above, but includes markers that are taken or inactive.</summary>
    public List<MarkUp>? GetMarkupLists_Reachable(MarkUpType _markupID, NavigationPoint fromNode) =>
        GetValidMarkupLists(_markupID) == null ? null : Reachable(Registered(_markupID), fromNode);

    public MarkUp? FindNearestMarkup(MarkUpType _markupID, Vector3 vPos) =>
        GetValidMarkupLists(_markupID)?.MinBy(marker => Vector3.DistanceSquared(marker.Transform.Position, vPos));

    public MarkUp? FindRandomMarkup(MarkUpType _markupID) => GetValidMarkupLists(_markupID)?.GetRandom();

    protected override void OnLateFrame() => coverDirtied = Math.Max(coverDirtied - 1, -1);

    static bool Names(MarkUpType types, MarkUpID kind) => ((int)types >> (int)kind & 1) != 0;

    IEnumerable<MarkUp> Registered(MarkUpType types) =>
        ListedKinds.Where(kind => Names(types, kind)).SelectMany(kind => markupLists[(int)kind].Values);

    static List<MarkUp> Reachable(IEnumerable<MarkUp> markers, NavigationPoint from) =>
        [
            .. markers
                .Where(marker => marker.Alive() && marker.IsReachableFrom(from))
                .OrderBy(marker => Vector3.DistanceSquared(marker.Transform.Position, from.Position)),
        ];
}
