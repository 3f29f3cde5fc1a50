/// <summary>The meshes of one character that can be hit.</summary>
public sealed class DRCMCollection : ScriptComponent
{
    /// <summary>None until they are set.</summary>
    public List<DRCM>? DRCMS { get; private set; }

    public void SetDRCMs(IEnumerable<DRCM> _drcms) => DRCMS = [.. _drcms];
}
