/// <summary>The camera that orbits the weapon on display and flies to its parts, and the room that blurs behind it.</summary>
public sealed class GunRoomView : Component
{
    public const float UsualFieldOfView = 30;

    const string Body = nameof(CraftWeaponPartTypes.body);
    const float WidestFieldOfView = 45;
    const float NarrowestFieldOfView = 8;
    const float SteepestTilt = 85;
    const float SpeedOfADrag = 1000; // degrees a second, for a drag across the picture
    const float BlurSeconds = 0.5f;

    public Camera gunRoomCamera = null!;
    public PostProcess blurFullScreenPostProcess = null!; // on the camera that sees the room
    public Colour blurredTint = Colour.White;

    string? partType;
    Vector2 rotXY, // yaw and tilt, in degrees
        rotSpeedXY;
    Framing current,
        target;

    static WeaponManager.CraftingWeapon? Weapon => WeaponManager.GetCraftingEditor().EditingWeapon();

    public void Show(bool show)
    {
        gunRoomCamera.SceneObject.Active = show;
        WeaponManager.GetCraftingEditor().GetSourceWeaponRoot().SceneObject.Active = show;
        var blur = blurFullScreenPostProcess;
        if (blur.Enabled == show)
            return;
        blur.Enabled = blur.Get<PrePostProcess>()!.Enabled = show;
        Tween.CancelAll(SceneObject);
        if (show)
            Tween.Value(SceneObject, Colour.White, blurredTint, BlurSeconds, tint => blur.tintColor = tint);
    }

    /// <param name="part">Null for the whole weapon.</param>
    /// <param name="jump">If false, the camera flies there.</param>
    public void LookAt(string? part, bool jump)
    {
        partType = part;
        target = FramingOf(part ?? Body);
        if (!jump)
            return;
        (current, rotXY, rotSpeedXY) = (target, Vector2.Zero, Vector2.Zero);
        PlaceCamera();
    }

    /// <param name="restsLevel">Whether tilt and a pinch's zoom go back by themselves.</param>
    internal void Move(ModelGestures gestures, bool restsLevel)
    {
        var seconds = Time.Delta;
        rotSpeedXY = (rotSpeedXY + gestures.Drag * SpeedOfADrag) * MathF.Max(0.5f, 1 - 3 * seconds);
        rotXY += rotSpeedXY * seconds;
        rotXY = new Vector2(float.Ieee754Remainder(rotXY.X, 360), Math.Clamp(rotXY.Y, -SteepestTilt, SteepestTilt));
        if (partType != null)
            rotXY *= 1 - seconds;
        else if (restsLevel)
            rotXY.Y *= 1 - seconds;

        var narrowest = partType == null ? NarrowestFieldOfView : UsualFieldOfView;
        target.FieldOfView =
            restsLevel && gestures.PinchEnded
                ? UsualFieldOfView
                : Math.Clamp(target.FieldOfView * gestures.Zoom, narrowest, WidestFieldOfView);
        current = current.Towards(target, MathF.Min(4 * seconds, 0.5f));
        PlaceCamera();
    }

    /// <summary>A newly built model is on the layer of weapons in the hand.</summary>
    public void KeepModelInView()
    {
        if (WeaponManager.Instance.GetCrewWeaponRoot() is { Layer: not MenuLayers.GunRoom } model)
            Helper.SetLayer(model, MenuLayers.GunRoom, recursive: true);
    }

    /// <summary>A part without a pivot is looked at where its camera's line of sight meets the weapon's plane.</summary>
    static Framing FramingOf(string part)
    {
        var view = Locator(part) ?? Locator(Body);
        var (eye, direction) = view == null ? (-Vector3.UnitZ, Quaternion.Identity) : (view.Position, view.Rotation);
        var pivot = Vector3.Zero;
        if (Weapon?.HasPivotPos(part, out pivot) != true && view is { Forward.X: not 0 })
            pivot = eye - view.Forward * (eye.X / view.Forward.X);
        return new Framing(pivot, Vector3.Distance(eye, pivot), direction, UsualFieldOfView);
    }

    static Transform? Locator(string part) =>
        Helper
            .FindInChildren<WeaponViewLocator>(WeaponManager.Instance.GetCrewWeaponRoot(), $"Camera_{part}")
            ?.Transform;

    void PlaceCamera()
    {
        var eye = gunRoomCamera.Transform;
        eye.SetPose(
            current.Pivot - Vector3.Transform(Vector3.UnitZ, current.Direction) * current.Distance,
            current.Direction
        );
        eye.RotateAround(current.Pivot, Vector3.UnitZ, rotXY.Y);
        eye.RotateAround(current.Pivot, Vector3.UnitY, rotXY.X);
        gunRoomCamera.FieldOfView = current.FieldOfView;
    }

    /// <summary>Where the camera is before the player has turned it.</summary>
    record struct Framing(Vector3 Pivot, float Distance, Quaternion Direction, float FieldOfView)
    {
        public readonly Framing Towards(in Framing other, float share) =>
            new(
                Blend.Linear(Pivot, other.Pivot, share),
                Blend.Linear(Distance, other.Distance, share),
                Blend.Rotation(Direction, other.Direction, share),
                Blend.Linear(FieldOfView, other.FieldOfView, share)
            );
    }
}
