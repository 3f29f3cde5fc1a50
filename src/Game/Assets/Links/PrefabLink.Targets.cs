using Ulvar.PrefabLinkInternals;

namespace Ulvar;

// Finding things in the copy and in nested copies.
public sealed partial class PrefabLink
{
    const int BytesPerStep = 2 * sizeof(int);

    // In older data, the path to a nested link also includes this link; in the oldest, the path to this link itself
    // does too.
    const int FirstWithoutItself = 10;
    const int FirstWithEmptyWay = 6;

    readonly Dictionary<int, PrefabLink> links = []; // this link and the nested ones, by the hash of their paths

    /// <summary>The component that a reference refers to.</summary>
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

    /// <summary>The component that the link changes. Adds it if the link does so.</summary>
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
    /// Each link on the path adds two numbers: its own number in its template, and the template's. So the hash stays
    /// the same as long as the templates do.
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

    /// <summary>The link whose copy contains this one, for a link that wasn't part of that copy.</summary>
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
