/// <summary>The markers that a character has claimed, so that others know they are taken.</summary>
public sealed class MarkUpOwner : Component
{
    readonly List<MarkUp> ownedMarkups = [];

    public void ClaimMarkup(MarkUp? _markup)
    {
        if (_markup == null || !ownedMarkups.AddUnique(_markup))
            return;
        _markup.markupOwners.Add(this);
        MarkUpManager.Instance?.ReEvaluateMarkUp(_markup, "AddOwner");
    }

    /// <summary>A random valid marker of the given types.</summary>
    public static MarkUp? FindMarkup(MarkUp.MarkUpType _id) => MarkUpManager.Instance?.FindRandomMarkup(_id);

    /// <summary>Claims a random valid marker of the given types. False if there is none.</summary>
    public bool ClaimMarkup(MarkUp.MarkUpType _id)
    {
        var found = FindMarkup(_id);
        ClaimMarkup(found);
        return found != null;
    }

    public void ReleaseMarkups()
    {
        foreach (var marker in ownedMarkups)
        {
            if (marker.Alive() && marker.markupOwners.Remove(this))
                MarkUpManager.Instance?.ReEvaluateMarkUp(marker, "ReleaseOwner");
        }
        ownedMarkups.Clear();
    }
}
