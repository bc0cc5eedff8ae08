namespace LiveOps.UI;

/// <summary>Short messages over whatever is shown. There is one of each kind: a new one takes the place of the last.</summary>
public sealed class MessagesManager : Component
{
    /// <summary>Above all popups, below the cover between scenes.</summary>
    private const int Order = 900;
    /// <summary>Seconds for which a toast stays fully shown: enough to read the longest.</summary>
    private const float m_displayDuration = 3;

    private static readonly PerRun<MessagesManager?> s_instance = new();
    private readonly Toast m_toastMsg = Toast.Build();
    private readonly RewardsTooltipBox m_rewardsTooltipBox = new();
    private readonly MessageTooltipBox m_messageTooltipBox = new();

    /// <summary>Created at first use. It outlives all scenes.</summary>
    public static MessagesManager Instance => s_instance.Value ??= Create();

    private static MessagesManager Create()
    {
        var messages = new MessagesManager();
        Scenes.Kept.Add(Ui.Screen("Messages", Order).With(
            Ui.Box("Units")
                .With(new PictureUnits(), messages, messages.m_rewardsTooltipBox, messages.m_messageTooltipBox, messages.m_toastMsg)));
        return messages;
    }

    /// <summary>A line that floats up and fades; an empty text shows nothing.</summary>
    public void ShowToast(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        m_toastMsg.Show(text, m_displayDuration);
    }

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
        int pRowCount = -1, int pColCount = -1) =>
        m_rewardsTooltipBox.Init(pConfigs, pTarget, upOrDown, pRowCount, pColCount);

    // For developers.
    public UiRect? m_testingTarget { get; set; }
    public void TestToast(string testMessage) => ShowToast(testMessage);
    public void TestMessageInfoBox(string testMessage, bool upOrDown) => ShowMessageInfoBox(testMessage, m_testingTarget, upOrDown);

    public void TestRewardsInfoBox(bool upOrDown) => ShowRewardsInfoBox(
        [RewardConfig.Coins(1000), new(IDs.RwType.r_Avatar, 1, 1), new(IDs.RwType.r_Booster, IDs.b_Magnet, 1)],
        m_testingTarget,
        upOrDown);
}
