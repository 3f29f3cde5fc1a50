/// <summary>The clock and the measures that all screens share. Each frame it has the touches given out.</summary>
[RunOrder(-100)]
public sealed partial class UIManager : MonoSingletonAuto<UIManager>
{
    /// <summary>A picture whose shorter side is more than so many times the reference height is of high definition.</summary>
    const float HighDefinitionFrom = 1.5f;

    static bool timeSystemIsScaled = true;
    static UIDefinition definition = UIDefinition.Invalid;
    static Size? referenceSize;

    static UIManager() =>
        Engine.Ended += static () =>
        {
            timeSystemIsScaled = ProcessControlEvents = true;
            definition = UIDefinition.Invalid;
            DefinitionScalar = 1;
            referenceSize = null;
            releasedMeshes.Clear();
        };

    /// <summary>Found once; it stays, whatever becomes of the window.</summary>
    public static UIDefinition Definition
    {
        get
        {
            if (definition == UIDefinition.Invalid)
                CalculateDefinition();
            return definition;
        }
    }

    /// <summary>Screen units for each reference unit.</summary>
    public static float DefinitionScalar { get; private set; } = 1;

    /// <summary>The picture in screen units: the reference size, grown along one side to the picture's shape.</summary>
    public static Size AspectCorrecUIReferenceSize => referenceSize ?? CalculateAspectCorrecUIReferenceSize();

    /// <summary>While it is off, controls hear of no click or release, and what is held is only let go; drags go on.</summary>
    public static bool ProcessControlEvents { get; set; } = true;

    public static bool HasInputControl() => UIRoot.HasInputControl();

    /// <summary>Says whether the screens slow down and stop with the game.</summary>
    public static void SetTimeSystem(bool scaled) => timeSystemIsScaled = scaled;

    /// <summary>Seconds that this frame covers for the screens.</summary>
    public static float GetDeltaTime() => timeSystemIsScaled ? Time.Delta : Time.UnscaledDelta;

    public static float GetSmoothDeltaTime() => timeSystemIsScaled ? Time.SmoothedDelta : Time.UnscaledDelta;

    public static void CalculateDefinition()
    {
        var high = Math.Min(Screen.Width, Screen.Height) > ProjectGlobals.uiReferenceHeight * HighDefinitionFrom;
        (definition, DefinitionScalar) = high ? (UIDefinition.HD, 2) : (UIDefinition.SD, 1);
    }

    public static Size CalculateAspectCorrecUIReferenceSize()
    {
        CalculateDefinition();
        var size = new Size(
            MathF.Max(ProjectGlobals.uiReferenceWidth, ProjectGlobals.uiReferenceHeight * Screen.Width / Screen.Height),
            MathF.Max(ProjectGlobals.uiReferenceHeight, ProjectGlobals.uiReferenceWidth * Screen.Height / Screen.Width)
        );
        return (referenceSize = size * DefinitionScalar).Value;
    }

    protected override void OnWake() => CalculateAspectCorrecUIReferenceSize();

    protected override void OnFrame()
    {
        UIRoot.ProcessInputs();
        UIFontManager.ProcessFontChange();
        AgeReleasedMeshes();
    }
}
