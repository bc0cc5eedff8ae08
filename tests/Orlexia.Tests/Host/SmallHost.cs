namespace OrlexiaTests;

/// <summary>
/// The least that a game must offer a module: levels, a clock, a wallet and a place for popups. It has none of the optional
/// services for sound, texts, pictures and analytics.
/// </summary>
public sealed class SmallHost : IDisposable, ILevelPersistentDataService, IExternalTimeProvider, IGameRewardService,
    IMagicCauldronOperationConfigProvider, IMagicCauldronOperationConfig
{
    public const int UnlockLevel = 10;
    /// <summary>Day 0 of a cycle, at noon.</summary>
    public static readonly DateTime Monday = new(2025, 4, 28, 12, 0, 0, DateTimeKind.Utc);

    private Action<int>? _levelWon;

    /// <param name="date">The wall clock at the start.</param>
    /// <param name="folder">A second host on the same folder is the player's next launch.</param>
    /// <param name="record">Stored as the module's record before it starts.</param>
    public SmallHost(DateTime? date = null, string? folder = null, string? record = null)
    {
        App = new(540, 960, date: date ?? Monday, dataFolder: folder);
        if (record != null) Preferences.Set("MagicCauldron", record);
        Scenes.Active.Add(Ui.Screen("Home").With(Ui.Box("Popups").With(new Toolkit.PictureUnits(), Popups)));
        ServiceRegistry.Register<ILevelPersistentDataService>(this);
        ServiceRegistry.Register<IExternalTimeProvider>(this);
        ServiceRegistry.Register<IGameRewardService>(this);
        ServiceRegistry.Register<IMagicCauldronOperationConfigProvider>(this);
        ServiceRegistry.Register<IPopupContainer>(Popups);
        ModulePackage.Start();
        Cauldron = MagicCauldronModule.Start();
    }

    public HeadlessApp App { get; }
    public SmallPopupContainer Popups { get; } = new();
    public MagicCauldronService Cauldron { get; }
    public MagicCauldronConfig Config => ServiceRegistry.Get<MagicCauldronConfig>();
    /// <summary>Everything that was ever granted, as JSON texts. It is saved at once, as a game does.</summary>
    public string[] Wallet => Preferences.GetText("Wallet").Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public int CurrentLevel { get; set; } = 20;
    public bool IsEnable { get; set; } = true;
    public int LevelTease { get; set; }
    public int LevelUnlock { get; set; } = UnlockLevel;
    public IReadOnlyList<EventScheduleConfig> ScheduleEvents { get; set; } = [];
    public IMagicCauldronOperationConfig MagicCauldronOperationConfig => this;

    public long UtcNow => Time.UtcNow.ToUnixTimeSeconds();
    public long LocalNow => UtcNow;
    public DateTime UtcNowDateTime => UtcNow.TimeStampToDateTimeUTC();
    public DateTime LocalNowDateTime => UtcNowDateTime;

    public void WinLevel()
    {
        _levelWon?.Invoke(CurrentLevel);
        CurrentLevel++;
    }

    /// <summary>The game is minimised while the clock moves, either way.</summary>
    public void StayAway(TimeSpan time)
    {
        App.SetPaused(true);
        App.Skip(time.TotalSeconds);
        App.SetPaused(false);
        App.Run(1.1f);
    }

    /// <summary>Every fifth level is hard, and every tenth super hard.</summary>
    public LevelDifficultType GetLevelDifficultType(int level) =>
        level % 10 == 0 ? LevelDifficultType.SuperHard : level % 5 == 0 ? LevelDifficultType.Hard : LevelDifficultType.Easy;

    public void RegisterOnLevelWin(Action<int> callback) => _levelWon += callback;
    public void UnRegisterOnLevelWin(Action<int> callback) => _levelWon -= callback;
    public void RegisterOnCheatTimeChanged(Action callback) { }

    public void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow)
    {
        Preferences.Set("Wallet", string.Join('\n', Wallet.Concat(pData.Select(static reward => reward.ToJsonString()))));
        Preferences.Save();
    }

    public Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow) =>
        throw new NotSupportedException();

    public Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow) =>
        throw new NotSupportedException();

    /// <summary>Ends like a crash: what has not reached the disk is gone.</summary>
    public void Dispose() => App.Dispose();
}
