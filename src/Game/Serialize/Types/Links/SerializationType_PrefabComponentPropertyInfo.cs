using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>A value that a link gives to a property.</summary>
sealed class SerializationType_PrefabComponentPropertyInfo : ValueInfoForm<ComponentPropertyInfo>;
