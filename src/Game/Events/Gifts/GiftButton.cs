using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>A home button that counts down to a gift, and calls for a tap once the gift is ready. It is hidden while locked.</summary>
public abstract class GiftButton : TeaseableFeatureButton
{
    protected static RewardModel m_rewardModel => Data.RewardModel;
    protected static SessionModel m_sessionModel => Data.DataCollection.session;

    protected abstract bool IsGiftReady { get; }
    protected abstract float SecondsTillGift { get; }

    /// <summary>Tutorial steps that introduce this button.</summary>
    public TutorialStepConfig[] UnlockTutorial
    {
        get
        {
            var step = GiftParts.PressStep(m_btnShowPopup, GiftTexts.NewGifts);
            step.onTutorialStepStartCallback = TrackTutorialStart;
            return [step];
        }
    }

    public abstract void TrackTutorialStart();

    public void Refresh()
    {
        var isReady = IsUnlocked && IsGiftReady;
        Face.ShowBadge(isReady);
        if (!IsUnlocked) Face.HideLabel();
        else if (isReady) Face.ShowWord(LocalizationCommon.Claim);
        else Face.ShowCountdown(() => SecondsTillGift, format: static seconds => TimeHelper.FormatHhMmSs(seconds, 3));
    }

    protected abstract void BtnShowPopup_Pressed();

    protected override void OnEnabled()
    {
        Refresh();
        if (!IsUnlocked) Owner.SetActive(false);
    }

    protected override void OnStart()
    {
        if (CheckUnlockStatus()) m_btnShowPopup.Clicked += BtnShowPopup_Pressed;
    }

    protected void OnGiftChanged<T>(T e) => Refresh();
}
