/*
 * Sends posts, invitations, pictures and scores to the social network, and keeps the friends'
 * scores and pictures for the game to read. PostMessage and PostInvite log in first if need be,
 * and PostScore asks for the publish permission; the other calls either go straight to the network
 * or do nothing without a login. The results live on the single instance: HandleResult stores the
 * outcome of calls without a callback in lastResponse, while GetScores replaces the scores and
 * adds to the pictures.
 */
using System.Collections;
using System.Globalization;

// Posts, invitations and scores.
public sealed partial class UlvarFacebookManager
{
    const int FriendImageSize = 128;

    /// <summary>
    /// By the friend's numeric id. Pictures stay when the scores are replaced, so each one is
    /// fetched only until it has arrived.
    /// </summary>
    readonly Dictionary<long, Texture> friendImages = [];
    List<UlvarFacebookScoreEntry> scores = [];
    string lastResponse = "";
    bool publishPermissionDenied;

    public static IReadOnlyDictionary<long, Texture> FriendImages => Instance.friendImages;

    public static IReadOnlyList<UlvarFacebookScoreEntry> Scores => Instance.scores;

    /// <summary>Whether the player has refused; he isn't asked again in this run.</summary>
    public static bool PublishPermissionDenied => Instance.publishPermissionDenied;

    /// <summary>The result of the last call without a callback.</summary>
    public static string LastResponse() => Instance.lastResponse;

    /// <summary>
    /// Asks for the publish permission alone and judges the result by the permissions held
    /// afterwards, not by the outcome. The callback runs in each case, even after a refusal, so it
    /// has to check HavePublishActions itself.
    /// </summary>
    public static void PromptForPublish(Action? callback) =>
        Network.LogIn(
            [PublishPermission],
            outcome =>
            {
                if (outcome.Error != null)
                    Log.Error($"{Tag} PromptForPublish: {outcome.Error}");
                // Without a login the player has only left the login, which isn't a refusal, so he
                // can be asked again.
                if (Network.Login == null)
                    Log.Info($"{Tag} PromptForPublish: Not Logged In");
                else if (!HavePublishActions)
                {
                    Log.Info($"{Tag} PromptForPublish: Denied");
                    Instance.publishPermissionDenied = true;
                }
                callback?.Invoke();
            }
        );

    /// <summary>
    /// Doesn't log in by itself; PostMessage does that first.
    /// </summary>
    public static void Post(
        string message,
        string url,
        string caption,
        string icon,
        Action<SocialOutcome>? resultCallback
    ) => Network.Share(new SocialPost(message, url, caption, icon), resultCallback ?? HandleResult);

    /// <summary>Logs in first if necessary.</summary>
    public static void PostMessage(
        string message,
        string url,
        string caption,
        string icon,
        Action<bool>? resultCallback
    ) =>
        EstablishFacebookSession(isLoggedIn =>
        {
            if (isLoggedIn)
                Post(message, url, caption, icon, outcome => resultCallback?.Invoke(outcome.Succeeded));
            else
                resultCallback?.Invoke(false);
        });

    public static void PostInvite(string message, Action<SocialOutcome>? resultCallback) =>
        EstablishFacebookSession(isLoggedIn =>
        {
            // If the login fails, nothing is called, unlike in PostMessage, which answers false.
            if (isLoggedIn)
                Network.AskFriends("Select friends to invite", message, resultCallback ?? HandleResult);
        });

    public static void Invite(string applink, string imageurl) =>
        Network.Invite(
            applink,
            imageurl == "" ? null : imageurl,
            static outcome => Log.Info($"{Tag} Invite: {outcome}")
        );

    /// <summary>Posts a picture of the current screen.</summary>
    public static void PostScreenshot()
    {
        Instance.StartCoroutine(TakeAndPost());

        static IEnumerator TakeAndPost()
        {
            // The frame has to be fully drawn before its pixels are read, or the picture could be
            // incomplete.
            yield return Wait.EndOfFrame;
            var picture = new Texture2D(Screen.Width, Screen.Height);
            Graphics.ReadPixels(picture, 0, 0, Screen.Width, Screen.Height);
            var png = picture.EncodePng();
            // The encoded bytes are all that is needed from here on, so the texture is released
            // before the upload.
            picture.Destroy();
            Network.PostPhoto(png, HandleResult);
        }
    }

