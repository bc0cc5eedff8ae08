using System.Collections;
using Analytics;
using Runtime.UI;
using static LiveOps.IDs.Offer;

namespace LiveOps.UI;

/// <summary>The popup of a special offer. It remembers when it was last shown, and closes when the offer is over.</summary>
public abstract partial class PopupSpecialOfferBase : AnimatedPanelController
{
    private const int SecondsInHour = 3600;

    protected IDs.Offer m_offerType;

    /// <summary>The local timestamp of the last showing; 0 is never.</summary>
    public int LastestTimeShowed
    {
        get => Preferences.GetInt(nameof(LastestTimeShowed) + m_offerType);
        set => Preferences.Set(nameof(LastestTimeShowed) + m_offerType, value);
    }

    public bool TodayShowed => TimeHelper.IsToday(LastestTimeShowed);

    /// <summary>The offer's name in reports.</summary>
    public string TrackerString => !Enum.IsDefined(m_offerType) ? "Offer Unknown" : m_offerType switch
    {
        offer_Beginner => "Offer Beginner",
        offer_NoAdsBundle => "Offer Remove Ads",
        offer_NoAdsBundle_Sale => "Offer Remove Ads Sale",
        offer_Booster => "Offer Booster",
        offer_Seasonal => "Offer Seasonal",
        offer_Weekend => "Offer Weekend",
        offer_KeepUp or offer_KeepUp_2 => "Offer Keep Up",
        offer_KeepUp_Sale or offer_KeepUp_Sale_2 => "Offer Keep Up Sale",
        offer_Beginner_2 => "Offer Beginner 2",
        offer_NoAds or offer_NoAds_Sale => "Offer Unknown", // so reports have always called them
    };

    /// <summary>Null for an offer that was never activated.</summary>
    public OfferData? OfferData => StoreModel.GetOffer(m_offerType);

    /// <summary>Nothing is left to sell: the offer has run out, or its goods were bought elsewhere.</summary>
    protected virtual bool IsOver => OfferData is { } offer && !StoreModel.IsOfferAvailable(offer);

    protected static StoreModel StoreModel => DataManager.Instance.Store;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.CloseWhen(() => IsOver);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        StartRoutine(IEUpdate());
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_popup);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        var count = StoreModel.data.CountShowedOffer(m_offerType);
        LastestTimeShowed = TimeHelper.GetNowTimestamp(utcTime: false);
        DataManager.Instance.Save(now: false);
        Tracker.LogScreen($"{TrackerString} {count}");
    }

    private IEnumerator IEUpdate()
    {
        m_txtDuration.Owner.Parent!.SetActive(false);
        while (OfferData == null) yield return Pause.UnscaledSeconds(1);
        var secondsLeft = SecondsLeft();
        if (secondsLeft <= 0) yield break;

        m_txtDuration.Owner.Parent!.SetActive(true);
        while (secondsLeft > 0)
        {
            m_txtDuration.Text = TimeHelper.FormatDHMs(secondsLeft, 2);
            yield return Pause.UnscaledSeconds(secondsLeft > SecondsInHour ? 10 : 1);
            secondsLeft = SecondsLeft();
        }

        float SecondsLeft() => OfferData is { } offer && offer.GetEndCountdown() > 0 ? offer.GetSecondsLeft() : 0;
    }
}
