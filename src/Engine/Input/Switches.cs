namespace Vaskel;

/// <summary>Keys or buttons by number, held or not. Each changes at most once a frame, so no tap is missed.</summary>
sealed class Switches
{
    readonly bool[] held;
    readonly int[] changedInFrame;

    public Switches(int count)
    {
        held = new bool[count];
        changedInFrame = new int[count];
        Clear();
    }

    public bool Held(int number) => (uint)number < (uint)held.Length && held[number];

    public bool Pressed(int number) => Changed(number) && held[number];

    public bool Released(int number) => Changed(number) && !held[number];

    public bool Changed(int number) => (uint)number < (uint)held.Length && changedInFrame[number] == Time.FrameCount;

    public bool AnyChanged => changedInFrame.AsSpan().Contains(Time.FrameCount);

    public void Set(int number, bool down)
    {
        if ((uint)number >= (uint)held.Length || held[number] == down)
            return;
        held[number] = down;
        changedInFrame[number] = Time.FrameCount;
    }

    /// <summary>Hands whatever is held over to the other switches.</summary>
    public void MoveTo(Switches other)
    {
        for (var number = 0; number < held.Length; number++)
            other.held[number] |= held[number];
        Clear();
    }

    public void Clear()
    {
        Array.Clear(held);
        Array.Fill(changedInFrame, -1);
    }
}
