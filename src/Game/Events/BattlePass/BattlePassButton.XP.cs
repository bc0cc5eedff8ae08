namespace LiveOps.UI;

// The XP bar. It keeps what it showed across scenes, comes when new XP flies in, and fills level by level.
public sealed partial class BattlePassButton
{
    private const int NotShown = -1;
    private const float ShortestFill = .1f;
    private const float SecondsAfterFilling = .8f;

    private static readonly PerRun<Shown> s_shown = new(static () => new());

    private readonly Queue<int> m_xpQueue = new();
    /// <summary>The gain that is being animated; 0 when there is none.</summary>
    private int m_runningGain;

    public int ProcessingValue { get; set; }
    public int CurrentValue => m_TotalXp;
    public UiRect? TweenVFXMoveFrom => Face.FlightStart;
    public UiRect TweenVFXMoveTo => Face.Icon.Rect;

    private static int m_TotalXp { get => s_shown.Value.TotalXp; set => s_shown.Value.TotalXp = value; }
    private bool m_isAnimating => m_runningGain > 0;

    /// <summary>What the bar will show when all gains have been animated.</summary>
    private int AnnouncedXP => m_TotalXp + m_runningGain + m_xpQueue.Sum();

    public Sprite? GetTweenItemIcon() => Face.Icon.Sprite;
    public void SetValue(int value) => AddXP(value - AnnouncedXP);

    /// <summary>Icons that land after the bar has jumped to the saved XP add nothing.</summary>
    public void AddValue(int value) => AddXP(Math.Min(value, Model.data.totalXP - AnnouncedXP));

    public void SetProgressBar(int totalXP)
    {
        var level = Model.ComputeLevelFromXP(totalXP);
        var (filled, span) = Model.GetBar(level, totalXP);
        m_xpProgressBar.FillAmount = filled / (float)span;
        m_xpProgressBar.Rank = level;
        RefreshNotif();
    }

    /// <summary>Queues a gain for the bar. One of 0 or less is dropped.</summary>
    public void AddXP(int xp)
    {
        if (xp <= 0) return;
        m_xpQueue.Enqueue(xp);
        ProcessXPQueue();
    }

    private void ProcessXPQueue()
    {
        if (m_isAnimating || !m_xpQueue.TryDequeue(out m_runningGain)) return;
        Tween.KillAll(m_xpProgressBar);
        m_xpProgressBar.SetActive(true);
        var total = m_TotalXp + m_runningGain;
        var fills = Sequence.Create();
        var lastLevel = Model.ComputeLevelFromXP(total);
        for (var level = Model.ComputeLevelFromXP(m_TotalXp); level <= lastLevel; level++) fills.Append(Fill(level, m_TotalXp, total));
        fills.SetTag(m_xpProgressBar).SetTarget(Owner).OnComplete(() =>
        {
            m_TotalXp = total;
            m_runningGain = 0;
            HideBarSoon();
            ProcessXPQueue();
        });
    }

    /// <summary>The bar covers the ticket, so it goes when the player has seen the result.</summary>
    private void HideBarSoon() => Sequence.Create().AppendInterval(SecondsAfterFilling)
        .AppendCallback(() => m_xpProgressBar.SetActive(false)).SetTag(m_xpProgressBar).SetTarget(Owner);

    /// <summary>A whole level fills in a second.</summary>
    private Tween Fill(int level, int fromXP, int toXP)
    {
        var (filled, span) = Model.GetBar(level, fromXP);
        var begin = filled / (float)span;
        var end = Model.GetBar(level, toXP).Filled / (float)span;
        return Tween.Share(MathF.Max(end - begin, ShortestFill), share =>
        {
            if (m_xpProgressBar.Rank != level) m_xpProgressBar.Rank = level;
            m_xpProgressBar.FillAmount = float.Lerp(begin, end, share);
        }).SetEase(Ease.Linear);
    }

    private void ShowXPAtOnce(int totalXP)
    {
        Tween.KillAll(m_xpProgressBar);
        m_xpQueue.Clear();
        m_runningGain = 0;
        m_TotalXp = totalXP;
    }

    private sealed class Shown
    {
        public int TotalXp = NotShown;
    }
}
