using System.Text.RegularExpressions;
using static ChatMessageTokeniser;

/// <summary>One line of a chat, with who wrote it, when, and what the player can do about it.</summary>
public sealed partial class XUIChatMessageText : XUIWidget
{
    const float CardHeight = 120;
    const int SecondsBetweenTimes = 10;

    public UIBorder? uiBorderBackground;
    public UIElement? uiImageSpeechLeft, // the mark of the player's own lines
        uiImageSpeechRight; // and of the others'
    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockType; // the sender's rank in the cartel
    public UITextBlock? uiTextBlockTime;
    public UITextBlock? uiTextBlockCartel;
    public UITextBlock? uiTextBlockMessage;
    public UIElement? uiElementMessage; // cuts the text off where it gets too high
    public UIElement? uiElementMiniCardParent;
    public XUICartelIcon? cartelIcon;
    public XUIButtonHelper? buttonPanel; // head and text
    public UIElement? uiElementMenu; // says that a click on it opens a menu
    public UIElement? uiElementAnswers; // to a request to join the cartel
    public XUIButtonHelper? buttonActionPositive;
    public XUIButtonHelper? buttonActionNegative;

    public ColourSet colourDefault = new();
    public ColourSet colourOwn = new();
    public ColourSet colourNegative = new();
    public ColourSet colourPosative = new();
    public ColourSet colourAdmin = new();

    static readonly Colour noColour = default; // the text sets none

    ChatHelpers.XUIChatMessageWindow? parentObject;
    MetaChatMessage chatMessage = new();
    XUIMiniCard? miniCard;
    string shownText = "";
    float nextTime;

    public MetaID? metaID => chatMessage.InternalID;

    /// <summary>A notice has no time, and so gets the earliest possible.</summary>
    public DateTime postTime => chatMessage.TimeStamp?.Time ?? default;

    bool IsAdminChat => chatMessage.MsgType == MetaChatType.AdminChat;

    /// <summary>Puts a line into a window's list; null for a kind that isn't shown.</summary>
    public static XUIChatMessageText? Create(
        ChatHelpers.XUIChatMessageWindow window,
        UIStackPanel stackPanel,
        int insertIndex,
        MetaChatMessage message
    )
    {
        if (
            message.MsgType == MetaChatType.CartelRequestCards
            || ObjectPoolManager.Instance.Instantiate(MenuController.uiPrefabs?.prefabChatMessageItem, null)
                is not { } copy
            || copy.Get<XUIChatMessageText>() is not { } line
        )
            return null;
        stackPanel.InsertChild(insertIndex, line.GetUI());
        line.parentObject = window;
        line.Populate(message);
        return line;
    }

