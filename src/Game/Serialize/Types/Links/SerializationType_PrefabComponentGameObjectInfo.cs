/*
 * Lists the settings under one-letter keys; a key that the document lacks leaves its member as it
 * was.
 */
using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>Settings that a link gives to an object.</summary>
sealed class SerializationType_PrefabComponentGameObjectInfo : RecordForm<ComponentGameObjectInfo>
{
    public SerializationType_PrefabComponentGameObjectInfo()
    {
        // Flags 1 and 4 together are written as the number 5, and the cast back restores both.
        Derived(
            "f",
            static info => (int)info.componentGameObjectFlags,
            static (info, flags) => info.componentGameObjectFlags = (ComponentGameObjectFlags)flags
        );
        Key("l", info => info.layer);
        Key("t", info => info.tagStringReference);
        Key("e", info => info.staticEditorFlags);
        Key("n", info => info.navMeshLayer);
    }
}
