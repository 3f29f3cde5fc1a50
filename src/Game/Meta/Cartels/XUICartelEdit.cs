/// <summary>Founds a cartel, or lets those who may change it: its name, motto, rules and emblem.</summary>
public sealed class XUICartelEdit : XUIWidget
{
    public UITextBlock? uiTextBlockType;
    public UITextBlock? uiTextBlockMinTrophy;
    public XUIButtonHelper? buttonName;
    public XUIButtonHelper? buttonMotto;
    public XUIButtonHelper? buttonTypePrevious;
    public XUIButtonHelper? buttonTypeNext;
    public XUIButtonHelper? buttonMinTrophyPrevious;
    public XUIButtonHelper? buttonMinTrophyNext;
    public XUIEmblemPicker? pickerIcon;
    public XUIEmblemPicker? pickerPattern;
    public XUIEmblemPicker? pickerBaseColour;
    public XUIEmblemPicker? pickerPatternColour;
    public XUIEmblemPicker? pickerIconColour;
    public XUIEmblemPicker? pickerFrameColour;
    public XUIPurchaseButton? buttonAction;
    public XUICartelIcon? cartelIcon;

    /// <summary>
    /// Compared in Populate with the cartel that is asked for next, to tell a return to the same
    /// page from a move to another cartel.
    /// </summary>
    MetaID? edited; // the cartel whose details the page has; null for a new one
    Details? saved; // as the page has opened with them, or as they were last sent
    /// <summary>
    /// The emblem packed into one number. ShowEmblem sets it from the pickers, and Submit sends it.
    /// </summary>
    int workingIcon;
    MetaCartel.Accessibility workingAccess;
    int workingMinTrophy;
    /// <summary>
    /// Chooses the request in Submit and locks the name. Both Populate methods that are public set
    /// it before they call Populate, which reads it.
    /// </summary>
    bool editingExistingCartel;

    static MetaConsts Consts => MetaConstsManager.metaConsts;

    /// <summary>
    /// Built anew from the two lines and the working fields at each reading. As Details is a
    /// record, comparing this with the saved details compares the values, and so shows whether the
    /// player has changed anything.
    /// </summary>
    Details Working => new(NameLine.Text, MottoLine.Text, workingIcon, workingAccess, workingMinTrophy);

    // Made when first needed: the page may not have been shown yet.
    TypedLine NameLine =>
        field ??= new(buttonName, "TX_CARTEL_Create_DefaultName", static consts => consts.cartelMaxNameLength);

    TypedLine MottoLine =>
        field ??= new(buttonMotto, "TX_CARTEL_Create_DefaultDescription", static consts => consts.cartelMaxMottoLength);

    /// <param name="costToCreate">Such as "commodityCash:1000"; empty if it costs nothing.</param>
    public void PopulateForNewCartel(string costToCreate)
    {
        // Must come before Populate, which would otherwise enable or lock the name by the kind of
        // page that was open last.
        editingExistingCartel = false;
        // A null cartel stands for the one still to be founded, so an unfinished new cartel is
        // recognised as a draft in the same way as an edited one.
        Populate(null, new Details(MinTrophies: Consts.cartelCreateMinPlayerTrophy));
        // An empty cost becomes a cash price of 0, so the button is given a commodity in either
        // case.
        buttonAction?.PopulateForCommodity(
            costToCreate == ""
                ? XUIPurchaseButton.JoinCommodity(XUIPurchaseButton.CommodityType.Cash, 0)
                : costToCreate,
            TextManager.Msg("TX_CARTEL_Create_CreatePrompt")
        );
    }

    public void PopulateForEditing(CartelDataManager.CartelData cartel)
    {
        // Set before Populate so that the name button is disabled: the request that changes a
        // cartel carries no name.
        editingExistingCartel = true;
        Populate(
            cartel.InternalID,
            new Details(cartel.Name, cartel.Motto, cartel.Icon, cartel.Access, cartel.MinTrophies)
        );
        buttonAction?.PopulateForText(TextManager.Msg("TX_CARTEL_Create_SaveButton"));
    }

    public void Show() => SetPresence(true);

    public void Hide()
    {
        // Typing is broken off before the page is made inactive, so the keyboard doesn't go on
        // writing into a hidden line.
        CleanUp();
        SetPresence(false);
    }

    public void CleanUp()
    {
        // An unfinished line goes back to the text it had before typing began. Lines already ended
        // with Return stay, and Populate can find them as a draft.
        NameLine.Stop();
        MottoLine.Stop();
        cartelIcon?.CleanUp();
        foreach (var picker in Pickers())
            picker?.CleanUp();
    }

