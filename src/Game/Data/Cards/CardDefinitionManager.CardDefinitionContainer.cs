public partial class CardDefinitionManager
{
    /// <summary>All definitions of one kind of card.</summary>
    public sealed class CardDefinitionContainer
    {
        readonly Dictionary<string, CardDefinition> friendlyIDToCardDefinitionMap = [];

        /// <summary>In the order of the table.</summary>
        public IReadOnlyList<CardDefinition> RawDefinitions { get; private set; } = [];

        /// <summary>What the first of them calls its kind.</summary>
        public string CardType => RawDefinitions is [var first, ..] ? first.cardType : "";

        public CardDefinition? CardDefinition(string? friendlyID) =>
            friendlyID == null ? null : friendlyIDToCardDefinitionMap.GetValueOrDefault(friendlyID);

        /// <summary>Of several definitions with one name, the last is the one found. One without a name is none.</summary>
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
