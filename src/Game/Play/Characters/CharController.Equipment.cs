// Equipment is anything that hangs on a bone under an id of its own: a hat, a radio, a case.
public partial class CharController
{
    const float EquipmentThrow = 3;
    const float EquipmentLever = 50; // metres: the push lands far off the centre, so that the equipment spins

    /// <summary>
    /// The two maps mirror each other, one by id and one by object, so equipment can be released
    /// when only its object is known. Attaching under an id that is already taken replaces the
    /// entry here, while the older object keeps its own entry in the inverse map.
    /// </summary>
    readonly Dictionary<string, SceneObject> equipmentMap = [];
    readonly Dictionary<SceneObject, string> equipmentMapInverse = [];

    /// <param name="boneName">If empty or unknown, the equipment hangs on the character itself.</param>
    public void AttachEquipmentToBone(Transform equipment, string boneName, string equipmentID)
    {
        var bone = boneName.Length > 0 ? SearchHierarchyForBone(Transform, boneName) : null;
        SetWeaponParent(equipment, locator: null, bone);
        equipment.SceneObject.Active = true;
        equipmentMap[equipmentID] = equipment.SceneObject;
        equipmentMapInverse[equipment.SceneObject] = equipmentID;
        // Equipment that was dropped before still carries a running timer from DropEquipment,
        // which would remove it from the character's body.
        equipment.Get<DestroyDelayed>()?.Enabled = false;
    }

    public SceneObject? GetEquipment(string equipmentID) => equipmentMap.GetValueOrDefault(equipmentID);

    public void EnableEquipment(string equipmentID, bool enable) => GetEquipment(equipmentID)?.Active = enable;

    public void ReleaseEquipment(SceneObject equipment)
    {
        // The id may have passed to newer equipment. If hat A and then hat B were attached as
        // "hat", releasing A leaves B registered.
        if (equipmentMapInverse.Remove(equipment, out var id) && GetEquipment(id) == equipment)
            equipmentMap.Remove(id);
    }

    public void ReleaseAllEquipment()
    {
        equipmentMap.Clear();
        equipmentMapInverse.Clear();
    }

    public void SetEquipmentLayer(int layer)
    {
        foreach (var equipment in equipmentMap.Values)
            Helper.SetLayer(equipment, layer, recursive: true);
    }

    public void DropAllEquipment(float destroyDelay)
    {
        // Each drop takes an entry out of the map, so the loop runs over a copy.
        foreach (var equipment in equipmentMap.Values.ToArray())
            DropEquipment(equipment, destroyDelay);
    }

    public void DropEquipment(string equipmentID, float destroyDelay) =>
        DropEquipment(GetEquipment(equipmentID), destroyDelay);

    /// <summary>Equipment with a rigid body flies off. All equipment disappears after the delay.</summary>
    public void DropEquipment(SceneObject? equipment, float destroyDelay)
    {
        if (!equipment.Alive())
            return;
        ReleaseEquipment(equipment);
        var timer = equipment.GetOrAdd<DestroyDelayed>();
        timer.InitialiseDestroyDelayed(destroyDelay);
        timer.Enabled = true;
        if (equipment.Get<RigidBody>() is not { } body)
            return;
        // A kinematic body ignores forces, so this has to come before the push.
        body.IsKinematic = false;
        equipment.Get<Collider>()?.Enabled = true;
        // A negative result leaves the equipment on the layer it has.
        if (Layers.Find("Enemy") is >= 0 and var layer)
            equipment.Layer = layer;
        var velocity = RandomThrow();
        body.AddForceAt(
            velocity,
            body.WorldCentreOfMass + RandomDirection() * EquipmentLever,
            ForceMode.VelocityChange
        );
    }

    /// <summary>
    /// Sideways drift plus a little forward, in metres per second once scaled by 3: upwards 1.5 to
    /// 6, forwards at most 0.75. A character whose right is (1, 0, 0) throws between -3 and 3 along
    /// X.
    /// </summary>
    Vector3 RandomThrow()
    {
        var right = Transform.Right;
        var up = GlobalRandom.Range(0.5f, 2);
        var toss = new Vector3(GlobalRandom.Range(-right.X, right.X), up, GlobalRandom.Range(-right.Z, right.Z));
        return (toss + Transform.Forward * GlobalRandom.Range(0, 0.25f)) * EquipmentThrow;
    }

    /// <summary>
    /// Picks a point evenly spread over the unit sphere: equal slices of height have equal areas,
    /// so a uniform height doesn't crowd the poles. A height of 0.6 gives a radius of 0.8, and the
    /// length stays 1.
    /// </summary>
    static Vector3 RandomDirection()
    {
        var height = GlobalRandom.Range(-1f, 1f);
        var (sine, cosine) = MathF.SinCos(GlobalRandom.Range(0, MathF.Tau));
        var radius = MathF.Sqrt(1 - height * height);
        return new Vector3(cosine * radius, height, sine * radius);
    }
}
