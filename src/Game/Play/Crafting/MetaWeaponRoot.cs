/// <summary>The root of a weapon's model: fits its parts together, and gives the weapon its muzzle and grip.</summary>
public sealed class MetaWeaponRoot : ScriptComponent
{
    readonly Dictionary<string, SceneObject> weaponPartMap = []; // keyed by template name
    /// <summary>
    /// Composing only creates these instances; it neither assembles nor activates them, and Show
    /// passes them over.
    /// </summary>
    readonly Dictionary<string, SceneObject> weaponPartTransitionMap = [];
    List<SceneObject> activeWeaponParts = [];
    List<SceneObject> inactiveWeaponParts = []; // left over from the previous composition
    List<Material> activeSkinMaterials = [];

    /// <summary>Shows exactly the parts made from these templates.</summary>
    public void ComposeWeapon(List<SceneObject> partTemplates)
    {
        // Instances from earlier compositions stay in the map, so all are hidden first and
        // Assemble turns the wanted ones on again.
        Show(false);
        Assemble(partTemplates.ConvertAll(template => InstanceOf(template, weaponPartMap)));
    }

    /// <summary>Parts that are no longer needed stay visible until <see cref="HideInactiveParts"/>.</summary>
    public void ComposeWeaponAndTransitions(List<SceneObject> partTemplates, List<SceneObject> transitionTemplates)
    {
        var parts = partTemplates.ConvertAll(template => InstanceOf(template, weaponPartMap));
        foreach (var template in transitionTemplates)
            InstanceOf(template, weaponPartTransitionMap);
        // Must be set before Assemble, whose locator search skips whatever is on these parts. If
        // the body stays and its barrel is swapped, the old barrel still hangs on the body, and
        // its "locator_WeaponTip" could be found first.
        inactiveWeaponParts = [.. activeWeaponParts.Except(parts)];
        Assemble(parts);
        activeWeaponParts = parts;
    }

    public void HideInactiveParts()
    {
        // The filter is lazy, so each part is checked just before its turn: destroying a barrel
        // may already have taken along the muzzle fitted to it. Assemble has moved the parts still
        // in use elsewhere.
        foreach (var part in inactiveWeaponParts.Where(static part => part.Alive()))
            part.DestroyNow();
        inactiveWeaponParts.Clear();
    }

    public void Show(bool state)
    {
        foreach (var part in weaponPartMap.Values.Where(static part => part.Alive()))
            part.Active = state;
    }

    /// <summary>Makes the next composition create all its parts anew.</summary>
    public void FlushWeaponPartMap() => weaponPartMap.Clear();

    public void RefreshLocators(string locatorPrefix)
    {
        foreach (var part in SceneObject.GetAllBelow<MetaWeaponPart>(includeInactive: true))
            part.EnumerateLocators(locatorPrefix);
    }

    /// <param name="skin">From <see cref="MetaWeaponSkin"/>.</param>
    public void ApplyWeaponSkin(Dictionary<string, Material> skin)
    {
        List<Material> copies = [];
        foreach (var holder in SceneObject.GetAllBelow<MeshHolder>(includeInactive: true))
        {
            if (holder.Mesh != null && holder.Get<Renderer>() is { } renderer)
                Reskin(renderer, skin, copies);
        }
        // Only now, because Reskin matches slots by the names of the materials in them, and those
        // may be the previous copies.
        activeSkinMaterials.ForEach(static material => material.Destroy());
        activeSkinMaterials = copies;
    }

    public Transform? FindValidLocator(List<Transform> candidates, string name) =>
        candidates.Find(candidate => candidate.Name == name && IsValidLocator(candidate));

    /// <summary>False if the locator is on a part that is about to be removed.</summary>
    public bool IsValidLocator(Transform? locator) =>
        locator.Alive()
        && !inactiveWeaponParts.Exists(part => part.Transform == locator || locator.IsBelow(part.Transform));

    /// <summary>
    /// Reuses the living instance made from a template of this name, and copies the template if
    /// there is none or it was destroyed.
    /// </summary>
    SceneObject InstanceOf(SceneObject template, Dictionary<string, SceneObject> made)
    {
        if (made.GetValueOrDefault(template.Name) is { } known && known.Alive())
            return known;
        // Copied outside the weapon's hierarchy, so that the part wakes even if the weapon is hidden.
        var instance = made[template.Name] = template.Copy();
        // MetaWeaponPart derives its part name from this and then keeps it, so it must be set
        // before Assemble asks.
        instance.Name = template.Name;
        instance.Transform.SetParent(Transform, keepWorldPose: false);
        return instance;
    }

    void Assemble(List<SceneObject> parts)
    {
        foreach (var part in parts)
        {
            // "Rifle_Barrel_02" has the part name "Barrel" and goes to another part's
            // "locator_Barrel"; without such a locator it hangs on the root. The order of the
            // parts is free, since a locator carries along what is fitted to it.
            part.Transform.SetParent(MetaWeaponPart.FindParent(part, parts) ?? Transform, keepWorldPose: false);
            part.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity);
            part.Active = true;
        }
        BindWeaponLocators(parts);
    }

    void BindWeaponLocators(List<SceneObject> parts)
    {
        if (Get<WeaponController>() is not { } weapon)
            return;
        var all = parts.SelectMany(static part => part.GetAllBelow<Transform>(includeInactive: true)).ToList();
        weapon.weaponTipLocator = FindValidLocator(all, "locator_WeaponTip");
        weapon.rightHandLocator = FindValidLocator(all, "locator_RightHandGoal");
        // Each falls back on the one before: without left-hand locators, both left-hand fields
        // equal the right hand's, which may itself be null.
        weapon.leftHandLocator = FindValidLocator(all, "locator_LeftHandGoal") ?? weapon.rightHandLocator;
        weapon.leftHandLocator_Female = FindValidLocator(all, "locator_LeftHandGoalFemale") ?? weapon.leftHandLocator;
        weapon.sightsLocator = FindValidLocator(all, "locator_Sights");
    }

    static void Reskin(Renderer renderer, Dictionary<string, Material> skin, List<Material> copies)
    {
        var materials = renderer.SharedMaterials;
        foreach (var (key, material) in skin)
        {
            for (var slot = 0; slot < materials.Length; slot++)
            {
                // The key "Rifle_Body" gives the word "Body". A copy's name, such as
                // "Rifle_Body_Gold COPY 0", still contains it, so the next skin finds the slot
                // again. Copies are used because ApplyWeaponSkin later destroys them.
                if (key.Split('_') is [_, var word, ..] && materials[slot] is { } old && old.Name.Contains(word))
                    copies.Add(materials[slot] = new Material(material) { Name = $"{material.Name} COPY {slot}" });
            }
        }
        renderer.SharedMaterials = materials;
    }
}
