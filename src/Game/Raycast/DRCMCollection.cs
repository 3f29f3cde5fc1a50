/// <summary>The meshes of one character that casts can hit.</summary>
public sealed class DRCMCollection : ScriptComponent
{
    /// <summary>Empty until they are set. A copy of the character has its own.</summary>
    [Authored("drcms")]
    public List<DRCM>? DRCMS { get; private set; }

    public void SetDRCMs(IEnumerable<DRCM> _drcms) => DRCMS = [.. _drcms];
}
