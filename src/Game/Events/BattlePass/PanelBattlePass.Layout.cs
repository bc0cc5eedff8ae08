/*
 * Builds the battle pass panel's scene tree: a fixed head, a scrolling list under it, and a rules
 * popup. Build is the way in: constructing the panel runs the field initialisers, which make the
 * parts that the class later moves or switches, and List and Bank then assemble them and fill the
 * fields that start as null. The player's state and the number of rows play no part here. Heights
 * given as 1 are set by AdjustProgressBar and ShowStrip once InitLevels has made the rows, and
 * UpdatePurchaseUI and UpdateBonusBankUI choose between parts that share a place.
 */
namespace LiveOps.UI;

public sealed partial class PanelBattlePass
{
    /// <summary>
    /// ListMargin lies above the first row, RowTop above whichever later row the list rests on:
    /// with two rows scrolled away, RestOnRow stops at 44 + 2 rows - 26. LockBarHeight is also the
    /// gap opened below the current level's row.
    /// </summary>
    private const float SkyFoot = 518, HeadHeight = 734, ListMargin = 44, RowTop = 26, LockBarHeight = 70;
    /// <summary>
    /// BankRoom counts a margin above and below the card: 356 + 2 * 26 = 408. AdjustProgressBar
    /// adds it under the last row to get the list's height.
    /// </summary>
    private const float BankHeight = 356, BankMargin = 26, BankRoom = BankHeight + 2 * BankMargin;
    /// <summary>How far the list can be pulled beyond its ends.</summary>
    private const float Overscroll = 1200;
    private const float Wide = ContestParts.AcrossTheWindow;

    private readonly JustButton m_btnInfo = Theme.InfoButton();
    private readonly PopupIntroduction m_popupIntroduction = Rules();
    private readonly SceneObject m_bpLevelViewsContainer = Ui.Box("Rungs");
    private readonly ProgressBar m_progressBar = Track();
    private readonly SceneObject m_progressBg = Strip();
    private readonly SceneObject m_lockBar = Ui.Box("Lock bar", 1080, LockBarHeight);
    /// <summary>
    /// Kept apart from the bar because PlaceLockBar stretches the rope alone, from no width to
    /// full.
    /// </summary>
    private readonly Image m_lockRope = Ui.Picture("pass-rope-wide").Shift(0, -22);
    private readonly ProgressBar m_smallProgressBar = BattlePassParts.XpBar(264, 58);
    private readonly SimpleTextButton m_btnActive = Theme.Button("", ButtonColor.Amber, 370, 110).Named("Activate");
    private readonly SceneObject m_activated = Theme.Tag("", TagColor.Green, 290, 72).Named("Activated").Owner;
    private readonly SimpleTextButton m_btnFreeBonusBank = Theme.Button("", ButtonColor.Green, 264, 104).Named("Activate bank");
    private readonly SimpleTextButton m_btnOpenBonusBank = Theme.Button("", ButtonColor.Green, 264, 104).Named("Open bank");
    private readonly ProgressBar m_bonusBankProgressBar = Theme.Bar(290, 58);
    private readonly Label m_txtBankFilling = BankSentence();
    private readonly Label m_txtBankFull = BankSentence();
    /// <summary>
    /// Bank fills these four and List the scroll view, both called from Build, so a panel made by
    /// its constructor alone would fail on them.
    /// </summary>
    private SceneObject m_bonusBank = null!;
    private SceneObject m_bonusBankFree = null!;
    private SceneObject m_bonusBankPremium = null!;
    private SceneObject m_bonusBankClaimed = null!;
    private ScrollView m_scrollRect = null!;
    private Label m_txtTimeRemaining = null!;

    public static SceneObject Build()
    {
        var panel = new PanelBattlePass();
        var clock = Theme.Clock(200).Spot(526, 630);
        panel.m_txtTimeRemaining = clock.label;
        // The label's parent is inset by 104 on one side and only 26 on the other, to keep the
        // text clear of the pass picture placed at that end of the button.
        panel.m_btnActive.LocalizeLiveOps(LocalizationLiveOps.activate).Label!.Owner.Parent!.FillWidth(104, 26);
        return Theme.FullPanel(panel, Theme.PageGround(lanternsAt: null), [
            Ui.Box("Page").With([
                new FadeIn(),
                panel.List(),
                Head(),
                panel.m_smallProgressBar.Spot(228, 630),
                clock,
                panel.m_btnActive.Spot(872, 634),
                panel.m_activated.Spot(914, 630).LocalizeLiveOps(LocalizationLiveOps.activated),
                ShopParts.Goods("feature-pass", 130).Spot(712, 622),
                Theme.Tag("", TagColor.Green, 220, 60).Spot(254, HeadHeight).Localize(LocalizationCommon.Free),
                Theme.Tag("", TagColor.Red, 320, 60).Spot(826, HeadHeight).LocalizeLiveOps(LocalizationLiveOps.battle_pass),
            ]),
            panel.m_btnInfo,
        ]).Owner.With([panel.m_popupIntroduction.Off()]);
    }

