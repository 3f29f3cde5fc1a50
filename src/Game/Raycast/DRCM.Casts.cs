// A cast has three steps. It aims, which reads the scene; it searches the triangles, which any thread may do while
// nothing moves; and it fills in the hit. Casts over many meshes call the steps one by one.
public abstract partial class DRCM
{
    // The matrices from the space of the vertices to the world and back, for the current cast.
    Matrix4x4 toWorld;
    Matrix4x4 toMesh;

    // The line of the cast in the world, its length, and how far beside it things count.
    Ray line;
    float length;
    float margin;

    RaySearch raySearch;
    SphereSearch sphereSearch;

    /// <summary>During a cast over many meshes, whether this one is still in the running.</summary>
    public bool ToProcess { get; set; }

    bool CanBeHit => initialized && !excludeFromSystem && renderComponent.Alive() && CastMesh.Alive();

    /// <summary>Finds the nearest triangle that the ray hits.</summary>
    /// <param name="distance">
    /// How near the box around the mesh must begin. The hit itself can be farther away, so the caller has to compare.
    /// </param>
    /// <param name="hitInfo">Receives the hit; unchanged if there is none.</param>
    public bool RayCast(DRCRay ray, float distance, DRCHitInfo hitInfo) =>
        CanBeHit && Aim(ray, distance) && SearchRay() && Answer(raySearch.Nearest, hitInfo);

    /// <summary>Aims a ray. Call on the main thread.</summary>
    public void PreProcessRCMT(DRCRay _ray, float distance) => ToProcess = Running && CanBeHit && Aim(_ray, distance);

    /// <summary>Searches for the ray's hit. May run on any thread.</summary>
    public void RayCastRCMT() => ToProcess = SearchRay();

    /// <summary>Fills in the ray's hit. Call on the main thread.</summary>
    public bool PostProcessRCMT(DRCHitInfo hitInfo) => ToProcess && Answer(raySearch.Nearest, hitInfo);

    /// <summary>Finds the triangle that a sphere touches first on its way between two places.</summary>
    /// <param name="hitInfo">Receives the hit; unchanged if there is none.</param>
    public bool SphereCast(float radius, Vector3 oldPosition, Vector3 currentPosition, DRCHitInfo hitInfo) =>
        Running
        && CanBeHit
        && Aim(radius, oldPosition, currentPosition, lastTouchWins: false)
        && SearchSphere()
        && Answer(sphereSearch.Nearest, hitInfo);

    /// <summary>Aims a sphere. Call on the main thread.</summary>
    public void PreProcessSCMT(float radius, Vector3 oldPosition, Vector3 currentPosition) =>
        ToProcess = Running && CanBeHit && Aim(radius, oldPosition, currentPosition, lastTouchWins: true);

    /// <summary>Searches for the sphere's hit. May run on any thread.</summary>
    public void SphereCastMT() => ToProcess = SearchSphere();

    /// <summary>Fills in the sphere's hit. Call on the main thread.</summary>
    public bool PostProcessSCMT(DRCHitInfo hitInfo) => ToProcess && Answer(sphereSearch.Nearest, hitInfo);

    /// <summary>Runs one step of a query over many meshes. A failure is logged, and only removes this mesh.</summary>
    internal void Try<TQuery>(Action<DRCM, TQuery> step, in TQuery query)
    {
        try
        {
            step(this, query);
        }
        catch (Exception error)
        {
            ToProcess = false;
            Log.Exception(error, this);
        }
    }

    /// <summary>0 if the list of tags is too short for the triangle.</summary>
    int TagOf(int triangle) => triangle < TrianglesTags.Count ? TrianglesTags[triangle] : 0;

    internal (Vector3, Vector3, Vector3) CornersOf(int triangle) =>
        (
            vertices[triangles[triangle * 3]],
            vertices[triangles[triangle * 3 + 1]],
            vertices[triangles[triangle * 3 + 2]]
        );

    /// <summary>Whether casts pass through the triangle.</summary>
    internal bool Spares(int triangle) => TagOf(triangle) == NeverHit;

