/*
 * Applies the records of a server reply to the data that ProfileManager holds. HandleMessages
 * switches on the record's CID: it deals with the session, the player's profile, cards and mission
 * stats, and passes what is left to HandleNewsOfOthers, which fills the holders that screens read.
 * A record that neither switch knows is ignored.
 */
using static MetaMessageResponseID;

public partial class ProfileManager
{
    /// <summary>Applies one record of a reply. An invalid record throws, and changes nothing.</summary>
    public void HandleMessages(CardMessageResponse dataLine)
    {
        switch (dataLine.CID)
        {
            // Before login or creation there is no session and hence no nonce to compare, so the
            // guard lets such a record drop through to the default and have no effect.
            case ResponseOpen when sessionID.ID.Length > 0:
                if (!Server.CheckRecMsgNonce(dataLine.Required<int>("N")))
                    throw new InvalidDataException("The reply is not the one that was due");
                break;
            case ResponseProfile:
                profile = dataLine.Payload<Profile>();
                break;
            case ResponseCard:
                AddCard(dataLine.Payload<MetaCard>());
                OnCardsChanged();
                break;
            case ResponseCards:
                // ConvertAll unwraps the entire list before the first Put, so a card that fails to
                // unwrap leaves the held cards as they were. OnCardsChanged then runs once for the
                // list, not once per card.
                dataLine.Payload<List<MetaCard>>().ConvertAll(Unwrap).ForEach(Put);
                OnCardsChanged();
                break;
            case ResponseRemoveCard:
                RemoveCard(dataLine.Payload<CardMessageInternalID>().IID);
                OnCardsChanged();
                break;
            case ResponseMetaMissionStats:
                AddMissionStats(dataLine.Payload<MetaMissionStat>());
                break;
            // Other commands miss this guard and are ignored. The list is emptied in place, and
            // later mission records fill it again through AddMissionStats.
            case ResponseCommand when dataLine.D is "CAMSD" or "CASMSD" or "CACMSD":
                MissionStats.Clear();
                break;
            case ResponseVeryRawRewards:
                VeryRawRewards = dataLine.Payload<MetaVeryRawRewards>();
                break;
            case ResponseNewHotTweaks:
                NewHotTweak = true;
                break;
            case ResponseTimeSync:
                Server.RetryTimeSync(dataLine.Payload<metaTimeSync>().TimeDiff);
                break;
            default:
                HandleNewsOfOthers(dataLine);
                break;
        }
    }

    void HandleNewsOfOthers(CardMessageResponse dataLine)
    {
        switch (dataLine.CID)
        {
            case ResponsePvP:
                PvpSearch = dataLine.Payload<MetaPvPSearch>();
                break;
            case ResponseMessages:
                messages = new InboxStore(); // the server always sends all of them
                dataLine.Payload<List<MetaMessage>>().ForEach(AddMessage);
                break;
            case ResponseChatMessage:
                ChatMessages = dataLine.Payload<List<MetaChatMessage>>();
                break;
            case ResponseCartelOverview:
                // May become null, whereas DropCartelOverviews leaves an empty list; callers of
                // GetCartelOverviews must allow for both.
                cartelOverviews = dataLine.Optional<List<MetaCartel>>("Cartels");
                break;
            case ResponseCartel:
                CartelData = dataLine.Optional<MetaCartel>("CartelData");
                break;
            case ResponseCartelMembers:
                CartelMembers = dataLine.Optional<List<MetaCartelMember>>("Members");
                break;
            case ResponseCartelCards:
                // Without a payload the list becomes empty, since CartelCards must not be null.
                CartelCards = dataLine.PayloadOrNone<List<MetaCard>>()?.ConvertAll(Unwrap) ?? [];
                break;
        }
    }

    sealed record CardMessageInternalID(MetaID IID);

    /// <param name="TimeDiff">The longest time, in seconds, that a probe may take and still set the clock.</param>
    sealed record metaTimeSync(int TimeDiff);
}
