using LiveOps;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace Runtime.UI;

/// <summary>
/// One of a chain of questions whether to quit, which shows what the level has earned. Each gives way to the next, and the last one takes
/// a life and leads home.
/// </summary>
public sealed class QuitPanel : QuitOrStayPanel
{
    private readonly ImageWithTextLabel _stars = LoseWarning.Item("icon-star", ""), _goldenItems = LoseWarning.Item("token-fan", "");
    private readonly Label _message = LoseWarning.Sentence();
    private readonly SceneObject _cost = Ui.Box("Cost", 740, 470);
    private QuitPanel? _nextQuitPanel;

    /// <param name="title">The number of its question among the texts.</param>
    /// <param name="nextQuitPanel">None for the last of the chain.</param>
    public static QuitPanel Build(int title = LocalizationCommon.Quit_Level, QuitPanel? nextQuitPanel = null)
    {
        var panel = new QuitPanel { _nextQuitPanel = nextQuitPanel };
        panel._cost.With([
            Ui.Picture("light-pool", 700, 420).Top(-30),
            Ui.Row("Items", 24).Top(20).With([panel._stars, panel._goldenItems]),
            panel._message,
        ]);
        return Build(panel, panel._cost).LocalizeTitle(title);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        var data = DataManager.Instance;
        var run = DataManager.Transitioned;
        _goldenItems.image.Sprite = data.CurrentGoldenItemSprite;
        var hasStars = Show(_stars, run.StarsEarnedInCurrentLevel);
        var hasGoldenItems = Show(_goldenItems, data.IsCollectionUnlocked ? run.GoldenItemsEarnedInCurrentLevel : 0);
        _message.Localize(hasGoldenItems ? LocalizationCommon.Lose_Warning_Currency_2 : LocalizationCommon.Lose_Warning_Currency_1);
        _cost.SetActive(hasStars || hasGoldenItems);
        this.SetFrameHeight(_cost.ActiveSelf ? 940 : 480); // the question alone needs less
    }

    private static bool Show(ImageWithTextLabel item, int amount)
    {
        item.label.Text = $"{amount}";
        item.SetActive(amount > 0);
        return amount > 0;
    }

    protected override void OnResumeButtonClicked() => Back();

    protected override void OnQuitButtonClicked()
    {
        if (_nextQuitPanel != null)
        {
            PanelRoot.PushOuterPanel(typeof(MainScreen), _nextQuitPanel, PushMode.Replacement);
            return;
        }
        LevelLoss.TakeLife(surrendered: true, reportsDifficulty: false);
        Back();
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.ReturnHome);
    }
}
