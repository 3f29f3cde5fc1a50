// Each effect knows what one element of the button shows in each state, and what it showed at first.
public sealed partial class XUIButtonHelper
{
    abstract class FXItemBase(UIElement target)
    {
        public UIElement Target { get; } = target;

        public abstract void Apply(ButtonState state);

        public abstract void Revert();

        protected void MarkPressed(ButtonState state) =>
            (Target as UIBorder)?.SetMaterialPressed(state != ButtonState.Default);
    }

    /// <summary>Its element is on only while the button is in one state.</summary>
    sealed class FXActiveStateItem(UIElement target, ButtonState shownIn) : FXItemBase(target)
    {
        readonly bool original = target.SceneObject.Active;

        public override void Apply(ButtonState state) => Target.SceneObject.Active = state == shownIn;

        public override void Revert() => Target.SceneObject.Active = original;
    }

    /// <summary>Its element is hidden while the button is disabled.</summary>
    sealed class FXVisibilityItem(UIElement target) : FXItemBase(target)
    {
        readonly UIElement.VisibilityType original = target.Visibility;

        public override void Apply(ButtonState state) => Target.SetShown(state != ButtonState.Disabled);

        public override void Revert() => Target.Visibility = original;
    }

    /// <param name="seconds">0 to jump.</param>
    sealed class FXScaleItem(UIElement target, float pressedScale, float seconds) : FXItemBase(target)
    {
        const float Delay = 0.1f;

        readonly Vector2 original = target.Scale;
        Tween? tween;

        public override void Apply(ButtonState state)
        {
            var pressed = state == ButtonState.Pressed;
            var scale = new Vector2(pressed ? pressedScale : 1);
            tween?.Cancel();
            if (seconds == 0 || Target.Scale.IsNear(scale))
                Target.Scale = scale;
            else
                tween = Tween
                    .Value(Target.SceneObject, Target.Scale, scale, seconds, step => Target.Scale = step)
                    .Delay(Delay)
                    .Ease(pressed ? TweenEase.CubicOut : TweenEase.CubicIn);
        }

        public override void Revert()
        {
            tween?.Cancel();
            Target.Scale = original;
        }
    }

    /// <summary>Works out each state's colour from a base; a state without a rule shows the base.</summary>
    sealed class FXColourItem(UIElement target, Func<Colour, Colour>? pressed, Func<Colour, Colour>? disabled)
        : FXItemBase(target)
    {
        readonly Colour original = target.GetColour();
        readonly Func<Colour, Colour>?[] rules = [null, pressed, disabled, null];

        public Colour Base { get; set; } = target.GetColour();

        /// <summary>Only a state that has a rule can get another.</summary>
        public void SetState(ButtonState state, Colour colour)
        {
            if (rules[(int)state] != null)
                rules[(int)state] = _ => colour;
        }

        public override void Apply(ButtonState state)
        {
            Target.SetColour(rules[(int)state]?.Invoke(Base) ?? Base);
            MarkPressed(state);
        }

        public override void Revert() => Target.SetColour(original);
    }

    /// <summary>Swaps the sprite for those that the atlas has for a pressed or a disabled button.</summary>
    sealed class FXAtlasItem(UIElement target, UIAtlas? atlas, string sprite, string? disabledSprite = null)
        : FXItemBase(target)
    {
        string? pressed = Existing(atlas, $"{sprite} down");
        string? disabled = Existing(atlas, disabledSprite);

        public static void Show(UIElement? element, UIAtlas? atlas, string sprite)
        {
            if (element is UIImage image)
                (image.Atlas, image.AtlasSprite) = (atlas, sprite);
            else if (element is UIBorder border)
                (border.Atlas, border.AtlasSprite) = (atlas, sprite);
        }

        public void SetAll(UIAtlas? newAtlas, string newSprite) =>
            (atlas, sprite, pressed, disabled) = (newAtlas, newSprite, null, null);

        public override void Apply(ButtonState state)
        {
            var own = state switch
            {
                ButtonState.Pressed => pressed,
                ButtonState.Disabled => disabled,
                _ => null,
            };
            Show(Target, atlas, own ?? sprite);
            MarkPressed(state);
        }

        public override void Revert() => Show(Target, atlas, sprite);

        static string? Existing(UIAtlas? atlas, string? name) => atlas?.GetSpriteIndex(name) >= 0 ? name : null;
    }
}
