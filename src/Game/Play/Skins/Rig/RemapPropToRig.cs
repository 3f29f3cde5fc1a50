/// <summary>Makes its skinned mesh follow another object's bones, as a cape follows its wearer's.</summary>
public sealed class RemapPropToRig : ScriptComponent
{
    public SceneObject? targetRigMesh;

    public void DoRemap()
    {
        if (
            !targetRigMesh.Alive()
            || targetRigMesh.Get<SkinnedRenderer>() is not { } rig
            || Get<SkinnedRenderer>() is not { } own
        )
            return;
        own.UpdateWhenOffScreen = true;
        CharacterManager.RemapSkinParts(own, [rig]);
    }

    protected override void OnStart() => DoRemap();
}