    /// <summary>
    /// Fixes the pose that casts see now, and reads all world positions that other threads will need.
    /// </summary>
    /// <param name="anew">Whether to do so even if an earlier cast has fixed the pose for this frame.</param>
    /// <returns>The matrix from the space of the vertices to the world.</returns>
    private protected abstract Matrix4x4 TakePose(bool anew = false);

    /// <summary>Moves the vertices into the fixed pose. May run on any thread.</summary>
    private protected virtual void Pose() { }

    /// <summary>Shows a search the triangles that could matter. May run on any thread.</summary>
    private protected abstract void Show<T>(ref T search)
        where T : struct, ITriangleSearch;

    bool Aim(DRCRay ray, float distance)
    {
        if (!Aim(ray.ToEngineRay(), distance, margin: 0))
            return false;
        // One metre along the ray remains one length of its direction, however the mesh is scaled.
        raySearch = new RaySearch(
            this,
            Vector3.Transform(line.Origin, toMesh),
            Vector3.TransformNormal(line.Direction, toMesh)
        );
        return true;
    }

    bool Aim(float radius, Vector3 oldPosition, Vector3 currentPosition, bool lastTouchWins)
    {
        var way = currentPosition - oldPosition;
        if (!Aim(new Ray(oldPosition, way), way.Length(), radius))
            return false;
        sphereSearch = new SphereSearch(
            this,
            radius,
            Vector3.Transform(oldPosition, toMesh),
            Vector3.Transform(currentPosition, toMesh),
            lastTouchWins
        );
        return true;
    }

    bool Aim(in Ray line, float length, float margin)
    {
        (this.line, this.length, this.margin) = (line, length, margin);
        // A mesh calculates its box on the first read, which threads that share it must not do at the same time.
        _ = DrawnMesh?.Bounds;
        toWorld = TakePose();
        return Matrix4x4.Invert(toWorld, out toMesh);
    }

    bool SearchRay() => MeetsBox() && Search(ref raySearch).Triangle >= 0;

    bool SearchSphere() => MeetsBox() && Search(ref sphereSearch).Triangle >= 0;

    Contact Search<T>(ref T search)
        where T : struct, ITriangleSearch
    {
        Pose();
        Show(ref search);
        return search.Nearest;
    }

    bool MeetsBox()
    {
        if (!TestAABB)
            return true;
        var box = renderComponent!.Bounds;
        box.Extents += new Vector3(margin);
        return line.Meets(box, out var entry) && entry <= length;
    }

    bool Answer(in Contact contact, DRCHitInfo hitInfo)
    {
        var (p0, p1, p2) = CornersOf(contact.Triangle);
        hitInfo.hitObject = rootTransform?.SceneObject;
        hitInfo.hitObjectRenderer = renderComponent;
        hitInfo.shapeTransform = rootTransform;
        hitInfo.hitPoint = Vector3.Transform(contact.Point, toWorld);
        // A normal stays perpendicular to a stretched surface if it is transformed by the transposed inverse.
        hitInfo.hitNormal = Vector3.TransformNormal(FaceNormal(p0, p1, p2), Matrix4x4.Transpose(toMesh)).Normalised();
        hitInfo.hitDistance = contact.Distance;
        hitInfo.barycentricCoordinate = contact.Weights;
        hitInfo.textureCoordinates = BlendTextureCoordinates(contact);
        hitInfo.triangleIndex = contact.Triangle;
        hitInfo.drcTag = TagOf(contact.Triangle);
        hitInfo.drcTagName = DRCS.GetTag(hitInfo.drcTag);
        hitInfo.hitObjectType = objectType;
        hitInfo.drcmObject = this;
        return true;
    }

    Vector2 BlendTextureCoordinates(in Contact contact)
    {
        if (uvs.Length == 0)
            return Vector2.Zero;
        var own = corners.AsSpan(contact.Triangle * 3, 3);
        return uvs[own[0]] * contact.Weights.X + uvs[own[1]] * contact.Weights.Y + uvs[own[2]] * contact.Weights.Z;
    }
}
