/*
 * Loads one row into each of three tables, loads them again under another ID, and checks that the
 * first ID is gone. Load has the managers queue their files before it answers them by hand.
 */
namespace Vaskel.Tests.Data;

public class WithdrawnRowTests
{
    [Fact]
    public void Rows_that_an_operator_has_withdrawn_are_unknown_after_the_next_load()
    {
        using var game = new CardGame();

        Load("old");
        Assert.Equal([true, true, true], Known("old"));
        Load("new");

        Assert.Equal([false, false, false], Known("old"));
    }

    static bool[] Known(string id) =>
        [
            TutorialManager.Instance.GetData(id) != null,
            WeaponManager.Instance.GetWeaponTypeSettings(id) != null,
            LanguageManager.Instance.LanguageDic.ContainsKey(id),
        ];

    static void Load(string id)
    {
        TutorialManager.Instance.LoadData();
        WeaponManager.Instance.LoadData();
        LanguageManager.Instance.LoadData1();
        var files = ServerDataManager.Instance.dataFileQueue;
        // The row carries the keys of all three tables, so any queued file can take it.
        while (files.Count > 0)
            files
                .Pop(0)
                .delText($$"""[{ "friendlyID": "{{id}}", "languageType": "{{id}}", "systemLanguage": "{{id}}" }]""");
    }
}
