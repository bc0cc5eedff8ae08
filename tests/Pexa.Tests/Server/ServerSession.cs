/*
 * Prepares an app in which HTTP calls are answered from a queue instead of a network. A test
 * queues answers with Answer, makes its calls, lets Settle run the app and reads Sent and Heard.
 * The callbacks Ok, Failed, Refused and Error all write to Heard, so order and number of answers
 * can be checked in one list.
 */
using Pexa.GameServer;

namespace PexaTests;

/// <summary>An app whose game server is a list of prepared answers. The player is known to it as "me".</summary>
public abstract class ServerSession : IDisposable
{
    protected const string Address = "http://server.test";

    protected readonly HeadlessApp App = new();
    /// <summary>
    /// The two slashes at the end are deliberate input: requests must still have just one between
    /// address and path.
    /// </summary>
    protected readonly GameServerSetting Setting = new() { serverUrl = Address + "//", packageName = "pk" };
    protected readonly List<HttpCall> Sent = [];
    /// <summary>What the callbacks were given, in order.</summary>
    protected readonly List<string> Heard = [];

    private readonly Queue<HttpResult> _answers = [];

    protected ServerSession()
    {
        // One above Error keeps expected errors off the console. The level is static, so Dispose
        // has to set it back.
        Log.ConsoleLevel = LogLevel.Error + 1;
        Assets.Register(nameof(GameServerSetting), () => Setting);
        Preferences.Set(SmallFront.PREFS_USER_ID, "me");
        // Answers are handed out in the order of the requests. Once the queue is empty, each call
        // gets status 200 and an empty object, so a test prepares only the answers it cares about.
        Http.StandIn = call =>
        {
            Sent.Add(call);
            return _answers.TryDequeue(out var answer) ? answer : new(200, "{}");
        };
    }

    /// <summary>Made on first use, so that a test can change the stored identity before.</summary>
    protected SmallFront Front
    {
        get
        {
            // The front is stored in the field while the scene object is being built, so later
            // reads return the same instance.
            if (field == null) Scenes.Active.Add(new SceneObject("Server") { (field = new()) });
            return field;
        }
    }

    /// <summary>
    /// Status 0 and those from 400 on carry the error text "client error", which callers hear if
    /// the body is empty. A header name given twice throws.
    /// </summary>
    protected void Answer(int status, string body = "", params (string Name, string Value)[] headers) => _answers.Enqueue(
        new(status, body, status is 0 or >= 400 ? "client error" : null, headers.ToDictionary(static h => h.Name, static h => h.Value)));

    protected void Ok(object? value) => Heard.Add($"ok {value}");
    protected void Failed() => Heard.Add("failed");
    protected void Refused(string message) => Heard.Add("failed " + message);
    protected void Error(System.Net.HttpStatusCode status, string message) => Heard.Add($"{(int)status} {message}");

    protected void Settle() => App.Run(.2f);

    public void Dispose()
    {
        App.Dispose();
        Log.ConsoleLevel = LogLevel.Info;
    }

    protected sealed class SmallFront : GameServerBase<SimpleUserData>
    {
        /// <summary>
        /// Set to empty to make the front wait for an attribution id.
        /// </summary>
        public string AdjustId { get; set; } = "adid";

        protected override SimpleUserData GetLocalUserData() => new();
        protected override int GetCurrentLevel() => 7;
        protected override PlayerInfo GetPlayerInfo() => new() { Name = "Ann" };
        protected override string GetAdjustId() => AdjustId;
        protected override string GetDeviceId() => "device";
    }
}
