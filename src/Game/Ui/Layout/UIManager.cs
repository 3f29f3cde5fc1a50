/// <summary>The clock and the measures that all screens share. Distributes the touches each frame.</summary>
[RunOrder(-100)]
public sealed partial class UIManager : MonoSingletonAuto<UIManager>
{
    /// <summary>A picture whose shorter side exceeds the reference height by this factor has high definition.</summary>
    const float HighDefinitionFrom = 1.5f;

    static bool timeSystemIsScaled = true;
    static UIDefinition definition = UIDefinition.Invalid;
    static Size? referenceSize;

    static UIManager() =>
        Engine.Ended += static () =>
        {
            timeSystemIsScaled = ProcessControlEvents = true;
            ProcessesControlEventsSince = double.NegativeInfinity;
            definition = UIDefinition.Invalid;
            DefinitionScalar = 1;
            referenceSize = null;
            releasedMeshes.Clear();
        };

    /// <summary>Determined once; it stays the same if the window changes.</summary>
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

    /// <summary>The picture in screen units: the reference size, extended to the picture's aspect ratio.</summary>
    public static Size AspectCorrecUIReferenceSize => referenceSize ?? CalculateAspectCorrecUIReferenceSize();

    /// <summary>While off, controls get no clicks or releases and held ones are only let go; drags continue.</summary>
    public static bool ProcessControlEvents
    {
        get;
        set
        {
            if (value && !field)
                ProcessesControlEventsSince = Time.PreciseUnscaledNow;
            field = value;
        }
    } = true;

    /// <summary>In unscaled time.</summary>
    public static double ProcessesControlEventsSince { get; private set; } = double.NegativeInfinity;

    public static bool HasInputControl() => UIRoot.HasInputControl();

    /// <summary>Sets whether the screens slow down and stop with the game.</summary>
    public static void SetTimeSystem(bool scaled) => timeSystemIsScaled = scaled;

    /// <summary>The length of this frame for the screens, in seconds.</summary>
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
