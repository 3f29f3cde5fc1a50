/// <summary>Stands in for a part of a weapon within a <see cref="WeaponAnimRoot"/>, and hands its pose on to that part.</summary>
[RunOrder(10)] // after the brain, which sets the time of the movement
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
