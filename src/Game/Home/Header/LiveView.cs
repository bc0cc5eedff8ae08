using System.Collections;
using LiveOps.Data;

namespace LiveOps.UI;

/// <summary>The lives, the time until the next one, and the time that unlimited lives still last.</summary>
public sealed class LiveView : CurrencyView
{
    /// <summary>Seconds of unlimited lives that are shown.</summary>
    public int CurInfLiveDuration { get; private set; }
    /// <summary>The time to which more is flying in; 0 when nothing does.</summary>
    public int ProcessingInfLiveDuration { get; set; }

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
        SetInfDuration((int)DataManager.Instance.InfLiveTime);
        StartRoutine(CountDown());
    }

    private IEnumerator CountDown()
    {
        var second = Pause.Seconds(1);
        while (true)
        {
            yield return second;
            var wasUnlimited = CurInfLiveDuration > 0;
            SetInfDuration(ProcessingInfLiveDuration != 0 ? Math.Max(0, CurInfLiveDuration - 1) : (int)DataManager.Instance.InfLiveTime);
            if (wasUnlimited && CurInfLiveDuration < 1) SetValue(Data.live);
        }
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
