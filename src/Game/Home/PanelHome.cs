using Analytics;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// Panel root of the home scene: popup stack, queue and dimmer. Each event adds its show operations as extension
/// methods, which lie in the event's folder.
/// </summary>
public sealed partial class PanelHome : PanelRoot, IPopupRoot
{
    private readonly PopupSetting m_popupSetting = PopupSetting.Build();

    /// <summary>Raised once when the last panel has closed and none waits to follow it; the listeners are then dropped.</summary>
    public event Action? OnAllChildPanelsCleared;

    public PanelHome() => Turns = new(this, m_panelsInQueue);

    /// <summary>Whatever opens by itself goes there.</summary>
    public HomeTurns Turns { get; }

    public string PlacementGroup => Constant.PLACEMENT_GROUP_HOME;

    public static SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;
    public static PlayerModel PlayerModel => SaveDataCollection.player;
    public static CompetitionModel CompetitionModel => SaveDataCollection.competition;

    /// <summary>False while the pages are switched off. Event screens that need them behind do not open then.</summary>
    internal static bool IsMenuShown => HomeUIRoot.Instance is { IsMenuShown: true };

    /// <summary>Whether panels that load late must be dropped. Home never asks for that.</summary>
    public bool HomeUIIsDisabled() => false;

    public void ShowPanelSetting()
    {
        Tracker.LogEvent(Feature_UI_TRACK.ClickAtHome("_settings"));
        PushPanelToTop(m_popupSetting);
    }

    public void ShowPanelBuyLive() => Open<PopupBuyLive>();
    public void ShowPanelStartGame() => Open<PopupStartGame>();

    public T? Open<T>() where T : PanelController => PushPanelToTop(Template<T>());
    public void ToggleCoinView(bool enable) => HomeUIRoot.Instance?.ToggleCoinView(enable);
    public void TweenRewards(RewardConfig[] rewards, params Transform[] from) => HomeUIRoot.Instance?.TweenRewards(rewards, from);

    /// <summary>The template that is registered under its type's name. Throws when there is none.</summary>
    internal static T Template<T>() where T : PanelController =>
        (T?)FindTemplate(typeof(T)) ?? throw new KeyNotFoundException($"No panel is registered as {typeof(T).Name}");

    /// <summary>Queues a popup, or shows it at once above the open ones. Null when a tutorial refuses it.</summary>
    internal T? QueueOrPushToTop<T>(T popup, bool queue) where T : PanelController =>
        queue ? Queue(popup) : PushPanelToTop(popup);

    /// <summary>Queues a full panel, or shows it at once in place of the open one, which comes back afterwards.</summary>
    internal T? QueueOrPush<T>(T panel, bool queue) where T : PanelController =>
        queue ? Queue(panel) : PushPanel(panel, keepCurrentInStack: true);

    /// <summary>Shows a panel that nobody has asked for when its turn comes.</summary>
    internal T Queue<T>(T template) where T : PanelController
    {
        var panel = CreatePanel(template);
        Turns.Show(panel);
        return panel;
    }

    /// <summary>True while a popup is open or on its way. With the queue also while one closes, and while one waits.</summary>
    public override bool IsBusy(bool queueInvolved = false) => Turns.IsBusy(queueInvolved);

    protected override bool IsNextAtHand => base.IsNextAtHand && !HomeTurns.IsAnythingFlying;

    /// <summary>Only lets light in when flights come first: the next panel opens by itself when its turn comes.</summary>
    public override void PushPanelInQueue()
    {
        if (m_panelsInQueue.Count > 0 && !IsNextAtHand) ToggleDimmerOverlay();
    }

    /// <summary>Throws: home's panels are opened by its show operations.</summary>
    protected override PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) =>
        throw new NotImplementedException($"{nameof(PanelHome)} serves no request for {panelTypeFullName}");

    protected override void OnAnyChildHide(PanelController pPanel)
    {
        base.OnAnyChildHide(pPanel);
        if (TopPanel != null || base.IsNextAtHand) return;
        var cleared = OnAllChildPanelsCleared;
        OnAllChildPanelsCleared = null;
        cleared?.Invoke();
    }
}
