using System.Runtime.CompilerServices;

namespace Ulvar;

public sealed partial class InputManager
{
    /// <summary>
    /// One finger's last three samples. The middle one is reported, so that a sample without movement can be placed
    /// between its neighbours.
    /// </summary>
    struct TouchInformation(int fingerID)
    {
        // Both count up and wrap round the three slots. Negative means that there is nothing yet.
        int readIndex = -2;
        int writeIndex = -1;
        Samples samples;
        Sample lastValid; // the last reported sample in which the finger came down or moved

        public int FingerID { get; } = fingerID;

        public readonly bool Reported => readIndex >= 0;

        public readonly bool TouchBegan => Reported && Current.Phase == TouchPhase.Began;

        public readonly bool TouchActive => Reported && Current.Phase <= TouchPhase.Stationary;

        public readonly bool TouchEnded => Reported && Current.Phase >= TouchPhase.Ended;

        public readonly float TouchPressure => Reported ? Current.Pressure : 0;

        public readonly float TouchPressureMax => Reported ? Current.PressureMax : 0;

        public readonly Vector3 Position => Reported ? new Vector3(SmoothPosition(), 0) : MousePosition();

        public readonly Vector3 Velocity => Reported ? new Vector3(SmoothVelocity(), 0) : default;

        readonly Sample Current => samples[Slot(readIndex)];

        readonly Sample Previous => samples[Slot(readIndex + 2)];

        readonly Sample Next => samples[Slot(readIndex + 1)];

        /// <summary>Adds the newest sample, and reports the one before it.</summary>
        public void Refresh(in InputTouch touch)
        {
            if (Reported && Current.Phase <= TouchPhase.Moved)
                lastValid = Current;
            readIndex++;
            writeIndex++;
            samples[Slot(writeIndex)] = new Sample(
                Time.UnscaledNow,
                touch.phase,
                touch.position,
                VelocityOf(touch),
                touch.pressure,
                touch.maximumPossiblePressure
            );
        }

        /// <summary>After the finger is lifted, reports the sample that is still held back.</summary>
        public void CatchUp()
        {
            if (readIndex < writeIndex)
                readIndex++;
        }

        readonly Vector2 VelocityOf(in InputTouch touch)
        {
            if (touch.phase == TouchPhase.Began)
                return Vector2.Zero;
            return touch is { phase: TouchPhase.Moved, deltaTime: > 0 } && !touch.deltaPosition.Equals(Vector2.Zero)
                ? touch.deltaPosition / touch.deltaTime
                : lastValid.Velocity;
        }

        readonly Vector2 SmoothPosition()
        {
            if (Current.Phase != TouchPhase.Stationary)
                return Current.Position;
            if (Next.Phase == TouchPhase.Moved)
                return Blend.Linear(Before.Position, Next.Position, ShareOfWay);
            return Previous.Phase == TouchPhase.Moved
                ? Previous.Position + Previous.Velocity * (Current.Time - Previous.Time)
                : Current.Position;
        }

        readonly Vector2 SmoothVelocity() =>
            Current.Phase switch
            {
                TouchPhase.Began => Vector2.Zero,
                TouchPhase.Moved => Current.Velocity,
                TouchPhase.Stationary when Next.Phase == TouchPhase.Moved => Blend.Linear(
                    Before.Velocity,
                    Next.Velocity,
                    ShareOfWay
                ),
                TouchPhase.Stationary => Current.Velocity,
                _ => lastValid.Velocity,
            };

        /// <summary>The last movement before the finger rested.</summary>
        readonly Sample Before => Previous.Phase == TouchPhase.Moved ? Previous : lastValid;

        readonly float ShareOfWay => (Current.Time - Before.Time) / (Next.Time - Before.Time);

        static int Slot(int index) => index % Samples.Length;
    }

    readonly record struct Sample(
        float Time,
        TouchPhase Phase,
        Vector2 Position,
        Vector2 Velocity,
        float Pressure,
        float PressureMax
    );

    [InlineArray(Length)]
    struct Samples
    {
        public const int Length = 3;

        Sample first;
    }
}
