using System.ComponentModel;
using LiveOps.UI;
using Pexa;
using Pexa.Advertisement.Max;
using Vantle.Service;
using static LiveOps.IDs;

namespace LiveOps;

// Options outside a level: the player's segment, ads, events, remote values and the clock.
public sealed partial class DebugOptions
{
    private const int StarsOfAFullChest = 500;

    private static readonly JsonOptions s_remoteConfigJsonSettings = JsonOptions.Indented | JsonOptions.SkipLoops | JsonOptions.NoNulls;

    public const string SERVER_API_CATEGORY = "System/Server API";

    private ServerAPIOptions? m_serverApiOptions;

    /// <summary>The user segment to switch to.</summary>
    [Category("User")] public UserSegment GroupID { get; set; } = UserSegment.us_Ads;
    [Category("User")] public void SetUserSegmentGroupID() => Player.SetUserSegmentation(GroupID, start: false);
    [Category("User")] public void ShowUserSegmentGroupID() => Toast($"User Segment Group ID: {Player.UserSegmentation}");

    /// <summary>Raises the same events as a purchase.</summary>
    [Category("SDK")]
    public void ToggleRemoveAds()
    {
        Player.NoAds = !Player.NoAds;
        if (Player.NoAds) EventDispatcher.Raise(new ClaimRewardsEvent([new(RwType.r_NoAds, 0, 1)]));
    }

    [Category("SDK")]
    public void ShowPanelADVisualizer()
    {
        UncoverSdkScreens();
        _ = GameServer.Instance; // registers the identity that the server's page shows
        SdkDebugger.Show();
    }

    [Category("SDK")]
    public void ShowMaxMediationDebugger()
    {
        UncoverSdkScreens();
        IGlobalService<IAdMediation>.Global?.ShowDebugger();
    }

    [Category("SDK")] public void ShowBanner() => IGlobalService<IAdService>.Global?.ShowBanner();
    [Category("SDK"), DisplayName("Log Misc Campaign")] public void LogMiscInfo() => Log.Info(Data.MiscModel.data.ToJson());

    [Category("LiveOps")] public void Add500StarChest() => Data.AddStars(StarsOfAFullChest);
    [Category("LiveOps")] public void Add5Collection() => DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel += 5;
    [Category("LiveOps")] public void ResetCollection() => Data.QuestsModel.ResetCollection();
    [Category("LiveOps")] public void NextDay() => AddOneDay();

    private static string RemoteConfigJson => GeneralJson.Write(Data.RemoteConfig, s_remoteConfigJsonSettings);

    [Category("Remote Config"), DisplayName("Print Remote Config (JSON)")]
    public void PrintRemoteConfigJson() => Log.Info("[RemoteConfig] === Parsed Values ===\n" + RemoteConfigJson);

    [Category("Remote Config"), DisplayName("Copy Remote Config (JSON)")]
    public void CopyRemoteConfigJson()
    {
        Application.Clipboard = RemoteConfigJson;
        Toast("Remote Config JSON copied to clipboard");
    }

    [Category("Remote Config")] public void PrintRawFirebaseValues() => RFirebaseRemote.LogFetchedData();

    [Category("Remote Config"), DisplayName("Print Korea Theme State")]
    public void PrintKoreaThemeState() => Log.Info(
        $"[KoreaTheme] session theme:{KoreaThemeConfig.ThemeEnabled} item:{KoreaThemeConfig.ItemEnabled}"
        + $" | cached for next session theme:{KoreaThemeConfig.CachedTheme} item:{KoreaThemeConfig.CachedItem}");

    [Category("Remote Config"), DisplayName("Toggle Korea Theme (Next Session)")]
    public void ToggleKoreaThemeNextSession()
    {
        var enabled = !KoreaThemeConfig.CachedTheme;
        KoreaThemeConfig.OverrideCacheForNextSession(enabled, enabled);
        Toast($"Korea theme = {enabled} from next session");
    }

    [Category("Cheat Time")] public string Now => TimeHelper.GetNow(utcTime: false).ToString();
    [Category("Cheat Time")] public bool CheatTime { get => TimeHelper.Cheat.Value; set => TimeHelper.Cheat.Value = value; }
    [Category("Cheat Time")] public int DayCheat { get => TimeHelper.DayCheat.Value; set => TimeHelper.DayCheat.Value = value; }
    [Category("Cheat Time")] public int HourCheat { get => TimeHelper.HourCheat.Value; set => TimeHelper.HourCheat.Value = value; }
    [Category("Cheat Time")] public int MinuteCheat { get => TimeHelper.MinuteCheat.Value; set => TimeHelper.MinuteCheat.Value = value; }

    /// <summary>For everything that waits for a new day; the clock stays.</summary>
    [Category("Cheat Time")]
    public void AddOneDay()
    {
        Data.RewardModel.data.dailyRw.dateClaimed = 0; // the date stays, and would keep the next daily gift shut
        Data.DataCollection.session.AddOneDay();
    }

    [Category("System")] public bool EnableLog { get => Debug.Enabled; set => Debug.Enabled = value; }
    [Category("System")] public string InstallationID => RFirebase.InstallationID;
    [Category("System")] public void CopyInstallationID() => Application.Clipboard = InstallationID;

    private static void UncoverSdkScreens() => Scenes.FindFirst<DebugConsole>()?.Owner.Destroy();

    private static void Toast(string text) => MessagesManager.Instance.ShowToast(text);

    [Category("System"), DisplayName("Server API"), Sort(6)]
    public bool ToggleServerAPI { get => m_serverApiOptions != null; set => ShowContainer(ref m_serverApiOptions, value); }
}
