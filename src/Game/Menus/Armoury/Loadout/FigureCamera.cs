/// <summary>Shows the player's figure. He can turn it and zoom; editors fly to the part that they dress.</summary>
public sealed class FigureCamera : Component
{
    const float Widest = 30; // degrees of view
    const float Narrowest = 8;
    const float RestingPitch = -4;
    const float FlightSeconds = 1;

    public Camera cameraCharacter = null!;
    public Transform figure = null!;

    /// <summary>
    /// The view as it is now. A flight writes all of it; otherwise Move changes its pitch and field
    /// of view, and FlyTo starts from whatever it holds.
    /// </summary>
    Shot shot = Shot.WholeFigure;
    float targetFOV = Widest;
    Vector2 dragVelocity; // degrees a second, of the figure's turn and the camera's pitch

    public bool IsFlying => Tween.IsAnyRunning(SceneObject);

    public void Reset()
    {
        // A flight left running would go on writing to shot after the lines below have reset it.
        Tween.CancelAll(SceneObject);
        (shot, targetFOV, dragVelocity) = (Shot.WholeFigure, Widest, Vector2.Zero);
        figure.LocalEulerAngles = new Vector3(0, 180, 0);
    }

    /// <param name="gearSlot">Null for the whole figure.</param>
    public void FlyTo(string? gearSlot)
    {
        var (from, to) = (shot, Shot.Of(gearSlot));
        // Set to the end of the flight at once, so that Move doesn't ease the zoom back to an
        // older target after landing.
        targetFOV = to.FieldOfView;
        Tween.CancelAll(SceneObject);
        Tween
            .Value(SceneObject, 0f, 1, FlightSeconds, share => shot = from.Towards(to, share))
            .Ease(TweenEase.CubicInOut);
    }

    public void ShowThermal(bool show)
    {
        cameraCharacter.Get<PrePostProcess>()!.Enabled = show;
        cameraCharacter.Get<PostProcess>()!.Enabled = show;
    }

    internal void Move(ModelGestures gestures)
    {
        var seconds = Time.Delta;
        // Friction is scaled to the frame time: 0.95 is kept per sixtieth of a second, so a frame
        // of 1/30 s keeps 0.95² = 0.9025 and the spin dies away equally fast at both rates.
        dragVelocity = dragVelocity * MathF.Pow(0.95f, 60 * seconds) + gestures.Drag * new Vector2(1500, 80);
        figure.Rotate(Vector3.UnitY, -dragVelocity.X * seconds);

        // The closer the view, the further it may look up and down.
        var closeness = (Widest - shot.FieldOfView) / (Widest - Narrowest);
        if (!IsFlying)
        {
            targetFOV = Math.Clamp(targetFOV * gestures.Zoom, Narrowest, Widest);
            shot.FieldOfView = Blend.Linear(shot.FieldOfView, targetFOV, 2 * seconds);
            // At 30 degrees closeness is 0 and both limits are -4, so the pitch is fixed; at 8
            // degrees it is 1 and they are -12.5 and 7.
            shot.Pitch = Math.Clamp(
                shot.Pitch + dragVelocity.Y * seconds,
                RestingPitch - 8.5f * closeness,
                RestingPitch + 11 * closeness
            );
        }
        var aside = Blend.Linear(-0.2f - 0.65f * shot.Aside, -0.04f - 0.21f * shot.Aside, closeness);
        cameraCharacter.Transform.LocalPosition = new Vector3(aside, 0.72f, -4.016f);
        cameraCharacter.Transform.LocalEulerAngles = new Vector3(shot.Pitch, 0, 0);
        cameraCharacter.FieldOfView = shot.FieldOfView;
    }

    /// <param name="Aside">1 where the figure has made room for an editor.</param>
    record struct Shot(float Pitch, float FieldOfView, float Aside = 1)
    {
        public static readonly Shot WholeFigure = new(RestingPitch, Widest, Aside: 0);

        /// <summary>
        /// Each pitch must lie within the limits that Move sets for its field of view, or the
        /// camera jumps on landing. At 16 degrees closeness is 14/22 and the lower limit about
        /// -9.409; at 18 the upper one is 2.
        /// </summary>
        public static Shot Of(string? gearSlot) =>
            gearSlot switch
            {
                null => WholeFigure,
                "helmet" or "head" or "face" => new(-9.409f, 16),
                "suit" => new(-1, 21),
                "pads" => new(2, 18),
                _ => new(-7.7f, 16),
            };

        public readonly Shot Towards(Shot other, float share) =>
            new(
                Blend.Linear(Pitch, other.Pitch, share),
                Blend.Linear(FieldOfView, other.FieldOfView, share),
                Blend.Linear(Aside, other.Aside, share)
            );
    }
}
