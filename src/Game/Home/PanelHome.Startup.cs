namespace LiveOps.UI;

// What happens on each arrival at home, in its fixed order.
public sealed partial class PanelHome
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Owner.Add(Turns.Owner);
        EachFeature(feature => feature.OnHomeCreated(this));
    }

    protected override void OnStart()
    {
        base.OnStart();
        IapDeliveryService.Instance.onDelayedRewardsQueued += TryShowDelayedIapRewards;
        Guard.Run(StartOffers, this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        IapDeliveryService.Instance.onDelayedRewardsQueued -= TryShowDelayedIapRewards;
        StopOffers();
        EachFeature(feature => feature.OnHomeLeft(this));
    }

    /// <summary>Queues the popups that are due unasked, each by its own rule. One that fails is logged and the next still comes.</summary>
    public async Task ShowOnHomeMenuStartPopups()
    {
        Guard.Run(TryShowDelayedIapRewards, this);
        Guard.Run(PayForPastRounds, this);
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu++;
        if (DataManager.Transitioned.IsAutoPlayActive) return;
        if (AreOffersDue()) await QueueSpecialOffers();
        EachFeature(feature => feature.QueueStartPopup(this));
        await Frames.Next(Owner.DestroyToken);
    }

    /// <summary>Called when the arrival is over: nothing flies and nothing is open.</summary>
    public void OnHomeUIIsReady() => EachFeature(feature => feature.OnHomeReady(this));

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

    private static void EachFeature(Action<HomeFeature> act)
    {
        foreach (var feature in HomeFeatures.All) Guard.Run(() => act(feature), feature);
    }
}
