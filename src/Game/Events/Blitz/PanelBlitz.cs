using System.Collections;

namespace LiveOps.UI;

/// <summary>The standings of the blitz, under its multiplier and the bar that pays its milestones.</summary>
public sealed partial class PanelBlitz : LeaguePanel
{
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
}
