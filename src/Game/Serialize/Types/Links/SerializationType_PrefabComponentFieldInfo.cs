using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>A value that a link gives to a field.</summary>
sealed class SerializationType_PrefabComponentFieldInfo : ValueInfoForm<ComponentFieldInfo>;
