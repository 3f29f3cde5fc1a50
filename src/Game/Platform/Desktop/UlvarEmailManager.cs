/// <summary>
/// Opens a mail draft through Browser, with an empty recipient if no address is given.
/// </summary>
public static class UlvarEmailManager
{
    public static void ShowComposer(string subject, string body) => ShowComposer("", subject, body);

    public static void ShowComposer(string toAddress, string subject, string body) =>
        Browser.Compose(toAddress, subject, body);
}
