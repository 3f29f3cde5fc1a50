/// <summary>Stands in for a weapon's part in a <see cref="WeaponAnimRoot"/>, and passes its pose on to it.</summary>
[RunOrder(10)] // after the brain, which sets the movement's time
public sealed class WeaponAnimSource : ScriptComponent
{
    public WeaponAnimRoot.WeaponAnimComponentID animComponentID;

    readonly List<WeaponAnimTarget> candidates = [];
    Transform? animTarget;

    public Transform? GetAnimTarget()
    {
        if (animTarget.Alive())
            return animTarget;
        var weapon = Transform.Parent?.SceneObject.GetAbove<WeaponController>(includeInactive: true);
        candidates.Clear();
        (weapon?.Transform ?? Transform.Root).SceneObject.CollectBelow(candidates);
        foreach (var candidate in candidates)
        {
            if (candidate.animComponentID == animComponentID)
                return animTarget = candidate.Transform;
        }
        return null;
    }

    protected override void OnLateFrame() =>
        GetAnimTarget()?.SetLocalPose(Transform.LocalPosition, Transform.LocalRotation);
}
