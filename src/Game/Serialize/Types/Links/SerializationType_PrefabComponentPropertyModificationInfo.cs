using Ulvar.PrefabLinkInternals;

namespace Ulvar;

/// <summary>A change to a link, as its author saw it.</summary>
sealed class SerializationType_PrefabComponentPropertyModificationInfo
    : ValueInfoForm<ComponentPropertyModificationInfo>;
