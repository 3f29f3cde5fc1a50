/// <summary>One line of praise for a weapon.</summary>
public sealed class XUISalesInfoSpecialty : XUIWidget
{
    public UITextBlock uiTextBlockSpecialty = null!;

    public void PopulateSpecialty(string name) =>
        uiTextBlockSpecialty.Text = TextManager.Msg($"TX_WEAPON_Statistic_{name}");
}
