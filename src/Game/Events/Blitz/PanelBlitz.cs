using System.Collections;

namespace LiveOps.UI;

/// <summary>The standings of the blitz, under its multiplier and the bar that pays its milestones.</summary>
public sealed partial class PanelBlitz : LeaguePanel
{
    public const float MILESTONE_FILL_DURATION = .6f;
    public const float MULTIPLIER_SLIDE_DURATION = .35f;

    /// <summary>Outlives the home scene, so that the highlight slides from where the player saw it last.</summary>
    private static readonly PerRun<int?> s_displayedMultiplierIndex = new();

    private Routine? m_milestoneClaimRoutine;
    private Routine? m_multiplierAnimRoutine;

    protected override ILeagueModel Model => Blitz;
    protected override int LastRankWithChest => 3;

    private static BlitzModel Blitz => DataManager.Instance.BlitzModel;
    private bool IsAnimating => m_multiplierAnimRoutine != null || m_milestoneClaimRoutine != null;

    public override void Refresh()
    {
        base.Refresh();
        RefreshProgressBar();
        RefreshMultiplierBar();
    }

    public override void RefreshEndEventUI(bool ended)
    {
        base.RefreshEndEventUI(ended);
        m_multiplierGroup.SetActive(!ended);
    }

    /// <summary>The claim waits until all milestones are paid, because the panel is locked until then.</summary>
    protected override void BtnEndEvent_Pressed() => StartRoutine(IEEndWhenPaid());

    protected override void OnModelChanged()
    {
        if (m_milestoneClaimRoutine == null) Refresh();
    }

    protected override void BtnInfo_Pressed() => PushPanelToTop(m_popupIntroduction);

