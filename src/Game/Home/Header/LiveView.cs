using System.Collections;

namespace LiveOps.UI;

/// <summary>The lives, the time until the next one, and the time that unlimited lives still last.</summary>
public sealed class LiveView : CurrencyView
{
    /// <summary>Seconds of unlimited lives that are shown.</summary>
    public int CurInfLiveDuration { get; private set; }
    /// <summary>The time to which more is flying in; 0 when nothing does.</summary>
    public int ProcessingInfLiveDuration { get; set; }

    private bool m_wasShown, m_wasCovered;

    // The number stands on the heart, so that the plate has room for the clock.
    private LiveView() : base(IDs.Currency.c_Live, "icon-heart", 300, Ui.Text("", 46, TextStyle.Counter).Shift(0, 4)) =>
        ImgIcon.Owner.With([m_txtValue]);

    public static LiveView Build() => new();

    private static PlayerData Data => DataManager.Instance.PlayerData;

    protected override void OnCreated()
    {
        base.OnCreated();
        EventDispatcher.AddListener<LivesGrewBackEvent>(OnLivesGrewBack);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EventDispatcher.RemoveListener<LivesGrewBackEvent>(OnLivesGrewBack);
    }

    /// <summary>These lives fly in from nowhere. Every other gain waits for its flight.</summary>
    private void OnLivesGrewBack(LivesGrewBackEvent e)
    {
        if (ProcessingValue > 0) ProcessingValue = Math.Min(ProcessingValue + e.Amount, Data.live);
        AddValue(e.Amount);
    }

    protected override void OnEnabled()
    {
        ProcessingInfLiveDuration = 0;
        var left = (int)DataManager.Instance.InfLiveTime;
        SetInfDuration(m_wasShown ? Math.Min(left, CurInfLiveDuration) : left); // what was bought on another page flies in
        m_wasShown = true;
        StartRoutine(CountDown());
    }

    private IEnumerator CountDown()
    {
        var second = Pause.Seconds(1);
        while (true)
        {
            yield return second;
            var wasUnlimited = CurInfLiveDuration > 0;
            var left = (int)DataManager.Instance.InfLiveTime;
            var awaitsMore = ProcessingInfLiveDuration != 0 || (MayStillFlyIn() && left > CurInfLiveDuration);
            SetInfDuration(awaitsMore ? Math.Max(0, CurInfLiveDuration - 1) : left);
            if (wasUnlimited && CurInfLiveDuration < 1) SetValue(Data.live);
        }
    }

    /// <summary>What is won behind a popup flies in once that has closed, so the second after it counts as well.</summary>
    private bool MayStillFlyIn()
    {
        var wasCovered = m_wasCovered;
        m_wasCovered = HomeUIRoot.PanelHome is { Turns.IsIdle: false };
        return m_wasCovered || wasCovered;
    }

    public override void SetValue(int value)
    {
        base.SetValue(value);
        Refresh();
    }

    public void SetInfDuration(int seconds)
    {
        CurInfLiveDuration = seconds;
        Refresh();
    }

    public void AddInfDuration(int seconds) => SetInfDuration(CurInfLiveDuration + seconds);

    private void Refresh()
    {
        var unlimited = CurInfLiveDuration > 0;
        PlateText.Text =
            unlimited ? TimeHelper.FormatHhMmSs(CurInfLiveDuration) :
            Data.live < Data.MaxLive ? TimeHelper.FormatHhMmSs(Data.liveRegenTime) :
            LocalizationCommon.Get(LocalizationCommon.Full);
        m_txtValue.SetActive(!unlimited);
        ImgIcon.Sprite = Art.Get(unlimited ? "icon-heart-infinity" : "icon-heart");
    }
}
