using LiveOps.Data;

namespace LiveOps.UI;

// What happens on each arrival at home, in its fixed order. Features implement the hooks in their own folders.
public sealed partial class PanelHome
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Owner.Add(m_tapCatcher);
        Guard.Run(() => PrepareBattlePass(), this);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Guard.Run(() => StartPurchases(), this);
        Guard.Run(() => StartOffers(), this);
        Guard.Run(() => StartBattlePass(), this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        StopPurchases();
        StopOffers();
        StopBattlePass();
    }

    /// <summary>Opens the popups that come unasked. One that fails is logged and the others still come.</summary>
    public async Task ShowOnHomeMenuStartPopups()
    {
        Guard.Run(() => ShowDelayedPurchases(), this);
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu++;
        if (DataManager.Transitioned.IsAutoPlayActive) return;
        await QueueSpecialOffers();
        Guard.Run(() => QueueDailyReward(), this);
        Guard.Run(() => QueueEndlessSale(), this);
        await Frames.Next(Owner.DestroyToken);
    }

    /// <summary>Called when the arrival is over: nothing flies and nothing is open.</summary>
    public void OnHomeUIIsReady() => StartBattlePassCheck();

    /// <summary>
    /// From the second session of a day on, offers are due at every arrival. In the first, the remote pace "L_N" decides: right
    /// after level L, and from then on at every Nth arrival.
    /// </summary>
    public static bool AreOffersDue()
    {
        if (SaveDataCollection.session.SessionsDaily >= 2) return true;
        var (quietLevels, arrivals) = DataManager.Instance.RemoteConfig.ShowMenuIAPPopUpConfig;
        var level = PlayerModel.Level;
        return level == quietLevels + 1 || (level > quietLevels && DataManager.Transitioned.NumberOfTimesReturnedToMainMenu >= arrivals);
    }

    partial void StartPurchases();
    partial void StopPurchases();
    partial void ShowDelayedPurchases();

    partial void StartOffers();
    partial void StopOffers();

    partial void QueueDailyReward();
    partial void QueueEndlessSale();

    /// <summary>Runs before the side menus decide which buttons there are.</summary>
    partial void PrepareBattlePass();
    partial void StartBattlePass();
    partial void StopBattlePass();
    partial void StartBattlePassCheck();
}
