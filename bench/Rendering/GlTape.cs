using System.Runtime.InteropServices;

namespace Vaskel.Bench;

/// <summary>
/// Records the OpenGL calls of a frame and plays them again, with nothing else around them. What the frame wrote into
/// buffers is still there, so it must be played before the next frame. Passing a function more than it takes is sound on
/// x64 processors outside of Windows.
/// </summary>
public sealed unsafe class GlTape
{
    static readonly string[] ofNumbers =
    [
        "glBindFramebuffer",
        "glViewport",
        "glClear",
        "glDepthMask",
        "glColorMask",
        "glEnable",
        "glDisable",
        "glScissor",
        "glBlendFuncSeparate",
        "glCullFace",
        "glFrontFace",
        "glUseProgram",
        "glBindVertexArray",
        "glBindBuffer",
        "glVertexAttribPointer",
        "glDrawElementsInstancedBaseVertex",
        "glActiveTexture",
        "glBindTexture",
        "glBlitFramebuffer",
        "glBufferSubData",
    ];

    static readonly string[] ofFractions = ["glClearColor", "glPolygonOffset", "glUniform1f", "glUniform4f"];

    static readonly string[] thatDraw = ["glDrawElementsInstancedBaseVertex", "glClear", "glBlitFramebuffer"];

    readonly List<Delegate> kept = [];
    readonly List<Call> calls = [];
    readonly bool silent;
    bool recording;

    /// <param name="silent">Nothing is drawn: what is left is the caller's own work.</param>
    public GlTape(bool silent = false) => this.silent = silent;

    delegate void Numbers(nint a, nint b, nint c, nint d, nint e, nint f, nint g, nint h, nint i, nint j);

    delegate void Fractions(nint place, float a, float b, float c, float d);

    readonly record struct Call(nint Function, nint[]? Numbers, nint Place, Vector4 Fractions);

    public nint Find(string name)
    {
        var function = Window.FindFunction(name);
        Delegate? watched = null;
        if (ofNumbers.Contains(name))
            watched = new Numbers(
                (a, b, c, d, e, f, g, h, i, j) => Pass(name, function, [a, b, c, d, e, f, g, h, i, j])
            );
        else if (ofFractions.Contains(name))
            watched = new Fractions((place, a, b, c, d) => Pass(function, place, new Vector4(a, b, c, d)));
        if (watched == null)
            return function;
        kept.Add(watched);
        return Marshal.GetFunctionPointerForDelegate(watched);
    }

    public void Record(Action frame)
    {
        calls.Clear();
        recording = true;
        frame();
        recording = false;
    }

    public void Play()
    {
        foreach (var call in calls)
        {
            if (call.Numbers is { } n)
                Send(call.Function, n);
            else
                Send(call.Function, call.Place, call.Fractions);
        }
    }

    void Pass(string name, nint function, ReadOnlySpan<nint> n)
    {
        if (!silent || !thatDraw.Contains(name))
            Send(function, n);
        if (!recording)
            return;
        nint[] copy = [.. n];
        if (name == "glBufferSubData")
        {
            // The frame's values are in memory that the next call may use again.
            copy[3] = (nint)NativeMemory.Alloc((nuint)n[2]);
            new ReadOnlySpan<byte>((void*)n[3], (int)n[2]).CopyTo(new Span<byte>((void*)copy[3], (int)n[2]));
        }
        calls.Add(new Call(function, copy, 0, default));
    }

    void Pass(nint function, nint place, Vector4 fractions)
    {
        Send(function, place, fractions);
        if (recording)
            calls.Add(new Call(function, null, place, fractions));
    }

    static void Send(nint function, ReadOnlySpan<nint> n) =>
        ((delegate* unmanaged<nint, nint, nint, nint, nint, nint, nint, nint, nint, nint, void>)function)(
            n[0],
            n[1],
            n[2],
            n[3],
            n[4],
            n[5],
            n[6],
            n[7],
            n[8],
            n[9]
        );

    static void Send(nint function, nint place, Vector4 f) =>
        ((delegate* unmanaged<nint, float, float, float, float, void>)function)(place, f.X, f.Y, f.Z, f.W);
}
