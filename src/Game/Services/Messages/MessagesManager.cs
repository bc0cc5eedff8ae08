using LiveOps.Config;

namespace LiveOps.UI;

/// <summary>Short messages over whatever is shown.</summary>
public sealed class MessagesManager : Component
{
    /// <summary>Above all popups, below the cover between scenes.</summary>
    private const int Order = 900;
    private const float WidestText = 620;
    private static readonly Vector2 s_reward = new(150, 150);
    private static MessagesManager? s_instance;
    private readonly Toast m_toastMsg = Toast.Build();
    private readonly TooltipBox _tooltip = TooltipBox.Build();

    static MessagesManager() => App.Stopped += static () => s_instance = null;

    /// <summary>Made when first asked for; it outlives all scenes.</summary>
    public static MessagesManager Instance => s_instance ??= Create();

    private static MessagesManager Create()
    {
        var messages = new MessagesManager();
        Scenes.Kept.Add(Ui.Screen("Messages", Order).With(Ui.Box("Units").With(new PictureUnits(), messages, messages._tooltip, messages.m_toastMsg)));
        return messages;
    }

    /// <summary>A line that floats up and fades. It takes the place of an earlier one; an empty text shows nothing.</summary>
    public void ShowToast(string text)
    {
        if (text.Length > 0) m_toastMsg.Show(text);
    }

    /// <summary>A few words at a thing: see <see cref="TooltipBox"/>, which takes the place of an earlier one.</summary>
    public TooltipBox ShowMessageInfoBox(string pMessage, UiRect? pTarget, bool upOrDown, Func<bool>? pDisableCondition = null)
    {
        var label = Ui.Text(pMessage, 40, TextStyle.Body);
        var size = label.PreferredSize(WidestText);
        _tooltip.Show(label.At(0, 4).Size(size.X, size.Y).Owner, pTarget, upOrDown, pDisableCondition);
        return _tooltip;
    }

    /// <summary>Rewards with their amounts at a thing. Without a number of columns they stand as evenly as they can.</summary>
    public void ShowRewardsInfoBox(IReadOnlyCollection<RewardConfig> pConfigs, UiRect? pTarget, bool upOrDown, int pColCount = 0)
    {
        var columns = Math.Min(pConfigs.Count, pColCount > 0 ? pColCount : pConfigs.Count switch { 4 => 2, < 7 => 3, _ => 4 });
        var rows = (pConfigs.Count + columns - 1) / columns;
        var table = Ui.Box("Rewards", columns * s_reward.X, rows * s_reward.Y).With(new GridLayout { Columns = columns, CellSize = s_reward, Alignment = Alignment.MiddleCenter });
        foreach (var reward in pConfigs) table.Add(Reward(reward));
        _tooltip.Show(table, pTarget, upOrDown, null);
    }

    private static SceneObject Reward(RewardConfig reward)
    {
        var icon = new Image { Sprite = AssetsCollection.Instance.GetRewardIcon(reward), KeepAspect = true, CatchesPointer = false };
        return Ui.Box("Reward").With(Ui.Box(icon, 110, 110).Top(4), Ui.Text(reward.GetRewardStrValue(useKKK: true), 38).Bottom(2));
    }
}
