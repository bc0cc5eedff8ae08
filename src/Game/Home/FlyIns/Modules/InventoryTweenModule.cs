/*
 * Compares how many boosters and power-ups the player owns with how many have been delivered on
 * screen, and flies the difference to the play button, or to the main tab when that button is
 * hidden. TweenBooster and TweenPowerUp describe the flight with Way and hand it to CatchUp, which
 * does the counting for both kinds. Two pairs of dictionaries hold the state: a flight marks its
 * goal as processing when it is queued and turns it into current when it lands. OnCreated must
 * fill them first, or everything already owned would count as new.
 */
namespace LiveOps.UI;

/// <summary>Boosters and power-ups have no counter at home: those that were gained during this visit fly into the play button.</summary>
public sealed class InventoryTweenModule(TweenFXManager m_manager, UiRect m_rectBtnPlay, UiRect m_rectMainTab) : Component
{
    private static readonly Curve s_swelling = Curve.Smooth((0, 1), (.35f, 1.4f), (1, .6f));

    private readonly TweenItem m_item = TweenItem.Build(new()
    {
        startYOffset = 40,
        moveDelay = .15f,
        moveSpeed = 1200,
        moveType = TweenMoveType.Jump,
        scaleXOverMoveTime = s_swelling,
        scaleYOverMoveTime = s_swelling,
    });

    // "Current" is what flights have delivered; "processing" is what a flight is heading for, or 0.
    public Dictionary<IDs.Booster, int> CurrentBoosters { get; } = [];
    public Dictionary<IDs.Booster, int> ProcessingBoosters { get; } = [];
    public Dictionary<IDs.PowerUp, int> CurrentPowerUps { get; } = [];
    public Dictionary<IDs.PowerUp, int> ProcessingPowerUps { get; } = [];

    private static PlayerModel Player => DataManager.Instance.PlayerModel;

    // Each of these is null while it is out of sight.
    public UiRect? GetPlayButton() => m_rectBtnPlay.Owner.ActiveInHierarchy ? m_rectBtnPlay : null;
    public UiRect? GetMainTab() => m_rectMainTab.Owner.ActiveInHierarchy ? m_rectMainTab : null;
    /// <summary>
    /// The id makes no difference: all boosters share one target, and the tab is used only while
    /// the play button is out of sight.
    /// </summary>
    public UiRect? GetBoosterButton(IDs.Booster booster) => GetPlayButton() ?? GetMainTab();
    public UiRect? GetPowerUpButton(IDs.PowerUp powerUp) => GetPlayButton() ?? GetMainTab();

    public TweenItemEntity? TweenBooster(IDs.Booster booster, Transform? pMoveFrom, CloneableItem? cloneTarget)
    {
        var way = Way(pMoveFrom, GetBoosterButton(booster), booster.GetBoosterIcon(), cloneTarget);
        return CatchUp(CurrentBoosters, ProcessingBoosters, booster, Player.GetBooster(booster), way);
    }

    public TweenItemEntity? TweenPowerUp(IDs.PowerUp powerUp, Transform? pMoveFrom, CloneableItem? cloneTarget)
    {
        var way = Way(pMoveFrom, GetPowerUpButton(powerUp), AssetsCollection.Instance.GetPowerUpIcon(powerUp), cloneTarget);
        return CatchUp(CurrentPowerUps, ProcessingPowerUps, powerUp, Player.GetPowerUp(powerUp), way);
    }

    /// <summary>Counts pieces as delivered that came by another kind of flight.</summary>
    public void Credit(IDs.Booster booster, int amount)
    {
        // Adds to what was delivered, with a missing entry counting as 0. Clearing the goal below
        // makes the next CatchUp measure from this new count.
        CurrentBoosters[booster] = CurrentBoosters.GetValueOrDefault(booster) + amount;
        ProcessingBoosters[booster] = 0;
    }

    /// <inheritdoc cref="Credit(IDs.Booster, int)"/>
    public void Credit(IDs.PowerUp powerUp, int amount)
    {
        CurrentPowerUps[powerUp] = CurrentPowerUps.GetValueOrDefault(powerUp) + amount;
        ProcessingPowerUps[powerUp] = 0;
    }

    protected override void OnCreated()
    {
        // The dictionaries are still empty here, so Credit sets each count to the owned amount. A
        // player who arrives with 4 and gains 2 later sees x2 fly.
        foreach (var booster in Enum.GetValues<IDs.Booster>()) Credit(booster, Player.GetBooster(booster));
        foreach (var powerUp in Enum.GetValues<IDs.PowerUp>()) Credit(powerUp, Player.GetPowerUp(powerUp));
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
        // Treats all that is owned now as already on its way, while the current count stays as it
        // was. With 3 delivered and 5 owned, the goal becomes 5, and a following CatchUp finds a
        // gain of 0 and flies nothing.
        foreach (var booster in e.boosters) ProcessingBoosters[booster] = Player.GetBooster(booster);
    }

    private void OnRefreshPowerUps(RefreshCurrentPowerUpEvent e)
    {
        foreach (var powerUp in e.powerUps) ProcessingPowerUps[powerUp] = Player.GetPowerUp(powerUp);
    }

    /// <summary>Null when nothing can fly.</summary>
    private TweenItem.MoveInfo? Way(Transform? from, UiRect? target, Sprite? icon, CloneableItem? cloneTarget)
    {
        // Without a way CatchUp still updates its counts, so the gain is recorded though nothing
        // flies.
        if (target == null || m_manager.deactivatedFX) return null;
        // The icon takes over from the picture that the player was looking at.
        var seen = from?.Owner.GetInChildren<Image>(includeInactive: true);
        return new(from ?? m_manager.GetDefaultStartPoint(), target)
        {
            icon = icon,
            sizeIcon = seen != null && seen.Sprite == icon ? seen.Rect.Size : Vector2.Zero,
            cloneTarget = cloneTarget,
        };
    }

    private TweenItemEntity? CatchUp<T>(Dictionary<T, int> current, Dictionary<T, int> processing, T id, int owned, TweenItem.MoveInfo? way)
        where T : notnull
    {
        var heading = processing.GetValueOrDefault(id);
        // Measures from the goal of a running flight if there is one, so asking twice flies
        // nothing twice. With 3 delivered and 5 owned, the gain is 2 and the goal 5; a second call
        // gets 0. If a sixth piece comes during the flight, the gain is 1 and the goal 6. The
        // first landing then sets current to 5 and keeps the goal, and the second sets current to
        // 6 and clears it.
        var gain = owned - (heading > 0 ? heading : current.GetValueOrDefault(id));
        if (gain == 0) return null;
        // Has to precede Deliver, which reads this entry and would throw if it were missing.
        processing[id] = owned;
        // Spent pieces, or a gain with no way to fly, are settled at once, so they do not turn up
        // in a later flight.
        if (gain < 0 || way == null)
        {
            Deliver();
            return null;
        }
        // Set before the copy below is made, so that the queued flight carries this handler too.
        way.onFinished = _ =>
        {
            Deliver();
            m_manager.ReachTarget(way.moveTo, SfxIDs.Sfx.sfx_tap_item);
        };
        return m_manager.QueueTweenItem(m_item, way with { displayValue = $"x{gain}" });

        void Deliver()
        {
            current[id] = owned;
            if (processing[id] == owned) processing[id] = 0; // a later flight may be heading for more
        }
    }
}
