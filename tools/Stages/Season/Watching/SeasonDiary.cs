using System.IO.Enumeration;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Gameplay.Manager;
using Runtime.UI;
using Vantle;
using Vantle.Service;
using Vantle.UI;

namespace Stages;

/// <summary>What a season's player met and was paid, and what went wrong.</summary>
public sealed class SeasonDiary
{
    /// <summary>A screen's type name, a reward's placement, or "used" and a helper's name; each with all its moments.</summary>
    private readonly Dictionary<string, List<SeasonMoment>> _signs = [];
    private GameDirector? _director;

    internal SeasonDiary()
    {
        Adverts = new(this);
        Arrivals = new(this);
        Counters = new(this);
    }

    /// <summary>The day and level that the player has come to.</summary>
    public SeasonMoment Now { get; private set; }
    public int Wins { get; private set; }
    public int Losses { get; private set; }
    public List<string> Faults { get; } = [];
    public Ledger Coins { get; } = new();
    /// <summary>Boosters and power-ups together, but for the first few of each kind, which nothing reports.</summary>
    public Ledger Helpers { get; } = new();
    public List<int> EveningCoins { get; } = [];
    /// <summary>The boosters and power-ups that the player owns at the end of each day.</summary>
    public List<int> EveningHelpers { get; } = [];
    /// <summary>The managed heap at the end of each day, in megabytes.</summary>
    public List<double> Heaps { get; } = [];
    /// <summary>What was bought for money, in that order.</summary>
    public List<string> Purchases { get; } = [];
    /// <summary>The avatar frames that were won, with their moments.</summary>
    public List<string> Frames { get; } = [];
    /// <summary>The videos that were watched for something.</summary>
    public int Videos { get; private set; }
    internal AdvertCount Adverts { get; }
    internal ArrivalCount Arrivals { get; }
    internal MenuCount Menus { get; } = new();
    internal CounterAudit Counters { get; }

    /// <summary>When a sign was met, the earliest first. A star in it stands for any text.</summary>
    internal List<SeasonMoment> MomentsOf(string sign) => [.. _signs
        .Where(met => FileSystemName.MatchesSimpleExpression(sign, met.Key, ignoreCase: false))
        .SelectMany(static met => met.Value).Distinct().Order()];

    internal void Fault(string what) => Faults.Add($"{Now}: {what}");

    internal void BeginDay(int day) => Now = Now with { Day = day };

    internal void EndDay()
    {
        EveningCoins.Add(Coins.Balance);
        EveningHelpers.Add(CounterAudit.Helpers.Sum());
        Heaps.Add(GC.GetTotalMemory(forceFullCollection: true) / 1e6);
    }

    /// <summary>Subscribes to the game's events. They end with the app, so call it after every start.</summary>
    internal void Subscribe()
    {
        Adverts.Subscribe();
        EventDispatcher.AddListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.AddListener<BoosterChangedEvent>(e => NoteHelper(e.booster, e.curValue - e.preValue, e.placement));
        EventDispatcher.AddListener<PowerUpChangedEvent>(e => NoteHelper(e.type, e.curValue - e.preValue, e.placement));
        IAPManager.OnIAPSucceed += (_, purchase) => NotePurchase(purchase.ProductId);
        AdsManager.onRewardedAdsCompleted += () => Videos++;
        EventDispatcher.AddListener<ClaimRewardsEvent>(e => Frames.AddRange(
            e.rewards.Where(static row => row.type == IDs.RwType.r_AvatarFrame).Select(row => $"{row.id} on {Now}")));
        EventDispatcher.AddListener<LevelWonEvent>(_ => Wins++);
        EventDispatcher.AddListener<LevelLostEvent>(_ => Losses++);
    }

