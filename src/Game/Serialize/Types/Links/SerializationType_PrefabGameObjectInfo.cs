using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>An object that a link adds to its copy.</summary>
sealed class SerializationType_PrefabGameObjectInfo : RecordForm<PrefabGameObjectInfo>
{
    public SerializationType_PrefabGameObjectInfo() => Key("g", info => info.gameObject);
}
