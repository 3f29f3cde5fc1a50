public partial class CardDefinitionManager
{
    /// <summary>All definitions of one kind of card.</summary>
    public sealed class CardDefinitionContainer
    {
        readonly Dictionary<string, CardDefinition> friendlyIDToCardDefinitionMap = [];

        /// <summary>In the order of the table.</summary>
        public IReadOnlyList<CardDefinition> RawDefinitions { get; private set; } = [];

        /// <summary>The type that the first definition gives.</summary>
        public string CardType => RawDefinitions is [var first, ..] ? first.cardType : "";

        public CardDefinition? CardDefinition(string? friendlyID) =>
            friendlyID == null ? null : friendlyIDToCardDefinitionMap.GetValueOrDefault(friendlyID);

        /// <summary>If several definitions share a name, look-ups find the last. Drops those without a name.</summary>
        internal void AddDefinitions<T>(IEnumerable<T> definitions)
            where T : CardDefinition
        {
            RawDefinitions = RawDefinitions.Cast<T>().Union(definitions).Where(IsNamed).ToArray();
            friendlyIDToCardDefinitionMap.EnsureCapacity(RawDefinitions.Count);
            foreach (var definition in RawDefinitions)
                friendlyIDToCardDefinitionMap[definition.friendlyID] = definition;
        }

        static bool IsNamed(CardDefinition? definition) => definition is { friendlyID.Length: > 0 };
    }
}