    /// <summary>Notes what is on the screen. Call it before every move.</summary>
    internal void Look(PanelController? panel)
    {
        Now = Now with { Level = DataManager.Instance.CurrentLevel };
        Arrivals.Look();
        if (panel != null) Note(NameOf(panel));
        if (panel is PopupStartGame) NoteStartPopup(panel);
        if (panel is PopupUnlockBooster) NoteNewBooster();
        if (HomeUIRoot.Instance is { } home)
        {
            Menus.Look(home);
            if (IsOpen(home.CurrentPage)) Note($"Page{home.CurrentPage}");
        }
        if (GameDirector.Current is not { LevelLoaded: true } director || director == _director) return;
        _director = director;
        GameDirector.EventDispatcher.PowerUpTriggered += (_, _) => NoteStreakAtWork();
        GameDirector.EventDispatcher.BoosterTriggered += booster => Note($"used {booster}");
        Counters.CheckBoosters();
    }

    /// <summary>The name of a panel's type, or of the module's popup in it.</summary>
    internal static string NameOf(PanelController panel) => ((panel as OrlexPanelController)?.PopupType ?? panel.GetType()).Name;

    private static bool IsOpen(SnapScrollPage.Tab page) =>
        page != SnapScrollPage.Tab.Leaderboard || DataManager.Instance.CompetitionModel.IsLeaderboardUnlocked;

    private void NoteStartPopup(PanelController popup)
    {
        if (DataManager.Instance.IsWinStreakActive) Note("streak");
        foreach (var button in popup.Owner.GetAllInChildren<Button>())
            if (button.Is<PowerUpButton>() && !button.Shows("btn-grey")) Note($"shown {button.Name}");
    }

    private void NoteStreakAtWork()
    {
        if (Spender.HasStreak) Note("used streak");
    }

    private void NotePurchase(string product)
    {
        Purchases.Add(product);
        Note($"bought {product}");
    }

    private void NoteNewBooster()
    {
        var balancing = DataManager.Instance.RemoteConfig.balancing_config.value;
        foreach (var booster in Enum.GetValues<IDs.Booster>())
            if (balancing.GetBoosterUnlockLevel(booster) == Now.Level) Note($"{booster}");
    }

    private void NoteHelper(Enum helper, int change, string placement)
    {
        Note(change < 0 ? $"used {helper}" : placement);
        Helpers.Book(change < 0 ? "used" : placement, change, Now.Day);
    }

    private void OnCurrencyChanged(CurrencyChangedEvent change)
    {
        Note(change.placement);
        if (change.currency == IDs.Currency.c_Coin) Coins.Book(change.placement, change.curValue - change.preValue, Now.Day);
    }

    private void Note(string sign)
    {
        if (!_signs.TryGetValue(sign, out var moments)) _signs[sign] = moments = [];
        if (moments.LastOrDefault() != Now) moments.Add(Now);
    }
}

/// <summary>Counts the advertisements that nobody asked for, and notes those that come too soon.</summary>
internal sealed class AdvertCount(SeasonDiary diary)
{
    private const int FirstLevel = 25;
    private const float LeastSecondsBetween = 300;

    /// <summary>Null until the launch has shown one.</summary>
    private double? _last;

    public int Shown { get; private set; }
    public double HoursPlayed { get; private set; }
    public double PerHour => Shown / HoursPlayed;

    /// <summary>Call it after every start.</summary>
    public void Subscribe()
    {
        _last = null;
        AdsManager.onInterstitialAdsCompleted += Note;
    }

    public void EndLaunch() => HoursPlayed += Time.RealNow / 3600;

    private void Note()
    {
        Shown++;
        if (diary.Now.Level < FirstLevel) diary.Fault("an advertisement among the first levels");
        if (Time.RealNow - _last < LeastSecondsBetween) diary.Fault($"an advertisement after {Time.RealNow - _last:0} seconds");
        _last = Time.RealNow;
    }
}

/// <summary>The fullest side menus that the player has seen at home.</summary>
internal sealed class MenuCount
{
    public int MostOffers { get; private set; }
    /// <summary>In one column.</summary>
    public int MostButtons { get; private set; }

    public void Look(HomeUIRoot home)
    {
        MostOffers = Math.Max(MostOffers, home.Owner.GetAllInChildren<SpecialOfferButton>().Count(static b => b.Owner.ActiveInHierarchy));
        foreach (var column in home.Owner.GetAllInChildren<SideColumn>()) MostButtons = Math.Max(MostButtons, column.Count);
    }
}