    public void AddButtonHandlers()
    {
        buttonName.OnClick(NameLine.Edit);
        buttonMotto.OnClick(MottoLine.Edit);
        buttonTypePrevious.OnClick(ChangeAccess); // there are only two
        buttonTypeNext.OnClick(ChangeAccess);
        // The lambda reads workingMinTrophy at the click, so each click goes on from the number
        // now shown, not from the one that was there when the handlers were added.
        buttonMinTrophyPrevious.OnClick(() => ShowMinTrophy(TrophiesBelow(workingMinTrophy, Consts)));
        buttonMinTrophyNext.OnClick(() => ShowMinTrophy(TrophiesAbove(workingMinTrophy, Consts)));
        buttonAction?.SetClickHandler(_ => Submit());
        buttonAction?.InstallEventHandlers();
    }

    public void RemoveButtonHandlers()
    {
        XUIButtonHelper?[] buttons =
        [
            buttonName,
            buttonMotto,
            buttonTypePrevious,
            buttonTypeNext,
            buttonMinTrophyPrevious,
            buttonMinTrophyNext,
        ];
        foreach (var button in buttons)
            button?.RemoveEventHandlers();
        buttonAction?.RemoveEventHandlers();
    }

    // An older cartel may require a number of trophies that is no longer allowed: any step leads back into the range.

    /// <summary>The next lower multiple of the step; below the minimum, the maximum.</summary>
    internal static int TrophiesBelow(int trophies, MetaConsts consts)
    {
        // A step of 0 in the constants would make the remainder below divide by zero, so the step
        // is at least 1.
        var step = Math.Max(1, consts.cartelCreateMinTrophyStep);
        // With a step of 100 and a range of 0 to 1000, 250 has a rest of 50 and goes to 200, while
        // 200 has no rest and goes down a whole step to 100. From 0 it would be -100, which wraps
        // to 1000. An old value of 5000 gives 4900, which is cut to 1000.
        var lower = trophies - (trophies % step is not 0 and var rest ? rest : step);
        return lower < consts.cartelCreateMinPlayerTrophy
            ? consts.cartelCreateMaxPlayerTrophy
            : Math.Min(lower, consts.cartelCreateMaxPlayerTrophy);
    }

    /// <summary>The next higher multiple of the step; above the maximum, the minimum.</summary>
    internal static int TrophiesAbove(int trophies, MetaConsts consts)
    {
        var step = Math.Max(1, consts.cartelCreateMinTrophyStep);
        // Whole division drops the rest: with a step of 100, both 200 and 250 give 2, and so 300.
        // With a maximum of 1000, a step up from 1000 gives 1100 and wraps to the minimum. A
        // result below the minimum is raised to it.
        var higher = (trophies / step + 1) * step;
        return higher > consts.cartelCreateMaxPlayerTrophy
            ? consts.cartelCreateMinPlayerTrophy
            : Math.Max(higher, consts.cartelCreateMinPlayerTrophy);
    }

    /// <summary>
    /// An entry is null where the page has no such picker, so callers must test for it.
    /// </summary>
    XUIEmblemPicker?[] Pickers() =>
        [pickerIcon, pickerPattern, pickerBaseColour, pickerPatternColour, pickerIconColour, pickerFrameColour];

    void SetPresence(bool shown)
    {
        SceneObject.Active = shown;
        GetUI().SetShown(shown);
    }

    /// <summary>What the player has changed and not yet sent is still there when he comes back from another page.</summary>
    void Populate(MetaID? cartel, Details current)
    {
        // Has to be worked out before edited is overwritten and the lines are filled. On the first
        // opening saved is null, so the untouched fields don't pass for a draft; for another
        // cartel the old changes are dropped.
        var isDraft = saved != null && cartel == edited && Working != saved;
        edited = cartel;
        // Details is a value, so this holds the draft as it is now, while the calls below
        // overwrite the fields that Working reads.
        var details = isDraft ? Working : current;
        NameLine.Set(details.Name);
        MottoLine.Set(details.Motto);
        buttonName?.EnableButton(!editingExistingCartel);
        ShowAccess(details.Access);
        ShowMinTrophy(details.MinTrophies);
        // Splits the icon code into its six parts, one for each picker, after fitting it to the
        // current constants.
        PopulatePickers(CartelEmblem.Of(details.Icon).Within(Consts));
        // Needs the pickers filled, as it reads their selections. It also puts the emblem together
        // again as the working code.
        ShowEmblem();
        // Taken from the page and not from the given details: if the emblem had to be adjusted,
        // that doesn't count as a change by the player. A draft keeps its older baseline, so it is
        // still a draft at the next visit.
        if (!isDraft)
            saved = Working;
    }

