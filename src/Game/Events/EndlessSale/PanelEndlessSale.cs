using System.Collections;
using Analytics;
using Runtime.UI;
using Vantle.Service;

namespace LiveOps.UI;

/// <summary>The endless sale's panel: the ladder's next steps on a belt, which moves on as they are claimed or bought.</summary>
public sealed partial class PanelEndlessSale : AnimatedPanelController
{
    private const float NotShown = -1;
    private const int PriceChecks = 20;
    private const float SecondsBetweenPriceChecks = .5f;

    private double m_iapTrackStartTime = NotShown;

    private static EndlessSaleModel Model => DataManager.Instance.EndlessSaleModel;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnAction.Clicked += BtnAction_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);
        IAPManager.OnIAPFailed += OnIapFailed;
        m_processingPurchase = false;
        BuildLadder();
        Refresh();
        StartRoutine(IEWaitForLocalizedPrice());
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<EndlessSaleChangedEvent>(OnEndlessSaleChanged);
        IAPManager.OnIAPFailed -= OnIapFailed;
        KillAnimations();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        m_iapTrackStartTime = Time.UnscaledNow;
        ShopReports.Shown(Feature_IAP_TRACK.PLACEMENT._endless_sale);
        TrackVisit(FeatureReports.Shown(EndlessSaleModel.EventName));
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        if (m_iapTrackStartTime >= 0) ShopReports.Closed(Feature_IAP_TRACK.PLACEMENT._endless_sale, m_iapTrackStartTime);
        m_iapTrackStartTime = NotShown;
        TrackVisit(FeatureReports.Closed(EndlessSaleModel.EventName));
    }

    public void Refresh()
    {
        m_completedGroup.SetActive(Model.IsLadderCompleted);
        m_closedGroup.SetActive(!Model.IsActivated && !Model.IsLadderCompleted);
        m_viewsRoot.SetActive(Model.IsActivated || Model.IsLadderCompleted);
        m_arrows.SetActive(Model.IsActivated);
        m_txtDuration.ShowTimeLeft(static () => Model.WeekCountdown, onOver: Refresh);
        foreach (var view in m_activeViews) view.Refresh();
        RefreshActionButton();
    }

    public void RefreshActionButton()
    {
        m_btnAction.SetActive(Model.IsActivated);
        m_dock.SetActive(Model.IsActivated);
        m_btnAction.SetEnable(Model.IsActivated && !IsStepActionBusy);
        m_btnAction.img!.Sprite = EndlessSaleStepItem.ButtonSprite(Model.IsCurrentStepPaid);
        m_btnAction.Label!.Style = Model.IsCurrentStepPaid ? TextStyle.Button : TextStyle.Play;
        if (!Model.IsCurrentStepPaid) m_btnAction.Label!.Text = LocalizationCommon.Get(LocalizationCommon.Claim);
        else if (GetView(Model.data.stepIndex)?.GetPriceText() is { Length: > 0 } price) m_btnAction.Label!.Text = price;
        else m_btnAction.Label!.Text = LocalizationCommon.Get(LocalizationCommon.Buy);
    }

    /// <summary>The store may supply its prices after the panel has opened. Any paid card on the belt tells when they are there.</summary>
    private IEnumerator IEWaitForLocalizedPrice()
    {
        if (m_activeViews.Find(static view => view.IsPaid)?.GetPackId() is not { } packId) yield break;
        var interval = Pause.Seconds(SecondsBetweenPriceChecks);
        for (var check = 0; check < PriceChecks; check++)
        {
            if (IAPManager.Instance.GetProduct(packId) is { PriceText.Length: > 0 })
            {
                if (m_advanceRoutine == null) Refresh();
                yield break;
            }
            yield return interval;
        }
    }

    private void TrackVisit(Feature_EVENTS_TRACK report) =>
        Guard.Run(() => Tracker.LogEventLiveOps(report with { attempt_number = $"{Model.AttemptNumber}" }), this);
}
