using System.Collections;
using Ulvar;

/// <summary>Makes one single character, whose parts can be changed while it is seen: the player in the menus.</summary>
public sealed class CharacterSkinEditor(string skinDefinitionID) : CharacterSkinFactory(skinDefinitionID)
{
    SceneObject? myStorageRoot;
    CharacterSkinEditorInstance? mySingleInstance;
    IReadOnlyDictionary<string, string>? skinPartsMapOverride; // what it was last told to wear

    /// <summary>The same one every time. It waits below an inactive object; who takes it moves it out.</summary>
    public override IGameAssetInstance? Instantiate() => mySingleInstance.Alive() ? mySingleInstance : null;

    public override PoolObject? WarmUpPool() => null;

    /// <summary>Changes the character's clothes as soon as the new ones are loaded. The answer waits until he wears them.</summary>
    /// <param name="partsMap">A skin for each slot of gear; those that don't exist are left out.</param>
    public UlvarYieldInstruction RefreshSkin(IReadOnlyDictionary<string, string> partsMap)
    {
        var entries = partsMap.Values.SelectMany(static id =>
            CharacterManager.Instance.SkinDefinition(id, addCompound: true)?.bodyPartAssetMapNew ?? []
        );
        skinPartsMapOverride = CharacterSkinDefinition.ResolveBodyPartAssetMap(entries);
        var dressing = new UlvarYieldInstruction("RefreshSkin");
        dressing.SetWaiting(); // also while others have their turn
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
        // A choice that another has followed meanwhile need never be seen.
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
