using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>A component that a link changes or adds.</summary>
sealed class SerializationType_PrefabComponentInfo : RecordForm<PrefabComponentInfo>
{
    public SerializationType_PrefabComponentInfo()
    {
        Key("t", info => info.typeReference);
        Key("c", info => info.create);
    }
}