    protected override void ShowChest(PanelHome home, int rank, RewardConfig[] rewards) => home.ShowPopupBlitzChest(rank, rewards);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnOpenPanelBlitzMilestone.Clicked += () => PushPanelToTop(m_panelBlitzMilestone);
        m_btnMultiplierValue.Clicked += ExplainMultiplier;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SnapMultiplierHighlight(s_displayedMultiplierIndex.Value ??= Blitz.data.multiplierIndex);
        RefreshProgressBar();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        RefreshMultiplierBar();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_multiplierAnimRoutine = null;
    }

    private IEnumerator IEEndWhenPaid()
    {
        yield return Pause.While(() => IsAnimating);
        base.BtnEndEvent_Pressed();
    }

    // The bar that fills with new points, and pays each milestone that it reaches. The panel cannot be closed meanwhile.

    /// <summary>Null after the last milestone.</summary>
    private static BlitzMilestoneConfig? DisplayedRow => Blitz.GetBlitzMilestones().ElementAtOrDefault(Blitz.data.displayedStep);

    /// <summary>Shows the milestone that the player saw last, without motion.</summary>
    public void RefreshProgressBar()
    {
        var row = DisplayedRow;
        m_milestoneGroup.SetActive(row != null);
        m_completed.SetActive(row == null);
        if (row == null) return;
        m_rewardView.SetActive(true);
        m_rewardView.Init(row);
        ShowProgress(Math.Min(Blitz.data.displayedProgress, row.pointRequired), row);
    }

    public void TryStartProgressAnimation()
    {
        var saved = Blitz.data;
        var isUpToDate = saved.displayedStep == saved.milestoneStep && saved.displayedProgress == saved.milestoneProgress;
        if (!IsAnimating && !isUpToDate && DisplayedRow != null) m_milestoneClaimRoutine = StartRoutine(IEAnimateProgress());
    }

    private void ShowProgress(float points, BlitzMilestoneConfig row)
    {
        m_progressBar.Max = row.pointRequired;
        m_progressBar.Value = points;
        m_txtProgress.Text = $"{MathF.Round(points)}/{row.pointRequired}";
    }

    private IEnumerator IEAnimateProgress()
    {
        var hadEnded = Blitz.HasEnded;
        Lock(true);
        try
        {
            yield return null; // the caller stores this routine before a claim raises the changed event
            yield return IECatchUp(Blitz.data);
        }
        finally
        {
            // Also when a claim throws or home is left: the panel must never stay locked.
            m_milestoneClaimRoutine = null;
            Lock(false);
        }
        if (Blitz.HasEnded != hadEnded) Refresh();
    }

    private IEnumerator IECatchUp(BlitzData saved)
    {
        while (DisplayedRow is { } row)
        {
            var isPaid = saved.displayedStep < saved.milestoneStep;
            var start = saved.displayedProgress;
            var target = isPaid ? row.pointRequired : Math.Min(saved.milestoneProgress, row.pointRequired);
            if (start < target) yield return IEOver(MILESTONE_FILL_DURATION, t => ShowProgress(float.Lerp(start, target, t), row));
            saved.displayedProgress = target;
            if (target < row.pointRequired) yield break;
            if (!isPaid) yield return IEClaim(row);
            saved.displayedStep++;
            saved.displayedProgress = 0;
            RefreshProgressBar();
        }
    }

    private IEnumerator IEClaim(BlitzMilestoneConfig row)
    {
        if (Blitz.ClaimNextBlitzMilestone() is not { } rewards) yield break;
        Blitz.TrackMilestoneClaim(row);
        if (TweenFXManager.Instance is not { } flights) yield break;
        var hasRisen = false;
        flights.CloneAndTweenItemFloatUp(m_rewardView.Owner, m_rewardView.Transform, rewards, () => hasRisen = true);
        m_rewardView.SetActive(false); // until the next milestone's
        if (row.type == IDs.RwType.r_InfDuration) EventDispatcher.Raise(new RefreshCurrencyViewEvent([IDs.Currency.c_Live]));
        yield return Pause.Until(() => hasRisen);
    }

    // The highlight that slides to the multiplier of the next win.

    public void SnapMultiplierHighlight(int index)
    {
        m_rectMultiplierValue.LocalScale = Vector3.One;
        PlaceHighlight(index);
    }

    /// <summary>Slides to the present multiplier if it has changed. The milestones follow.</summary>
    public void RefreshMultiplierBar()
    {
        var index = Blitz.data.multiplierIndex;
        var shown = s_displayedMultiplierIndex.Value ?? index;
        s_displayedMultiplierIndex.Value = index;
        if (shown == index || !m_multiplierGroup.ActiveSelf)
        {
            TryStartProgressAnimation();
            return;
        }
        m_multiplierAnimRoutine?.Stop();
        m_multiplierAnimRoutine = StartRoutine(IEAnimateMultiplier(shown, index));
    }

    /// <summary>Puts the highlight on a slot or between two. The fire in the wok grows with it.</summary>
    private void PlaceHighlight(float slot)
    {
        var share = Math.Clamp(slot / (m_txtMultiplierSlots.Length - 1), 0, 1);
        var x = float.Lerp(m_txtMultiplierSlots[0].Rect.AnchoredPosition.X, m_txtMultiplierSlots[^1].Rect.AnchoredPosition.X, share);
        m_rectMultiplierValue.AnchoredPosition = m_rectMultiplierValue.AnchoredPosition with { X = x };
        m_txtMultiplierValue.Text = $"x{BlitzModel.MultiplierAt((int)MathF.Round(slot))}";
        m_fire.LocalScale = new(1, float.Lerp(.8f, 1.1f, share), 1);
    }

    private IEnumerator IEAnimateMultiplier(int fromIndex, int toIndex)
    {
        m_rectMultiplierValue.LocalScale = Vector3.One;
        yield return IEOver(MULTIPLIER_SLIDE_DURATION, t => PlaceHighlight(float.Lerp(fromIndex, toIndex, t * t * (3 - 2 * t))));
        AudioPlayer.Instance.PlaySFX(toIndex == 0 ? SfxIDs.Sfx.sfx_hf_pick_food_fail : SfxIDs.Sfx.sfx_meat_sizzle);
        yield return toIndex == 0 ? IEWobbleScale(m_rectMultiplierValue, .12f, .3f) : IEPunchScale(m_rectMultiplierValue, .25f, .25f);
        m_multiplierAnimRoutine = null;
        TryStartProgressAnimation();
    }

    private static IEnumerator IEPunchScale(Transform target, float magnitude, float duration) =>
        IEOver(duration, t => target.LocalScale = new(1 + magnitude * MathF.Sin(MathF.PI * t)));

    private static IEnumerator IEWobbleScale(Transform target, float magnitude, float duration) => IEOver(duration, t =>
    {
        var stretch = (1 - t) * magnitude * MathF.Sin(4 * MathF.PI * t);
        target.LocalScale = new(1 + stretch, 1 - stretch, 1);
    });

    /// <summary>Calls <paramref name="show"/> in every frame with the share of the time that has passed, and last with 1.</summary>
    private static IEnumerator IEOver(float seconds, Action<float> show)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += Time.Delta)
        {
            show(elapsed / seconds);
            yield return null;
        }
        show(1);
    }

    /// <summary>Tells what the next loss takes, or while that is nothing, what wins in a row bring.</summary>
    private void ExplainMultiplier()
    {
        var text = s_displayedMultiplierIndex.Value is > 0 and var index
            ? BlitzTexts.KeepWinning.Get(BlitzModel.MultiplierAt(index))
            : LocalizationLiveOps.Get(LocalizationLiveOps.chili_champ_des_main);
        MessagesManager.Instance.ShowMessageInfoBox(text, m_rectMultiplierValue, true);
    }
}

/// <summary>A row of the blitz's standings.</summary>
public sealed class LeaderboardRecordScrollItemBlitz : LeagueScrollItem
{
    protected override ILeagueModel Model => DataManager.Instance.BlitzModel;

    public static LeagueScrollItem Build()
    {
        var row = new LeaderboardRecordScrollItemBlitz();
        row.Lay(new() { Width = 1000, Plate = "blitz-row", OwnPlate = "blitz-row-own", ScoreIcon = "icon-chilli" });
        return row;
    }
}
