namespace LiveOps.UI;

// What happens on each arrival at home, in its fixed order.
public sealed partial class PanelHome
{
    private int m_popupsOpenedUnasked;

    /// <summary>
    /// False once this arrival has had its share of popups that nobody asked for. What the player has earned or bought is handed out
    /// besides.
    /// </summary>
    private bool HasRoomForPopup =>
        DataManager.Instance.RemoteConfig.max_popups_per_arrival is var most && (most < 1 || m_popupsOpenedUnasked < most);

    protected override void OnCreated()
    {
        base.OnCreated();
        Owner.Add(m_tapCatcher);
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

    /// <summary>Opens the popups that come unasked, as many as there is room for. One that fails is logged and the next still comes.</summary>
    public async Task ShowOnHomeMenuStartPopups()
    {
        Guard.Run(TryShowDelayedIapRewards, this);
        Guard.Run(PayForPastRounds, this);
        DataManager.Transitioned.NumberOfTimesReturnedToMainMenu++;
        if (DataManager.Transitioned.IsAutoPlayActive) return;
        await QueueSpecialOffers();
        EachFeature(feature =>
        {
            if (HasRoomForPopup && feature.QueueStartPopup(this)) m_popupsOpenedUnasked++;
        });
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
