namespace LiveOps.UI;

/// <summary>Short messages over whatever is shown. There is one of each kind: a new one takes the place of the last.</summary>
public sealed class MessagesManager : OnlyOne<MessagesManager>
{
    /// <summary>Above all popups, below the cover between scenes.</summary>
    private const int Order = 900;
    /// <summary>Seconds for which a toast stays fully shown. Away from the grills, a long text stays for so much a word.</summary>
    private const float m_displayDuration = 3, TimePerWord = .5f;

    private readonly Toast m_toastMsg = Toast.Build();
    private readonly RewardsTooltipBox m_rewardsTooltipBox = new();
    private readonly MessageTooltipBox m_messageTooltipBox = new();

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static MessagesManager Instance => Current ?? Create();

    private static MessagesManager Create()
    {
        var messages = new MessagesManager();
        Scenes.Kept.Add(Ui.Screen("Messages", Order).With(
            Ui.Box("Units")
                .With(new PictureUnits(), messages, messages.m_rewardsTooltipBox, messages.m_messageTooltipBox, messages.m_toastMsg)));
        return messages;
    }

    /// <summary>A line that floats up and fades; an empty text shows nothing.</summary>
    /// <param name="text">The line.</param>
    /// <param name="comesOnce">True lets the player read to the end of it over the grills too.</param>
    public void ShowToast(string? text, bool comesOnce = false)
    {
        if (string.IsNullOrEmpty(text)) return;
        var readingTime = MathF.Max(m_displayDuration, CountWords(text) * TimePerWord);
        m_toastMsg.Show(text, comesOnce ? readingTime : m_displayDuration, readingTime);
    }

    /// <summary>Two letters of East Asian scripts, which need few blanks or none, count as a word.</summary>
    private static int CountWords(string text) =>
        LocalizationsManager.CurrentLanguage is "jp" or "ko" or "cn" ? text.Length / 2 : text.Split(' ').Length;

    /// <summary>Shows a text of <see cref="LocalizationCommon"/>.</summary>
    public void ShowToast(int textId, params ReadOnlySpan<object?> args) => ShowToast(LocalizationCommon.Get(textId, args));

    /// <inheritdoc cref="MessageTooltipBox.Init"/>
    public MessageTooltipBox ShowMessageInfoBox(string pMessage, UiRect? pTarget, bool upOrDown, Func<bool>? pDisableCondition = null)
    {
        m_messageTooltipBox.Init(pMessage, pTarget, upOrDown, pDisableCondition);
        return m_messageTooltipBox;
    }

    /// <inheritdoc cref="RewardsTooltipBox.Init"/>
    public void ShowRewardsInfoBox(IReadOnlyCollection<RewardConfig> pConfigs, UiRect? pTarget, bool upOrDown,
        int pRowCount = -1, int pColCount = -1, float widest = float.PositiveInfinity) =>
        m_rewardsTooltipBox.Init(pConfigs, pTarget, upOrDown, pRowCount, pColCount, widest);

    // For developers.
    public UiRect? m_testingTarget { get; set; }
    public void TestToast(string testMessage) => ShowToast(testMessage);
    public void TestMessageInfoBox(string testMessage, bool upOrDown) => ShowMessageInfoBox(testMessage, m_testingTarget, upOrDown);

    public void TestRewardsInfoBox(bool upOrDown) => ShowRewardsInfoBox(
        [RewardConfig.Coins(1000), new(IDs.RwType.r_Avatar, 1, 1), new(IDs.RwType.r_Booster, IDs.b_Magnet, 1)],
        m_testingTarget,
        upOrDown);
}

/// <summary>A tooltip with a short text.</summary>
public sealed class MessageTooltipBox : TooltipBox
{
    private const float WidestText = 620;

    private readonly Label m_txtMessage = Ui.Text("", 40, TextStyle.Body).At(0, 4);
    private Func<bool>? m_disableCondition;

    internal MessageTooltipBox() : base("Tooltip") => m_container.With(m_txtMessage);

    /// <summary>Shows a text above or below a target, until the condition holds or the player taps beside it.</summary>
    internal void Init(string pMessage, UiRect? pTarget, bool upOrDown, Func<bool>? pDisableCondition)
    {
        m_txtMessage.Text = pMessage;
        m_disableCondition = pDisableCondition;
        m_txtMessage.Rect.SizeDelta = m_txtMessage.PreferredSize(WidestText);
        Show(m_txtMessage.Rect.SizeDelta, pTarget, upOrDown);
    }

    public override void Hide()
    {
        base.Hide();
        m_disableCondition = null;
    }

    protected override void OnFrame()
    {
        if (m_disableCondition?.Invoke() == true) Hide();
        else base.OnFrame();
    }
}

/// <summary>A tooltip with a small table of rewards and their amounts.</summary>
public sealed class RewardsTooltipBox : TooltipBox
{
    private const float Cell = 150;

    private readonly TableAlignmentUI m_rwAlignment = new()
    {
        columnDistance = Cell,
        rowDistance = Cell,
        autoResizeContentX = true,
        autoResizeContentY = true,
    };
    private readonly List<ImageWithTextLabel> m_iwtRewards = [new()];

    internal RewardsTooltipBox() : base("RewardsTooltip") => m_container.With(Ui.Box("Rewards", 1, 1).With(
        m_rwAlignment,
        Ui.Box("Reward", Cell, Cell).With(
            m_iwtRewards[0],
            Ui.Icon(110).Top(4),
            Ui.Text("", 38).Height(48).FillWidth().Bottom())));

    /// <summary>Shows rewards above a thing or below it. Without a number of rows or columns they stand as evenly as they can.</summary>
    internal void Init(IReadOnlyCollection<RewardConfig> pConfigs, UiRect? pTarget, bool upOrDown,
        int pRowCount, int pColCount, float widest)
    {
        m_iwtRewards.Free();
        foreach (var reward in pConfigs)
        {
            var entry = m_iwtRewards.Obtain(m_rwAlignment.Owner);
            entry.sprite = AssetsCollection.Instance.GetRewardIcon(reward);
            entry.label.Text = reward.GetRewardStrValue(useKKK: true);
            entry.image.Visible = entry.sprite != null;
            entry.SetActive(true);
        }
        m_rwAlignment.maxColumn =
            pColCount > 0 ? pColCount :
            pRowCount > 0 ? (pConfigs.Count + pRowCount - 1) / pRowCount :
            pConfigs.Count switch { 4 => 2, < 7 => 3, _ => 4 };
        m_rwAlignment.Align();
        Show(m_rwAlignment.Rect.SizeDelta, pTarget, upOrDown, widest);
    }
}
