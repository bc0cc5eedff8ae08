using LiveOps.Config;
using LiveOps.Data;

namespace LiveOps.UI;

/// <summary>Boosters and power-ups have no counter at home: those that came since the player did fly into the play button.</summary>
public sealed class InventoryTweenModule(TweenFXManager m_manager, UiRect m_rectBtnPlay, UiRect m_rectMainTab) : Component
{
    private static readonly Curve s_swelling = Curve.Smooth((0, 1), (.35f, 1.4f), (1, .6f));

    private readonly TweenItem m_item = TweenItem.Build(new()
    {
        startYOffset = 40,
        moveDelay = .6f,
        moveSpeed = 800,
        moveType = TweenMoveType.Jump,
        scaleXOverMoveTime = s_swelling,
        scaleYOverMoveTime = s_swelling,
    });

    /// <summary>How many of each have landed or are on their way.</summary>
    private readonly Dictionary<Enum, int> _announced = [];

    private static PlayerModel Player => DataManager.Instance.PlayerModel;

    public UiRect? GetPlayButton() => m_rectBtnPlay.Owner.ActiveInHierarchy ? m_rectBtnPlay : null;
    public UiRect? GetMainTab() => m_rectMainTab.Owner.ActiveInHierarchy ? m_rectMainTab : null;

    protected override void OnCreated()
    {
        OnRefreshBoosters(new(Enum.GetValues<IDs.Booster>()));
        OnRefreshPowerUps(new(Enum.GetValues<IDs.PowerUp>()));
    }

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<RefreshCurrentBoosterEvent>(OnRefreshBoosters);
        EventDispatcher.AddListener<RefreshCurrentPowerUpEvent>(OnRefreshPowerUps);
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<RefreshCurrentBoosterEvent>(OnRefreshBoosters);
        EventDispatcher.RemoveListener<RefreshCurrentPowerUpEvent>(OnRefreshPowerUps);
    }

    private void OnRefreshBoosters(RefreshCurrentBoosterEvent e)
    {
        foreach (var booster in e.boosters) _announced[booster] = Player.GetBooster(booster);
    }

    private void OnRefreshPowerUps(RefreshCurrentPowerUpEvent e)
    {
        foreach (var powerUp in e.powerUps) _announced[powerUp] = Player.GetPowerUp(powerUp);
    }

    public TweenItemEntity? TweenBooster(IDs.Booster booster, Transform? pMoveFrom, CloneableItem? cloneTarget) =>
        CatchUp(booster, Player.GetBooster(booster), AssetsCollection.Instance.GetBoosterIcon(booster), pMoveFrom, cloneTarget);

    public TweenItemEntity? TweenPowerUp(IDs.PowerUp powerUp, Transform? pMoveFrom, CloneableItem? cloneTarget) =>
        CatchUp(powerUp, Player.GetPowerUp(powerUp), AssetsCollection.Instance.GetPowerUpIcon(powerUp), pMoveFrom, cloneTarget);

    private TweenItemEntity? CatchUp(Enum id, int owned, Sprite? icon, Transform? from, CloneableItem? cloneTarget)
    {
        var gain = owned - _announced.GetValueOrDefault(id, owned);
        _announced[id] = owned;
        if (gain <= 0 || m_manager.deactivatedFX || (GetPlayButton() ?? GetMainTab()) is not { } target) return null;
        // The icon takes over from the picture that the player was looking at.
        var seen = from?.Owner.GetInChildren<Image>();
        return m_manager.QueueTweenItem(m_item, new(from ?? m_manager.GetDefaultStartPoint(), target)
        {
            icon = icon,
            sizeIcon = seen != null && seen.Sprite == icon
                ? seen.Rect.Size
                : Vector2.Zero,
            displayValue = $"x{gain}",
            cloneTarget = cloneTarget,
            onFinished = _ => m_manager.ReachTarget(target, SfxIDs.Sfx.sfx_tap_item),
        });
    }
}
