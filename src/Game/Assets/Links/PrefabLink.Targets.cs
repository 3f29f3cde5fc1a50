using Ulvar.PrefabLinkInternals;

namespace Ulvar;

// Finding things in the copy, and in the copies within it.
public sealed partial class PrefabLink
{
    const int BytesPerStep = 2 * sizeof(int);

    // In older data, the way to a link within counts this link too; in the oldest, so does the way to this link itself.
    const int FirstWithoutItself = 10;
    const int FirstWithEmptyWay = 6;

    readonly Dictionary<int, PrefabLink> links = []; // this one and those within, by the hash of the way to them

    /// <summary>The component that a reference points at.</summary>
    internal Component? Find(PrefabReferenceInfo target)
    {
        if (links.GetValueOrDefault(target.prefabLinkHash)?.prefabInstance is not { } instance || !instance.Alive())
            return null;
        return target.fileID != 0
            ? instance.Get<PrefabRoot>()?.FindComponent(target.fileID)
            : instance
                .GetAllBelow<Transform>(includeInactive: true)
                .FindLast(found => found.Name.GetHashCodeRuntimeMethod() == target.prefabGuid);
    }

    /// <summary>The component that the link changes; one that it adds is there afterwards.</summary>
    Component? FindOrAdd(PrefabComponentInfo target)
    {
        var found = Find(target);
        if (found == null || (target.fileID != 0 && !target.create))
            return found;
        if (TextOf(target.typeReference) is not { } name || TypeNames.Find(name) is not { } type)
            return null;
        if (!target.create)
            return found.SceneObject.Get(type);
        try
        {
            return found.SceneObject.Add(type);
        }
        catch (Exception error)
        {
            Log.Warning($"[LINK] {found} gets no {name}: {error.Message}", this);
            return null;
        }
    }

    void FindLinks()
    {
        links[HashOfWayTo(this)] = this;
        foreach (var link in prefabInstance!.GetAllBelow<PrefabLink>(includeInactive: true))
        {
            if (link.prefabInstance.Alive())
                links[HashOfWayTo(link)] = link;
        }
    }

    /// <summary>
    /// Each link on the way adds two numbers: its own in its template, and that of the template. So the hash stays the same
    /// as long as the templates do.
    /// </summary>
    int HashOfWayTo(PrefabLink link)
    {
        var hash = Helper.MM3Seed;
        var steps = 0;
        var next = link;
        for (; next != this && next != null; next = next.parentPrefabLink ?? next.LinkAbove())
            Add(next);
        if (next == this && Version < (link == this ? FirstWithEmptyWay : FirstWithoutItself))
            Add(this);
        return (int)Helper.MM3Finalization(hash, steps * BytesPerStep);

        void Add(PrefabLink step)
        {
            if (step.prefabRoot is not { } root)
                return;
            Helper.MM3AddHash((uint)root.FindFileID(step), ref hash);
            Helper.MM3AddHash((uint)root.prefabGuid, ref hash);
            steps++;
        }
    }

    /// <summary>The link whose copy this one stands in, where that copy didn't make this link.</summary>
    PrefabLink? LinkAbove()
    {
        for (var item = Transform; item.Parent != null; item = item.Parent)
        {
            foreach (var link in item.Parent.SceneObject.GetAll<PrefabLink>())
            {
                if (link.prefabInstance == item.SceneObject)
                    return link;
            }
        }
        return null;
    }
}