    /// <summary>
    /// Without a login the id is empty, but then the other overload asks for nothing.
    /// </summary>
    public static void GetProfilePicture(int width, int height, Action<Texture?> del) =>
        GetProfilePicture(UserId(), width, height, del);

    public static void GetProfilePicture(string FBID, int width, int height, Action<Texture?> del)
    {
        // Without a login del isn't called at all. Otherwise it has to cope with null in place of
        // a picture.
        if (IsLoggedIn())
            Network.GetPicture(FBID, width, height, del);
    }

    /// <summary>Asks for permission first, unless the player has refused it.</summary>
    public static void PostScore(int score, Action? del)
    {
        // There are three cases: send at once, ask and then send, or do nothing after an earlier
        // refusal. Only an answer from the network leads to del, so a caller mustn't wait for it.
        if (HavePublishActions)
            Send();
        else if (!PublishPermissionDenied)
            PromptForPublish(Send);

        void Send()
        {
            // Checked again because PromptForPublish calls this after a refusal too.
            if (!HavePublishActions)
                return;
            Network.PostScore(
                score,
                outcome =>
                {
                    Log.Info($"{Tag} PostScore Result: {outcome}");
                    del?.Invoke();
                }
            );
        }
    }

    /// <param name="del">Receives 0 if the player hasn't posted a score.</param>
    public static void GetScore(Action<int> del)
    {
        // Asks for all scores, since the player's own may stand anywhere in the list. Ids are
        // numbers there but text in UserId, so 1234 is compared as "1234". A missing list gives 0
        // as well, while without a login del isn't called.
        if (IsLoggedIn())
            Network.GetScores(int.MaxValue, all => del(all?.FirstOrDefault(one => IdOf(one) == UserId())?.Score ?? 0));
    }

    public static void GetScores(int limit, Action? resultCallback)
    {
        // Without this permission, or if the list can't be had, the old scores stay and the
        // callback isn't called.
        if (!HaveUserFriends)
            return;
        Network.GetScores(
            limit,
            all =>
            {
                if (all == null)
                {
                    Log.Error($"{Tag} The scores can't be had");
                    return;
                }
                Instance.scores =
                [
                    .. all.Select(static one => new UlvarFacebookScoreEntry(one.Name, one.User, one.Score)),
                ];
                // Only friends without a picture are asked for. The callback below doesn't wait
                // for the pictures, so a reader of FriendImages has to expect some to be missing
                // at first.
                foreach (var friend in all.Where(static one => !FriendImages.ContainsKey(one.User)))
                    GetProfilePicture(IdOf(friend), FriendImageSize, FriendImageSize, picture => Keep(friend, picture));
                resultCallback?.Invoke();
            }
        );

        static void Keep(SocialScore friend, Texture? picture)
        {
            // A failed picture isn't stored, so the next GetScores asks for it again.
            if (picture != null)
                Instance.friendImages[friend.User] = picture;
        }
    }

    /// <summary>
    /// The text is compared with UserId and sent as an id, so it mustn't depend on the device's
    /// culture.
    /// </summary>
    static string IdOf(SocialScore score) => score.User.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The first match counts, so an outcome with an error is stored as an error even if it is also
    /// marked as cancelled.
    /// </summary>
    static void HandleResult(SocialOutcome outcome) =>
        Instance.lastResponse = outcome switch
        {
            { Error: { } error } => $"Error Response:\n{error}",
            { Cancelled: true } => "Cancelled Response:\n",
            _ => "Success Response:\n",
        };
}

/// <summary>
/// The parameter names become the public property names, so renaming one changes what readers of
/// Scores see.
/// </summary>
public sealed record UlvarFacebookScoreEntry(string name, long id, int score);
