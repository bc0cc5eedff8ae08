namespace LiveOps.UI;

/// <summary>The battle pass's button on the main page: the time left, how many rewards wait, and an XP bar while new XP comes.</summary>
public sealed partial class BattlePassButton : TeaseableFeatureButton, IMainMenuButton
{
    private readonly ProgressBar m_xpProgressBar = BattlePassParts.XpBar(124, 34);

    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    public static SceneObject Build()
    {
        var button = new BattlePassButton();
        button.m_xpProgressBar.txtValue!.SetActive(false);
        var face = FeatureFace.Build("feature-pass", plate: null, iconSide: 156, button.m_xpProgressBar.Bottom(54).Shift(14, 0).Off());
        face.Hopper.Owner.With([Theme.Aura(230)]);
        face.Icon.Owner.SetAsLastSibling();
        face.Icon.Shift(0, 8);
        return button.Lay(face, new BattlePassTweenComponent());
    }

    protected override void OnCreated()
    {
        m_btnShowPopup.Clicked += BtnOpen_Pressed;
        EventDispatcher.AddListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        HomeUIRoot.PanelHome?.onAnyPanelHide += OnPanelHomeOnAnyPanelHide;
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        HomeUIRoot.PanelHome?.onAnyPanelHide -= OnPanelHomeOnAnyPanelHide;
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnStart() => Refresh();

    protected override void OnDisabled() => ShowXPAtOnce(AnnouncedXP);

    /// <summary>Between seasons an unlocked button hides.</summary>
    public override bool CheckUnlockStatus()
    {
        DisableProgressAndNotif();
        if (!IsUnlocked || Model.IsEventActivated) return base.CheckUnlockStatus();
        Owner.SetActive(false);
        return true;
    }

    public void DisableProgressAndNotif()
    {
        m_xpProgressBar.SetActive(false);
        m_xpProgressBar.FillAmount = 0;
        Face.ShowBadge(false);
    }

    public void RefreshNotif()
    {
        var count = Model.GetClaimableRewardCount();
        Face.ShowBadge(count > 0, $"{count}");
        if (count > 0) Face.ShowWord(LocalizationCommon.Open);
        else RefreshTimer();
    }

    public void RefreshTimer()
    {
        if (Model.IsEventActivated) Face.ShowCountdown(static () => Model.data.timer.GetSecondsLeft());
    }

    /// <summary>A teased button answers with the toast of its base class.</summary>
    public void BtnOpen_Pressed()
    {
        if (!IsUnlocked || HomeUIRoot.PanelHome is not { } panels) return;
        if (Model.IsEventActivated) panels.ShowPanelBattlePass().Forget(ToString());
        else panels.ShowPopupBattlePassEnd().Forget(ToString());
    }

    private void Refresh()
    {
        if (!CheckUnlockStatus()) return;
        if (m_TotalXp == NotShown || m_TotalXp > Model.data.totalXP) m_TotalXp = Model.data.totalXP;
        SetProgressBar(m_TotalXp);
    }

    private void OnBattlePassInitialized(BattlePassInitializedEvent e) => OnBattlePassUpdated(new());

    private void OnBattlePassUpdated(BattlePassUpdatedEvent e)
    {
        ShowXPAtOnce(Model.data.totalXP);
        Refresh();
    }

    private void OnPanelHomeOnAnyPanelHide(PanelController panel)
    {
        if (panel is PanelBattlePass && IsUnlocked) RefreshNotif();
    }
}