    /// <summary>Shows a line as the server has it now.</summary>
    public void Populate(MetaChatMessage message)
    {
        chatMessage = message;
        ShowSender();
        ShowText();
        ShowButtons();
        nextTime = 0;
    }

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextTime)
            return;
        nextTime = Time.UnscaledNow + SecondsBetweenTimes;
        uiTextBlockTime.ShowText(
            postTime == default ? "" : MenuMode_Helpers.FormatTimeAgo(chatMessage.TimeStamp!.AbsSpanFromServer)
        );
    }

    protected override void OnDestroyed() => miniCard?.CleanUp();

    void ShowSender()
    {
        var (rank, cartel) = chatMessage.MsgType switch
        {
            MetaChatType.NewCartel when chatMessage.Rank != MetaCartelRank.Unknown => (
                MenuMode_Helpers.GetCartelRankAsText(chatMessage.Rank),
                ""
            ),
            MetaChatType.NewGlobal or MetaChatType.CartelJoinRequest => ("", chatMessage.CartelName?.text ?? ""),
            _ => ("", ""),
        };
        uiTextBlockType.ShowText(rank);
        uiTextBlockCartel.ShowText(cartel);
        cartelIcon?.GetUI().SetPresent(cartel != "");
        if (cartel != "")
            cartelIcon?.Show(chatMessage.CartelIcon);
    }

    void ShowText()
    {
        var key = chatMessage.MsgType switch
        {
            MetaChatType.CartelJoinRequest => "TX_CARTELMESSAGE_JoinRequest_Message",
            MetaChatType.AdminChat => chatMessage.Slot(1),
            _ => chatMessage.Slot(0),
        };
        var look = new TokenData { textColour = noColour, panelColour = noColour };
        var text = ExpandTokens(TextManager.Msg(key), tokenIndexBase: 1, chatMessage.Strs, look);
        var name = IsAdminChat ? TextManager.Msg(chatMessage.Slot(0)) : ChatHelpers.NameOrNone(chatMessage.FetchName());
        var isNews = look.type != TokenData.Type.Unknown; // of the sender, whose name begins the sentence

        shownText = text;

        // Neither text block reads tags in what players have typed; only the game's makers may use tags. News is a sentence
        // of the game's, in which the name is escaped, so that it runs as the game's language does.
        uiTextBlockName?.RichTextFormat = isNews;
        uiTextBlockName?.Text = isNews ? $"{UITextBlock.EscapeTags(name)} {UITextBlock.EscapeTags(text)}" : name;
        var mayHaveTags = IsAdminChat || chatMessage.IsUlvarMember;
        uiTextBlockMessage?.RichTextFormat = mayHaveTags;
        uiTextBlockMessage?.Text =
            isNews ? ""
            : mayHaveTags ? text
            : LongWord().Replace(text, $"$0{RichText.SoftHyphen}");
        uiElementMessage.SetPresent(!isNews);
        uiElementMessage?.MaxHeight = MetaConstsManager.metaConsts.chatMaximumMessageTextHeight;
        Paint(look);
        ShowCard(look.cardFID);
    }

    /// <summary>
    /// A stretch of a word after which the line may break; otherwise a web address or a sentence in Thai would run out
    /// of the chat. Leaves out scripts with joined letters, and those that break anywhere.
    /// </summary>
    [GeneratedRegex(@"(?:[!-~¡-ԯก-๛가-힣-[\p{M}]]\p{M}*){20}(?=[!-~¡-ԯก-๛가-힣-[\p{M}]])")]
    private static partial Regex LongWord();

    void Paint(TokenData look)
    {
        var isOwn = ChatHelpers.IsOwn(chatMessage);
        var hasSide = look.type == TokenData.Type.Unknown && !IsAdminChat;
        uiImageSpeechLeft.SetShown(hasSide && isOwn);
        uiImageSpeechRight.SetShown(hasSide && !isOwn);
        var set =
            look.type == TokenData.Type.Positive ? colourPosative
            : look.type == TokenData.Type.Negative ? colourNegative
            : IsAdminChat || chatMessage.IsUlvarMember ? colourAdmin
            : isOwn ? colourOwn
            : colourDefault;
        var name = look.textColour.A > 0 ? look.textColour : set.name;
        foreach (var part in (ReadOnlySpan<UIElement?>)[uiTextBlockName, uiImageSpeechLeft, uiImageSpeechRight])
            part.SetColour(name);
        uiBorderBackground.SetColour(look.panelColour.A > 0 ? look.panelColour : set.panel);
        uiTextBlockMessage.SetColour(set.text);
    }

    /// <summary>Shows a card that the sender is proud of.</summary>
    void ShowCard(string? friendlyID)
    {
        uiElementMiniCardParent.SetPresent(!string.IsNullOrEmpty(friendlyID));
        if (string.IsNullOrEmpty(friendlyID))
            return;
        if (miniCard == null && XUIMiniCard.Create(autoLoadImage: true) is { } card)
        {
            miniCard = card;
            card.SetSizeFromHeight(CardHeight);
            uiElementMiniCardParent?.AddChild(card.GetUI());
            Helper.SetLayer(card.SceneObject, MenuLayers.Overlay, recursive: true);
        }
        miniCard?.Populate(new FriendlyIDData(friendlyID));
        miniCard?.HideFooter();
        miniCard?.HideNew();
        miniCard?.EnablePreviewOnClick(default);
    }

    void ShowButtons()
    {
        var hasMenu = ChatLineMenu.IsFor(chatMessage);
        uiElementMenu.SetPresent(hasMenu);
        buttonPanel?.SetEventHandler(hasMenu ? _ => Menu().Show() : null);
        buttonPanel?.SetLongEventHandler(hasMenu ? _ => Menu().Reply() : null);
        buttonPanel?.InstallEventHandlers();
        uiElementAnswers.SetPresent(chatMessage.MsgType == MetaChatType.CartelJoinRequest);
        buttonActionPositive.OnClick(() => AnswerRequest(accept: true));
        buttonActionNegative.OnClick(() => AnswerRequest(accept: false));
    }

    ChatLineMenu Menu()
    {
        var place = UIUtility.CalculateRenderRect2(uiElementMenu!, uiSpace: false);
        var middle = new Vector2(place.X + place.Width / 2, place.Y + place.Height / 2);
        return new ChatLineMenu(chatMessage, shownText, parentObject, middle);
    }

    void AnswerRequest(bool accept)
    {
        var (window, request) = (parentObject, chatMessage.InternalID!);
        ChatHelpers.AskServer(
            done => ProfileManager.Instance.RequestActionJoinCartelRequest(request, accept, done),
            () => window?.RemoveMessage(request)
        );
    }

    /// <summary>The colours of one kind of line.</summary>
    public sealed class ColourSet
    {
        public Colour panel = Colour.White;
        public Colour name = Colour.White;
        public Colour text = Colour.White;
    }
}
