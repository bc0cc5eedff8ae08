/*
 * Assembles the reward panel and stores its changing widgets in fields, so Build must run before
 * the methods that fill, scale or switch them. The claim buttons are made first, because the
 * multiplier bar needs the video button's label; the window comes last and takes in the finished
 * reward group. Frame, ribbon and bear are kept out of the window's column, which stacks just the
 * next-feature box and the reward group.
 */
namespace Runtime.UI;

public sealed partial class PanelWinReward
{
    private SimpleTextButton _claimButton = null!, _claimAdButton = null!;
    private CoinBar _multiplierBar = null!;
    private Label _rwCoinText = null!, _featureName = null!, _featureText = null!;
    private Typewriter _levelCompletedTW = null!;
    private SceneObject _featureGroup = null!, _rewardGroup = null!;
    private Image m_newFeatureIcon = null!;
    private ProgressBar m_newFeatureProgressBar = null!;

    public static SceneObject Build()
    {
        var panel = new PanelWinReward();
        var ribbon = Theme.Ribbon("", 980).Localize(LocalizationCommon.Level_Complete);
        panel._levelCompletedTW = new Typewriter { LettersPerSecond = 40 };
        // The typewriter sits on the same object as the ribbon's label. The search includes
        // inactive objects, so a label that is switched off is found too.
        ribbon.Owner.GetInChildren<Label>(includeInactive: true)!.Owner.Add(panel._levelCompletedTW);
        panel._claimAdButton = ClaimButton(ButtonColor.Amber, before: "icon-video").Named("Claim more");
        panel._claimButton = ClaimButton(ButtonColor.Green).Named("Claim");
        panel._rewardGroup = Ui.Column("Reward", 26).With([
            panel.Prize(),
            panel._multiplierBar = CoinBar.Build(panel._claimAdButton.Label!),
            Ui.Row("Buttons", 20).With([panel._claimAdButton, panel._claimButton]),
        ]);

        return Ui.Box(nameof(PanelWinReward)).With([
            panel,
            Theme.Rays(1500).At(0, 440),
            Theme.Confetti(),
            Ui.Box("Window", 900, 1230).Bottom(274).Pivot(.5f, 0).With([
                new ColumnLayout { Padding = new(0, 84, 0, 156), Spacing = 26, Alignment = Alignment.UpperCenter },
                new FitContent { Width = false },
                Behind(BearOverRibbon.Face("happy", 380).Top(-312)),
                Behind(Ui.Box(new Image("popup-frame")).Fill(), new PopIn { From = .7f }),
                Behind(ribbon.Top(-36)),
                Behind(BearOverRibbon.Paw(-200).Top(-88)),
                Behind(BearOverRibbon.Paw(200).Top(-88)),
                panel.NextFeature(),
                panel._rewardGroup,
            ]),
            LiveOps.UI.WeeklyContestFooter.Build(),
        ]);
    }

    /// <summary>A part of the frame, which the column of contents leaves alone.</summary>
    private static SceneObject Behind(Graphic part, params ReadOnlySpan<UiPart> motions) =>
        part.Owner.With([new LayoutSize { Ignore = true }]).With(motions);

    /// <summary>The word above the number, so that both fit in every language.</summary>
    private static SimpleTextButton ClaimButton(ButtonColor color, string? before = null)
    {
        const float width = 386, height = 176, line = 62;
        // The button is made 114 high (176 - 62) and then enlarged to 176, which frees a strip of
        // 62 for the word. Its own label starts empty and later carries the coin number.
        var button = Theme.Button("", color, width, height - line, before, behind: "icon-coin").Size(width, height);
        button.Owner.Find("Face")!.Fill(new Insets(24, 22, 24, line));
        button.Owner.With([Ui.Text("", 44, TextStyle.Button).Height(line).FillWidth(24).Top(10).Localize(LocalizationCommon.Claim)]);
        return button;
    }

    /// <summary>
    /// The amount stays blank until BeforeShowing writes it, for example "+20" for a base reward of
    /// 20.
    /// </summary>
    private SceneObject Prize() => Ui.Box("Prize", 700, 330).With([
        Ui.Picture("light-pool", 640, 420).At(0, 20),
        Ui.Picture("icon-coin", 156).At(-120, 20).Angle(14),
        Ui.Picture("icon-coin", 156).At(120, 20).Angle(-14),
        Ui.Picture("icon-coin", 210).At(0, 56),
        _rwCoinText = Ui.Text("", 112, TextStyle.Reward).Bottom(-10),
    ]);

    /// <summary>
    /// Texts and bar start without content: ShowNextFeature sets them and replaces the picture
    /// before it scales the group up. With no milestone left, the group is switched off instead.
    /// </summary>
    private SceneObject NextFeature()
    {
        // The inset of 170 clears the icon, which covers 20 to 152 (20 + 132); the bar starts at
        // 162 for the same reason.
        _featureName = Ui.Text("", 46, TextStyle.Gold).FillWidth(170, 34).Top(10);
        _featureText = Ui.Text("", 32, TextStyle.Body).FillWidth(170, 34).Top(68);
        _featureName.Align = _featureText.Align = TextAlign.Left;
        return _featureGroup = Ui.Box("Next feature", 740, 190).With([
            new Image("cell") { CatchesPointer = false },
            m_newFeatureIcon = Ui.Picture("feature-ice", 132).Left(20),
            _featureName,
            _featureText,
            m_newFeatureProgressBar = Theme.Bar().Left(162).Bottom(22),
        ]);
    }
}