    /// <summary>
    /// The sky takes the upper 518 and a patterned band the remaining 734 - 518 = 216. The counters
    /// are set across the two lower edges, at 500 and 714, and so cover the seams.
    /// </summary>
    private static SceneObject Head()
    {
        // The rays start 220 above this box and the heroes reach 4 below it; the clip cuts both at
        // its edges.
        var sky = Ui.Box("Sky", Wide, SkyFoot).Top().With([
            new ClipRect(),
            ContestParts.Mirrored("sky-pass").Top(),
            Theme.Rays(1160).Top(-220),
            Theme.Fireworks(760, 140).Top(90),
            BattlePassParts.Heroes(kingWidth: 560).Bottom(-4),
        ]);
        return Ui.Box("Head", 1080, HeadHeight).Top().With([
            Theme.Lanterns().Top(HeadHeight),
            sky,
            Ui.Block("#2A1466", Wide, HeadHeight - SkyFoot).Top(SkyFoot),
            Ui.Tiles("tile-waves", Wide, HeadHeight - SkyFoot).Top(SkyFoot),
            Ui.Picture("counter", Wide, 52).Top(SkyFoot - 18),
            Ui.Picture("counter", Wide, 52).Top(HeadHeight - 20),
            Theme.Ribbon("", 840).Top(SkyFoot - 92).LocalizeLiveOps(LocalizationLiveOps.battle_pass),
        ]);
    }

    private ScrollView List()
    {
        m_lockBar.With([m_lockRope, Ui.Picture("icon-lock", 100).Shift(0, 4).Follows(0)]);
        // The pivot at the top makes the content grow downwards when its height is set, so rows
        // placed from the top stay put. The strip comes first because it lies behind the rows.
        var content = Ui.Box("List", 1080, 1).Pivot(.5f, 1).With([m_progressBg, m_progressBar, m_lockBar, m_bpLevelViewsContainer, Bank()]);
        return m_scrollRect = Ui.Scroll(content, Wide, 1).FillHeight(0, HeadHeight);
    }

    /// <summary>The ground of the reached rows. It is a window onto pictures of a fixed size, so their pattern stands still.</summary>
    private static SceneObject Strip()
    {
        // Must exceed the tallest window that ShowStrip opens, or the pattern runs out. At the
        // last level that is 1200 + 44 + rows + 408 + 1200, which leaves about 17,100 for the rows
        // together.
        const float longest = 20_000;
        // Begins 1200 above the list, so that pulling the list down past its start still shows the
        // strip. ShowStrip adds the same 1200 to each height.
        return Ui.Box("Strip", Wide, 1).Top(-Overscroll).With([
            new ClipRect(),
            Ui.Tiles("pass-strip-wide", 1400, longest).Top(),
            Ui.Tiles("tile-waves", 1080, longest).Top(),
        ]);
    }

    private static ProgressBar Track()
    {
        // ShowTrackAt reveals the gold through its fill amount, from the top down, so the picture
        // is never resized during a run.
        var gold = Ui.Box(new Image("pass-track") { Kind = ImageKind.Filled, FillOrigin = FillOrigin.Up, CatchesPointer = false });
        return Ui.Box("Track", 48, 1)
            .With([new ProgressBar { imgProgressValue = gold }, new Image { Color = "#3B1430", CatchesPointer = false }, gold.FillWidth(8)])
            .Get<ProgressBar>()!;
    }

    /// <summary>
    /// Lays the three states over one another: not bought, bought and claimed. Only the bought
    /// state has two sentences, filling and full, and so is put together by hand instead of through
    /// BankState.
    /// </summary>
    private SceneObject Bank()
    {
        m_bonusBankProgressBar.Owner.With([Ui.Picture("icon-coin", 76).Left(-36)]);
        m_btnFreeBonusBank.LocalizeLiveOps(LocalizationLiveOps.activate);
        m_btnOpenBonusBank.Localize(LocalizationCommon.Open);
        return m_bonusBank = Theme.Card(CardColor.Amber, 1000, BankHeight, beamsAt: new(-320, 0)).Named("Bank").With([
            ShopParts.Goods("bank", 310).Left(26).Shift(0, 8),
            Ui.Text("", 62).Size(580, 80).At(160, 106).LocalizeLiveOps(LocalizationLiveOps.Bonus_Bank),
            m_bonusBankProgressBar.At(36, -80),
            m_bonusBankFree = BankState(LocalizationLiveOps.not_bought_bonus_bank_desc, m_btnFreeBonusBank.At(332, -82)),
            m_bonusBankPremium = Ui.Box("State").With([
                m_txtBankFilling.LocalizeLiveOps(LocalizationLiveOps.bought_bonus_bank_desc),
                m_txtBankFull.Localize(BattlePassTexts.BankIsFull),
                m_btnOpenBonusBank.At(332, -82),
            ]),
            m_bonusBankClaimed = BankState(LocalizationLiveOps.claimed_bonus_bank_reward, Ui.Picture("tick-round", 96).At(160, -82)),
        ]);
    }

    private static SceneObject BankState(int sentence, UiPart action) =>
        Ui.Box("State").With([BankSentence().LocalizeLiveOps(sentence), action]);

    private static Label BankSentence() => Ui.Text("", 32, TextStyle.Body with { Fill = "#74143A" }).Size(600, 92).At(160, 20);

    /// <summary>
    /// Static, like Strip, Track and BankSentence, because field initialisers call it and cannot
    /// use the instance.
    /// </summary>
    private static PopupIntroduction Rules() => PopupIntroduction.Build(Theme.Ribbon("").LocalizeLiveOps(LocalizationLiveOps.battle_pass),
        (Ui.Picture("step-done", 220), PopupIntroduction.Line().LocalizeLiveOps(LocalizationLiveOps.bp_intro_desc)),
        (Ui.Picture("feature-pass", 250), PopupIntroduction.Line().LocalizeLiveOps(LocalizationLiveOps.unlock_bp_desc)),
        (Ui.Picture("bank", 250), PopupIntroduction.Line().LocalizeLiveOps(LocalizationLiveOps.not_bought_bonus_bank_desc)));
}
