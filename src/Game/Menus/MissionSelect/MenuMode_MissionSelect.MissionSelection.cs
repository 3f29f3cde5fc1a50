public sealed partial class MenuMode_MissionSelect
{
    /// <summary>What the player has picked, kept from one visit to the next: a region, and in it a mission of each type.</summary>
    public static class MissionSelection
    {
        static readonly Dictionary<string, TypeSetup> typeSetupTable = [];

        /// <summary>Changing the region forgets what was picked in the old one.</summary>
        public static string RegionID
        {
            get;
            set
            {
                if (value != field)
                    typeSetupTable.Clear();
                field = value;
            }
        } = "";

        public static string MissionType
        {
            get => field == "" ? MissionManager.rifleMissionType : field;
            set;
        } = "";

        public static string SetID
        {
            get => OfType.SetID;
            set => OfType = OfType with { SetID = value };
        }

        public static string MissionID
        {
            get => OfType.MissionID;
            set => OfType = OfType with { MissionID = value };
        }

        /// <summary>The index of the type's newest mission, when its missions were last listed.</summary>
        public static int LastPlayable
        {
            get => OfType.LastPlayable;
            set => OfType = OfType with { LastPlayable = value };
        }

        static TypeSetup OfType
        {
            get => typeSetupTable.GetValueOrDefault(MissionType, new TypeSetup("", "", 0));
            set => typeSetupTable[MissionType] = value;
        }

        public static void ClearTypeSelection() => SetID = MissionID = "";

        /// <summary>Makes the next visit show the newest mission of a type.</summary>
        public static void PointAtNewest(string regionID, string missionType)
        {
            const int beyondAny = 999;
            RegionID = regionID;
            MissionType = missionType;
            LastPlayable = beyondAny;
        }

        internal static void Forget()
        {
            RegionID = MissionType = "";
            typeSetupTable.Clear();
        }

        readonly record struct TypeSetup(string SetID, string MissionID, int LastPlayable);
    }
}
