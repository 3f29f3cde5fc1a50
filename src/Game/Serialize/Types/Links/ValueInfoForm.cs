using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>The form of a value that a link gives to a member of a component.</summary>
abstract class ValueInfoForm<T> : RecordForm<T>
    where T : ComponentValueInfo
{
    protected ValueInfoForm()
    {
        Key("i", info => info.componentIndex);
        Key("p", info => info.propertyPathReference);
        Key("v", info => info.valueData);
    }
}
