/// <summary>Gives a character the equipment on his card, which his clips take out, put down and pick up.</summary>
public sealed class AIAction_Interact : AIAction
{
    public bool hideProp = true; // until a clip takes it out

    /// <summary>What he is busy with; set by his patrol when he gets there.</summary>
    public SMk_Interact? smkInteract;

    /// <summary>
    /// The prop that the clip events below show, hide and move. When the card lists several pieces,
    /// each one is registered with the brain and the last one made stays here.
    /// </summary>
    SceneObject? propObject;
    Transform? propBone;

    public override string ActionTokenName() => "interact";

    public override string ActionStatus() => $"{base.ActionStatus()}, Interact Point {smkInteract?.markupID ?? "NONE"}";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void PostCharacterSetup()
    {
        // A prop that still exists isn't made twice if setup runs again, but one that has been
        // destroyed is replaced.
        if (propObject.Alive() || Brain.MarkUpSpawner() is not { } spawn)
            return;
        propBone = Character?.GetAnimBone(CharController.AnimBoneID.LeftProp);
        foreach (var equipment in spawn.GetEnemyEquipmentList())
        {
            if (EnemyManager.Instance.GetEnemyAssetFactory(equipment)?.Instantiate()?.GameObject is not { } prop)
                continue;
            Brain.RegisterPropObject(propObject = prop);
            Put(prop, propBone);
            prop.Active = !hideProp;
        }
    }

    public override void OnAnimEvent_AIBrainHandler(string s)
    {
        if (!propObject.Alive())
            return;
        switch (s)
        {
            case "showProp":
                propObject.Active = true;
                break;
            // Without an interact point, a timeline or a "plantPoint" below it, this case doesn't
            // match and the prop stays in place.
            case "plantProp" when smkInteract?.timeline?.Transform.FindBelow("plantPoint") is { } point:
                Put(propObject, point);
                break;
            // Puts it back on the bone of his left hand and hides it, whatever hideProp says.
            case "resetProp":
                Put(propObject, propBone);
                propObject.Active = false;
                break;
        }
    }

    public override void OnAnimEvent_MessageRelay(string s) => Messager.Tell(smkInteract?.markUpVal, s);

    static void Put(SceneObject prop, Transform? on)
    {
        // The parent comes first, because the pose is relative to it: zero and identity then place
        // the prop exactly on the bone or point.
        prop.Transform.Parent = on;
        prop.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }
}
