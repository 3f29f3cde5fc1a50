/// <summary>Looks for faults in a served folder. The server does so at its start, and tests check what ships.</summary>
public static class TableCheck
{
    public static List<TableFault> Run(ServedTables served)
    {
        var tables = new TableContents(served);
        List<TableFault> faults = [];
        // Listed one by one, so that the test of the dependencies between server and game can follow them.
        TableRule[] rules =
        [
            new TablesAreThere(),
            new MembersAreKnown(),
            new WordsAreKnown(),
            new ConstantsMakeSense(),
            new LanguagesHaveTexts(),
            new CardsLeadOn(),
            new WeaponsMakeSense(),
            new BuffsAskWhatIsKnown(),
            new GoodsExist(),
            new PricesCanBeRead(),
            new MissionsCanBePlayed(),
            new ObjectivesCanBeMet(),
            new EnemiesAppear(),
            new MatchesCanBePlayed(),
            new LessonsEnd(),
            new OffersAreMade(),
        ];
        foreach (var rule in rules)
        {
            try
            {
                faults.AddRange(rule.Check(tables));
            }
            catch (InvalidDataException unreadable) // its message names the table
            {
                faults.Add(new TableFault(unreadable.Message, IsGrave: true));
            }
        }
        return [.. faults.Distinct()];
    }
}
