/// <summary>On a part of a character: says which part it is, and which materials a skin's numbers refer to.</summary>
public sealed class SkinMaterialIndexer : Component
{
    public List<string> orderedMaterialNames = []; // in the order that skins number them
    public Renderer? myRenderer; // null for the first one below
    public SkinMaterialProxy? myProxy;

    [Authored]
    string? bodyPartName;

    Dictionary<int, int>? remappedMaterialSlots;

    public void OnAdd(string part) => bodyPartName = part;

    public string BodyPartName()
    {
        if (bodyPartName == null)
            Log.Error($"SKIN INDEXER : {Name} missing body part ID", this);
        return bodyPartName ?? "";
    }

    /// <summary>The renderer's slot for a skin's number; the same number if no name matches.</summary>
    public int RemappedMaterialSlot(int slot) => (remappedMaterialSlots ??= MapSlots()).GetValueOrDefault(slot, slot);

    Dictionary<int, int> MapSlots()
    {
        var slots = new Dictionary<int, int>();
        if (
            (myRenderer ?? SwitchedOn.Below<Renderer>(SceneObject).FirstOrDefault())?.SharedMaterials
            is not { } materials
        )
            return slots;
        var assets =
            (myProxy ?? SwitchedOn.Below<SkinMaterialProxy>(SceneObject).FirstOrDefault())?.materialAssets ?? [];
        foreach (var (number, name) in orderedMaterialNames.Index())
        {
            var slot = Array.FindIndex(materials, material => material?.Name.Contains(name) == true);
            if (slot < 0)
                slot = assets.FindIndex(asset => asset.Contains(name));
            if (slot >= 0)
                slots[number] = slot;
        }
        return slots;
    }
}
