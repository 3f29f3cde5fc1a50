/// <summary>The meshes of one character that can be hit.</summary>
public sealed class DRCMCollection : ScriptComponent
{
    /// <summary>None until they are set. A copy of the character has its own.</summary>
    [Authored("drcms")]
    public List<DRCM>? DRCMS { get; private set; }

    public void SetDRCMs(IEnumerable<DRCM> _drcms) => DRCMS = [.. _drcms];
}
