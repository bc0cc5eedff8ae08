using System.Net;
using Pexa.GameServer;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace LiveOps;

/// <summary>
/// Keeps the cloud profile up with the saved game. Saves come with every coin and pushes have a cooldown, so one upload
/// waits for its turn. Nothing is pushed before the cloud copy was seen, or while that copy is ahead or cannot be read. A copy that
/// the server has lost is made anew.
/// </summary>
internal sealed class CloudSync : Component
{
    private const float RetryDelay = 30;
    private static readonly TimeSpan s_waitAtQuit = TimeSpan.FromSeconds(1);

    // The last launch may have ended before its last push.
    private bool _hasChanges = true;
    private bool _isBusy;
    private bool _hasSeenCloud;
    private bool _isCopyUnreadable;
    /// <summary>The server has refused an upload, perhaps because it has lost the copy.</summary>
    private bool _looksAgain;
    private double _retryAt;
    /// <summary>The sound cloud copy of the last fetch, until it is imported or overwritten.</summary>
    private CloudData? _cloudCopy;

    private static GameServer Server => GameServer.Instance;
    private static DataManager Local => DataManager.Instance;
    private bool IsCloudAhead => _cloudCopy != null && Local.IsBehind(_cloudCopy);
    private bool HasWork => _hasChanges && Local.IsCloudSaveOn && Local.m_enableAutoSave && !IsCloudAhead && !_isCopyUnreadable;

    public void RequestUpload() => _hasChanges = true;

    /// <summary>Hands over the fetched copy if it is ahead of the local game. Otherwise only its purchases are kept; null then.</summary>
    public CloudData? TakeCopyIfAhead()
    {
        var copy = IsCloudAhead ? _cloudCopy : null;
        if (copy == null) KeepPurchases();
        _cloudCopy = null;
        return copy;
    }

    /// <summary>Looks at the cloud copy, or has the server create one. After a failure it is tried again with a later upload.</summary>
    public async Task FetchAsync()
    {
        _isBusy = true;
        var profile = await FetchWithLogin();
        var isSeen = Server.UserId.Length > 0 && (profile != null || Server.IsNewUser);
        if (isSeen)
        {
            _hasSeenCloud = true;
            _looksAgain = false;
            _cloudCopy = profile is { GameDatas.Count: > 0 } && IsReadable(profile) ? profile : null;
            _isCopyUnreadable = profile is { GameDatas.Count: > 0 } && _cloudCopy == null;
            if (_isCopyUnreadable)
                Log.Warning("The saved game on the server cannot be read. It stays there, and this game is not uploaded");
            Local.PlayerData.userId = Server.UserId;
        }
        Finish(isSeen);
    }

    protected override void OnCreated() => Application.Quitting += PushBeforeQuit;
    protected override void OnDestroyed() => Application.Quitting -= PushBeforeQuit;

    protected override void OnFrame()
    {
        if (_isBusy || Time.RealNow < _retryAt || !HasWork) return;
        if (!_hasSeenCloud || _looksAgain) FetchAsync().Forget(nameof(CloudSync));
        else if (!GameClientApi.ThrottlingEnabled || Server.CanMakeRequest(PUSH_DATA)) Push();
    }

    private void Push()
    {
        _isBusy = true;
        KeepPurchases();
        _hasChanges = false;
        Server.PushUserProfile(OnUserDataPushed: null, isAccepted =>
        {
            _looksAgain = !isAccepted;
            Finish(isAccepted);
        });
    }

    /// <summary>
    /// The copy will be overwritten: what was paid for on another machine goes along into the local game. It is granted at a start, for
    /// in a running game a screen may wait for a payment of its own.
    /// </summary>
    private void KeepPurchases()
    {
        if (_cloudCopy == null) return;
        new CarriedPurchases(ReadPlayer(_cloudCopy)).CarryInto(Local.PlayerData);
        _cloudCopy = null;
    }

    private void Finish(bool succeeded)
    {
        _isBusy = false;
        if (succeeded) return;
        _hasChanges = true;
        _retryAt = Time.RealNow + RetryDelay;
    }

    /// <summary>No later chance comes, so this push skips the cooldown. An earlier one must not arrive after it.</summary>
    private void PushBeforeQuit()
    {
        if (!_hasSeenCloud || !HasWork) return;
        Http.WaitForRequests(s_waitAtQuit);
        GameClientApi.Throttler.ResetRequest(PUSH_DATA);
        Push();
        Http.WaitForRequests(s_waitAtQuit);
    }

    /// <summary>Fetches the profile. When the tokens are refused, it logs in and fetches once more.</summary>
    private static async Task<CloudData?> FetchWithLogin()
    {
        var refused = false;
        GameClientApi.OnLoginRequired += NoteRefusal;
        var profile = await Fetch();
        GameClientApi.OnLoginRequired -= NoteRefusal;
        if (profile != null || !refused || Server.UserId.Length == 0) return profile;
        switch (await LogIn())
        {
            case HttpStatusCode.OK:
                GameClientApi.Throttler.ResetRequest(FETCH_PROFILE);
                return await Fetch();
            case HttpStatusCode.NotFound:
                return await Create();
            default:
                return null;
        }

        void NoteRefusal() => refused = true;
    }

    private static Task<CloudData?> Fetch()
    {
        var answer = new TaskCompletionSource<CloudData?>();
        Server.FetchUserProfile(answer.SetResult, onLost: () => Server.CreateUserProfile(answer.SetResult));
        return answer.Task;
    }

    private static Task<CloudData?> Create()
    {
        var answer = new TaskCompletionSource<CloudData?>();
        Server.CreateUserProfile(answer.SetResult);
        return answer.Task;
    }

    /// <summary>Gives the answer's status: <see cref="HttpStatusCode.NotFound"/> says that the server has lost the player.</summary>
    private static Task<HttpStatusCode> LogIn()
    {
        var answer = new TaskCompletionSource<HttpStatusCode>();
        GameClientApi.LoginRequest(Server.UserId, () => answer.SetResult(HttpStatusCode.OK), (status, _) => answer.SetResult(status));
        return answer.Task;
    }

    /// <summary>A copy needs its player record. That also says which level the copy has: an import would take it from there.</summary>
    private static bool IsReadable(CloudData profile)
    {
        if (!profile.GameDatas.ContainsKey(Local.PlayerModel.Key)) return false;
        try { profile.Level = ReadPlayer(profile).level; }
        catch (FormatException error)
        {
            Log.Warning(error.Message);
            return false;
        }
        return profile.Level > 0;
    }

    /// <summary>Throws a <see cref="FormatException"/> for a damaged record. One without a level gets 0.</summary>
    private static PlayerData ReadPlayer(CloudData profile)
    {
        var player = new PlayerData { level = 0 };
        FieldJson.ReadInto(GeneralJson.Write(profile.GameDatas[Local.PlayerModel.Key]), player);
        return player;
    }
}
