using Analytics;
using Runtime.Manager;

namespace LiveOps.UI;

/// <summary>The page that the player comes home to: the stall, the way into the next level, and the events.</summary>
public sealed partial class PageMain : SnapScrollPage
{
    /// <summary>The player's level when this page was last opened; 0 before.</summary>
    private static readonly PerRun<int> m_PreviousLevel = new();

    private readonly PageMainSideMenu m_contests = PageMainSideMenu.Build("Contests", ButtonPlace.LeftColumn);
    private readonly PageMainSideMenu m_gifts = PageMainSideMenu.Build("Gifts", ButtonPlace.RightColumn);
    private readonly PageMainSideMenu m_levelChest = PageMainSideMenu.Build("Level chest", ButtonPlace.LeftOfPlay);
    private readonly PageMainSideMenu m_starChest = PageMainSideMenu.Build("Star chest", ButtonPlace.RightOfPlay);
    private readonly PageMainOfferButtons m_offerButtons = new();
    private readonly Vector3 m_PlayBtnShrinkScale = new(.95f);
    private Tween? m_PlayBtnTween;

    public override Tab page => Tab.Main;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetupPlayButtonEvents();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var level = DataManager.Instance.DataCurrentLevel;
        var remote = DataManager.Instance.RemoteConfig;
        var isBonus = remote.leveling_config.GetLevel(level - 1)?.level.hollberdJamLevelInfo.isHollberdJamLevel == true;
        SetupPlayButton(isBonus, remote.IsSpecialLevel);
    }

    private void SetupPlayButton(bool isHollberdJam, bool isSpecialLevel)
    {
        glowFrame.SetActive(isHollberdJam || isSpecialLevel);
        descTxt.FontSize = isHollberdJam || isSpecialLevel ? 84 : 120;
        descTxt.Localize(isHollberdJam
            ? LocalizationCommon.BonusLevel
            : isSpecialLevel ? LocalizationCommon.SpecialLevel : LocalizationCommon.Play);
        m_levelTxt.Localize(LocalizationCommon.Level_X, DataManager.Instance.PlayerData.level);
        SetupDifficultyContext(isHollberdJam, isSpecialLevel);
    }

    /// <summary>The colour tells the difficulty of every level, the plate below only that of an ordinary one.</summary>
    private void SetupDifficultyContext(bool isHollberdJam, bool isSpecialLevel)
    {
        var difficulty = LevelManager.Instance.GetLevelDifficultType(DataManager.Instance.DataCurrentLevel);
        var isSuper = DifficultyNames.IsSuperHard(difficulty);
        var isHard = DifficultyNames.IsHard(difficulty);
        m_ground.Sprite = Art.Get(isSuper ? "btn-red" : isHard ? "btn-violet" : "btn-green");
        m_decoration.Sprite = Art.Get(isSuper ? "deco-super" : isHard ? "deco-hard" : "deco-normal");
        m_decoration.SetNativeSize();
        m_decoration.Top(44 - m_decoration.Rect.Height);
        m_decoration.SetActive(isHard || isSpecialLevel);
        descTxt.Style = TextStyle.Play with { Outline = isSuper ? "#74143A" : isHard ? "#3A1D8A" : "#14562F" };
        m_levelTxt.Style = descTxt.Style with { FillBottom = null };
        diffTxt.Localize(isSuper ? LocalizationCommon.Super_Hard : LocalizationCommon.Hard);
        diffTxt.SetActive(isHard && !isHollberdJam && !isSpecialLevel);
    }

    protected override void OnStart()
    {
        var level = DataManager.Instance.PlayerData.level;
        if (m_PreviousLevel.Value > 0 && m_PreviousLevel.Value < level) m_levelShowcase.Init(level - 1, level);
        else m_levelShowcase.Init(level);
        m_PreviousLevel.Value = level;
        CheckSideButtons().Forget(ToString());
    }

    protected override void OnFrame()
    {
        var answers = HomeUIRoot.Instance is { TakesTaps: true } && !TutorialManager.Instance.IsBusy;
        if (answers == m_btnPlay.Interactable) return;
        m_btnPlay.Interactable = answers;
        if (answers) WakePlayButton();
        else LetPlayButtonSleep();
    }

    public void OnButtonPlayClicked()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_play"));
        HomeUIRoot.PanelHome?.ShowPanelStartGame();
    }

    // The features around the stall.

    /// <summary>True once all buttons have been created.</summary>
    public bool initialized { get; private set; }

    public static SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;

    public CollectionItemProgressBar CollectionItemBar { get; } = CollectionItemProgressBar.Build();

    // Short ways to the buttons that others ask for. Each is null while its feature has no button.
    public LevelChestButton? BtnLevelChest => GetSideMenuButton<LevelChestButton>(LiveOpsFeature.LevelChest);
    public StarChestButton? BtnStarChest => GetSideMenuButton<StarChestButton>(LiveOpsFeature.StarChest);
    public BattlePassButton? BtnBattlePass => GetSideMenuButton<BattlePassButton>(LiveOpsFeature.BattlePass);
    public RaceButton? BtnRace => GetSideMenuButton<RaceButton>(LiveOpsFeature.Race);
    public WinStreakRaceButton? BtnWinStreakRace => GetSideMenuButton<WinStreakRaceButton>(LiveOpsFeature.LavaQuest);
    public MagicCauldronButton? MagicCauldronButton => GetSideMenuButton<MagicCauldronButton>(LiveOpsFeature.MagicCauldron);
    public BlitzButton? BlitzButton => GetSideMenuButton<BlitzButton>(LiveOpsFeature.Blitz);
    public DeliveryChampButton? DeliveryChampButton => GetSideMenuButton<DeliveryChampButton>(LiveOpsFeature.DeliveryChamp);

    private PageMainSideMenu[] sideMenus => [m_levelChest, m_starChest, m_contests, m_gifts];

    /// <summary>Null when the feature has no button.</summary>
    public SceneObject? GetSideMenuButton(LiveOpsFeature feature) =>
        sideMenus.Where(static menu => menu.Owner.ActiveSelf).Select(menu => menu.GetButton(feature)).FirstOrDefault(static b => b != null);

    /// <summary>A component of the feature's button; null when the feature has no button.</summary>
    public T? GetSideMenuButton<T>(LiveOpsFeature feature) where T : class => GetSideMenuButton(feature)?.Get<T>();

    private async Task CheckSideButtons()
    {
        try
        {
            await Task.WhenAll(sideMenus.Select(static menu => menu.CheckButtons()));
            if (this.IsAlive()) m_offerButtons.CheckButtons();
        }
        finally
        {
            initialized = true; // the arrival waits for this, also when a button has failed
        }
    }

    // The feel of the play button: it shrinks under the pointer, springs back, and only then leads on.

    /// <summary>Keeps a press that came too early, for whoever presses Play in its sleep means it.</summary>
    private sealed class EagerButton : JustButton
    {
        protected override bool TakesPress => true;
    }

    private void SetupPlayButtonEvents()
    {
        m_btnPlay.scaleBounceEffect = false;
        m_btnPlay.Owner.Add(new PressTrigger { Down = OnPlayButtonPointerDown, Up = OnPlayButtonPointerUp });
        // A click follows its release at once. One that slid off, or became a swipe, is none.
        m_btnPlay.Clicked += () =>
        {
            if (m_PlayBtnTween is not { IsActive: true } back)
            {
                OnButtonPlayClicked(); // clicked by code
                return;
            }
            if (HomeUIRoot.PanelHome is not { } home) return;
            back.OnComplete(() => home.Follow(OnButtonPlayClicked, overFlights: true));
            home.Turns.KeepFor(() => back.IsActive, isAskedFor: true);
        };
    }

    private void OnPlayButtonPointerDown(PointerEvent data)
    {
        if (m_btnPlay.IsInteractable) ScalePlayButton(m_PlayBtnShrinkScale, .1f, Ease.InQuad);
    }

    private void OnPlayButtonPointerUp(PointerEvent data)
    {
        if (m_btnPlay.IsInteractable) ScalePlayButton(Vector3.One, .15f, Ease.OutBack);
    }

    // As long as it does not answer, the play button lies in the dark.

    private void LetPlayButtonSleep()
    {
        Tween.KillAll(m_btnPlay);
        m_pulse.Enabled = false;
        DarkenPlayButton(1);
        if (m_PlayBtnTween is { IsActive: true }) return; // a tap is still leading on
        ScalePlayButton(m_PlayBtnShrinkScale, .1f, Ease.InQuad);
    }

    private void WakePlayButton()
    {
        m_pulse.Enabled = true;
        ScalePlayButton(Vector3.One, .4f, Ease.OutBack);
        Tween.Share(.25f, share => DarkenPlayButton(1 - share)).SetUnscaled().SetTarget(m_btnPlay);
    }

    private void ScalePlayButton(Vector3 scale, float seconds, Ease ease)
    {
        m_PlayBtnTween?.Kill();
        // With its button's tag, the idle pulse waits for it.
        m_PlayBtnTween = m_btnPlay.Transform.TweenScale(scale, seconds).SetEase(ease).SetUnscaled().SetTag(m_btnPlay.InstanceId);
    }
}
