using System.Collections;
using Ulvar;

/// <summary>Makes a single character whose parts can change while he is shown: the player in the menus.</summary>
public sealed class CharacterSkinEditor(string skinDefinitionID) : CharacterSkinFactory(skinDefinitionID)
{
    SceneObject? myStorageRoot;
    CharacterSkinEditorInstance? mySingleInstance;
    IReadOnlyDictionary<string, string>? skinPartsMapOverride; // what he was last told to wear

    /// <summary>Always the same character. He waits below an inactive object; whoever takes him moves him.</summary>
    public override IGameAssetInstance? Instantiate() => mySingleInstance.Alive() ? mySingleInstance : null;

    public override PoolObject? WarmUpPool() => null;

    /// <summary>Changes the character's clothes once they are loaded. The result waits until he wears them.</summary>
    /// <param name="partsMap">A skin for each slot of gear; skins that don't exist are left out.</param>
    public UlvarYieldInstruction RefreshSkin(IReadOnlyDictionary<string, string> partsMap)
    {
        var entries = partsMap.Values.SelectMany(static id =>
            CharacterManager.Instance.SkinDefinition(id, addCompound: true)?.bodyPartAssetMapNew ?? []
        );
        skinPartsMapOverride = CharacterSkinDefinition.ResolveBodyPartAssetMap(entries);
        var dressing = new UlvarYieldInstruction("RefreshSkin");
        dressing.SetWaiting(); // also while other work goes first
        InTurn(dressing.During(RefreshSkin_Async(skinPartsMapOverride)));
        return dressing;
    }

    protected override IReadOnlyDictionary<string, string> PartsOf(CharacterSkinDefinition skin) =>
        skinPartsMapOverride ?? skin.BodyPartAssetMap();

    protected override void OnLoaded(SceneObject rig)
    {
        if (!myStorageRoot.Alive())
        {
            myStorageRoot = new SceneObject("Skin Editor") { Active = false };
            SceneManager.AddToPartition(myStorageRoot, PartitionID.Persistent);
        }
        var character = CreateSkin(rig);
        mySingleInstance = character.Add<CharacterSkinEditorInstance>();
        mySingleInstance.SetEditor(this);
        character.Transform.Parent = myStorageRoot.Transform;
        character.Active = true;
    }

    protected override void TearDown()
    {
        base.TearDown();
        myStorageRoot?.Destroy();
        (myStorageRoot, mySingleInstance, skinPartsMapOverride) = (null, null, null);
    }

    IEnumerator RefreshSkin_Async(IReadOnlyDictionary<string, string> parts)
    {
        // Skips a choice that a newer one has already replaced.
        if (parts == skinPartsMapOverride)
            yield return LoadSkinParts_Async(parts, Change);
    }

    void Change()
    {
        if (Prefab is not { } character)
            return;
        InstantiateAndRemapParts();
        Helper.SetLayer(character, character.Layer, recursive: true);
    }
}
