/// <summary>The stake as a row of bolts, lit up to the player's choice. Finds its buttons by name.</summary>
public sealed class XUIEnergyCost
{
    const int Choices = 3;

    readonly XUIButtonHelper?[] buttons;

    /// <param name="onChosen">Gets the stake.</param>
    public XUIEnergyCost(UIElement root, Action<int> onChosen)
    {
        buttons = [.. Enumerable.Range(1, Choices).Select(Find)];
        for (var i = 0; i < Choices; i++)
        {
            var cost = ArenaManager.costStaminaMin + i;
            buttons[i].OnClick(() => onChosen(cost));
        }

        XUIButtonHelper? Find(int number) =>
            Helper.FindInChildren<XUIButtonHelper>(root.SceneObject, $"Button: Cost {number}");
    }

    /// <param name="takesClicks">False once a match is being prepared, since its stake is then fixed.</param>
    public void Populate(int cost, bool takesClicks)
    {
        for (var i = 0; i < Choices; i++)
        {
            if (buttons[i] is not { } button)
                continue;
            var isLit = cost >= ArenaManager.costStaminaMin + i;
            button.SelectButton(isLit);
            Helper
                .FindInChildren<UIImage>(button.SceneObject, "Image")
                ?.AtlasSprite = isLit ? "MET_commodityEnergy" : "MET_Stamina_Empty";
            if (takesClicks)
                button.InstallEventHandlers();
            else
                button.RemoveEventHandlers();
        }
    }
}
