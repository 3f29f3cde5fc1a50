/// <summary>What the lists of cartels and of their members have in common.</summary>
static class CartelRows
{
    const float TintAlpha = 254 / 255f;

    /// <summary>Puts a pooled copy of a row's template into a list; null if the pool is empty.</summary>
    public static T? Take<T>(SceneObject? template, UIPanel list, int index)
        where T : Component
    {
        if (ObjectPoolManager.Instance.Instantiate(template, parent: null) is not { } copy)
            return null;
        list.InsertChild(index, copy.Get<UIElement>());
        return copy.Get<T>();
    }

    /// <summary>Gives all rows back.</summary>
    public static void Clear(UIPanel? list)
    {
        foreach (var row in list?.Children.ToArray() ?? [])
            MenuMode_Helpers.DestroyUIObject(row.SceneObject, removeFromParentUI: true);
    }

    /// <summary>Makes the player's own row stand out.</summary>
    public static void Tint(UIElement[] elements, bool isOwn)
    {
        foreach (var element in elements)
            element.SetColour((isOwn ? UIPalette.cO : UIPalette.cGyM) with { A = TintAlpha });
    }

    public static void ShowAccess(MetaCartel.Accessibility access, UIImage? padlock, UITextBlock? text)
    {
        var isOpen = access == MetaCartel.Accessibility.AnyoneCanJoin;
        padlock?.AtlasSprite = isOpen ? "MET_Icon_Padlock_Open" : "MET_Icon_Padlock_Closed";
        padlock.SetColour(isOpen ? UIPalette.cG : UIPalette.cRL);
        text?.Text = TextManager.Msg(MenuMode_Helpers.GetCartelAccessibilityAsManagedText(access));
    }

    public static string MembersText(int members, bool isOwn) =>
        UIPalette.Expand(
            MenuMode_Helpers
                .WithValue($"TX_CARTEL_Info_MembershipExpanded{(isOwn ? "Own" : "")}", members)
                .Replace("<MAX>", MenuMode_Helpers.FormatNumber(MetaConstsManager.metaConsts.cartelMaxMembers))
        );
}