    /// <summary>
    /// Each picker gets its number of choices, the one selected, a way to draw an item, and
    /// ShowEmblem to run on a new choice.
    /// </summary>
    void PopulatePickers(CartelEmblem emblem)
    {
        var colours = XUICartelIcon.GetColours();
        pickerIcon?.Populate(Consts.cartelIconForegroundCount, emblem.Icon, Picture(isForeground: true), ShowEmblem);
        pickerPattern?.Populate(
            Consts.cartelIconBackgroundCount,
            emblem.Pattern,
            Picture(isForeground: false),
            ShowEmblem
        );
        pickerBaseColour?.Populate(colours.Length, emblem.BaseColour, Tint, ShowEmblem);
        pickerPatternColour?.Populate(colours.Length, emblem.PatternColour, Tint, ShowEmblem);
        pickerIconColour?.Populate(colours.Length, emblem.IconColour, Tint, ShowEmblem);
        pickerFrameColour?.Populate(colours.Length, emblem.FrameColour, Tint, ShowEmblem);

        // An item's index is also the index of its colour. The prefab of the item must have a
        // border with just this name.
        void Tint(XUIButtonHelper item, int index) =>
            Helper.FindInChildren<UIBorder>(item.SceneObject, "Border: Item").SetColour(colours[index]);

        // Gives a drawing method for either kind of picture. Inactive objects are searched too, so
        // that an item's icon is found while it is hidden.
        static Action<XUIButtonHelper, int> Picture(bool isForeground) =>
            (item, index) =>
                item.SceneObject.GetBelow<XUICartelIcon>(includeInactive: true)?.ShowPartial(index, isForeground);
    }

    /// <summary>
    /// Puts the selections of the pickers together into one code and shows it; a missing picker
    /// counts as 0.
    /// </summary>
    void ShowEmblem()
    {
        var emblem = new CartelEmblem(
            pickerBaseColour?.Selection ?? 0,
            pickerPatternColour?.Selection ?? 0,
            pickerIconColour?.Selection ?? 0,
            pickerFrameColour?.Selection ?? 0,
            pickerPattern?.Selection ?? 0,
            pickerIcon?.Selection ?? 0
        );
        cartelIcon?.Show(workingIcon = emblem.Code);
    }

    void ChangeAccess() =>
        ShowAccess(
            workingAccess == MetaCartel.Accessibility.AnyoneCanJoin
                ? MetaCartel.Accessibility.InviteOnly
                : MetaCartel.Accessibility.AnyoneCanJoin
        );

    void ShowAccess(MetaCartel.Accessibility access)
    {
        workingAccess = access;
        uiTextBlockType?.TextManagerMessage = MenuMode_Helpers.GetCartelAccessibilityAsManagedText(access);
    }

    void ShowMinTrophy(int trophies)
    {
        // The number itself is kept for the next step and for the request; the text block has only
        // its formatted form.
        workingMinTrophy = trophies;
        uiTextBlockMinTrophy?.Text = MenuMode_Helpers.FormatNumber(trophies);
    }

    void Submit()
    {
        // Trimmed through Set, so that the text shown, the text sent and the text later kept in
        // saved are the same.
        NameLine.Set(NameLine.Text.Trim());
        MottoLine.Set(MottoLine.Text.Trim());
        // A name that fails this check ends the attempt with a message, before anything is sent.
        // The name is checked first, so one message appears at a time.
        if (!Names.CanBeSeen(NameLine.Text))
        {
            CartelHelpers.Tell("BlankName");
            return;
        }
        if (!Names.CanBeSeen(MottoLine.Text))
        {
            CartelHelpers.Tell("BlankMotto");
            return;
        }
        var profile = ProfileManager.Instance;
        // The change request has no name among its arguments, which is why the name can be typed
        // only for a new cartel.
        if (editingExistingCartel)
            ChatHelpers.AskServer(
                done =>
                    profile.RequestChangeCartelDetails3(
                        MottoLine.Text,
                        workingIcon,
                        workingAccess,
                        workingMinTrophy,
                        location: 0,
                        done
                    ),
                OnChanged
            );
        else
            ChatHelpers.AskServer(
                done =>
                    profile.RequestCreateCartel3(
                        NameLine.Text,
                        MottoLine.Text,
                        workingIcon,
                        workingAccess,
                        workingMinTrophy,
                        location: 0,
                        done
                    ),
                OnCreated
            );
    }

    void OnChanged()
    {
        // What is on the page becomes the new baseline; without this, the next Populate would take
        // details already sent for a draft.
        saved = Working;
        CartelHelpers.Tell("Create_DetailsUpdated");
        CartelDataManager.Instance.CachePlayerCartel(null, forceRefresh: true);
    }

    void OnCreated()
    {
        // Without this, the details of the founded cartel would come back as a draft when the page
        // for a new cartel is next opened.
        saved = Working;
        // Read from the profile, so it relies on the reply having brought the new cartel there
        // already. The page to open and the analytics entry use this same value.
        var founded = ProfileManager.Instance.GetProfile().CartelUID;
        CartelHelpers.OnCartelChanged(_ => MenuMode_Cartel.ShowForCartel(founded));
        AnalyticsDataManager.Instance.LogClanChange(null, founded?.ID, "create", null, 0);
    }

    /// <summary>
    /// The defaults are those of a blank new cartel. A field added here takes part in the test for
    /// a draft, so Working must fill it too.
    /// </summary>
    readonly record struct Details(
        string Name = "",
        string Motto = "",
        int Icon = 0,
        MetaCartel.Accessibility Access = MetaCartel.Accessibility.AnyoneCanJoin,
        int MinTrophies = 0
    );
}
