/// <summary>Gives objects copies of their materials that can fade, and fades them all together.</summary>
public sealed class ShaderSwap : ScriptComponent
{
    public string appendString = "TwoPassTransparent"; // the ending of the names of shaders that can fade
    public float alpha = 1;
    public List<SceneObject> objectRoots = [];

    [MayBeEmpty]
    public Transform? camTransform; // held at the pose below during the fade
    public Vector3 camPosition;
    public Vector3 camRotation;
    public bool useRotation;

    readonly List<Material> materials = [];
    /// <summary>
    /// The alpha last passed on. OnFrame compares it with the public field, so a value written
    /// there directly, for instance by an animation, reaches the copies too.
    /// </summary>
    float prevAlpha = 1;

    public void AddObjectRoot(SceneObject obj) => objectRoots.Add(obj);

    public void Swap()
    {
        materials.Clear();
        foreach (
            var renderer in objectRoots
                .Where(static root => root.Alive())
                .SelectMany(static root => root.GetAllBelow<Renderer>())
        )
            renderer.SharedMaterials = Array.ConvertAll(renderer.SharedMaterials, Fading);
    }

    public void SetAlpha(float a)
    {
        alpha = prevAlpha = a;
        foreach (var material in materials)
            material.SetFloat("_Alpha", a);
    }

    /// <summary>
    /// Destroys the copies made by Fading; the renderers don't get their earlier materials back
    /// here. With the list empty, OnFrame also stops holding the camera.
    /// </summary>
    public void ClearSwapper()
    {
        materials.ForEach(static material => material.Destroy());
        materials.Clear();
        objectRoots.Clear();
    }

    protected override void OnFrame()
    {
        if (materials.Count == 0)
            return;
        if (alpha != prevAlpha)
            SetAlpha(alpha);
        if (!camTransform.Alive())
            return;
        camTransform.LocalPosition = camPosition;
        if (useRotation)
            camTransform.LocalEulerAngles = camRotation;
    }

    /// <summary>
    /// Runs once for each material slot. A missing material comes back as it is, so the slots keep
    /// their order. With the default ending, a shader named "Skin" is looked up as
    /// "SkinTwoPassTransparent"; if there is none, the copy keeps its shader but still joins the
    /// list and gets the alpha.
    /// </summary>
    Material? Fading(Material? source)
    {
        if (!source.Alive())
            return source;
        var copy = new Material(source);
        if (
            copy.Shader != null
            && GameResourceHolder.GetReferencedShader(copy.Shader.Name + appendString) is { } variant
        )
            copy.Shader = variant;
        materials.Add(copy);
        return copy;
    }
}
