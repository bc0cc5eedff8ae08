namespace LiveOps.UI;

/// <summary>The flights of a chest button: points into it, and the full chest to the middle of the screen, where it opens.</summary>
public abstract class ChestTweenComponentBase : TweenComponentBase
{
    private static readonly Curve s_growing = Curve.Smooth((0, 1), (1, 1.7f));

    private readonly TweenItem m_chestTweenTemplate = TweenItem.Build(new()
    {
        scaleUpDuration = .1f,
        fadeInDuration = .1f,
        moveDelay = 0,
        moveSpeed = 1400,
        posXOverMoveTime = Curve.EaseInOut,
        posYOverMoveTime = Curve.Smooth((0, 0), (.6f, 1.15f), (1, 1)),
        scaleXOverMoveTime = s_growing,
        scaleYOverMoveTime = s_growing,
    });

    protected ChestButton m_chestButton => Get<ChestButton>()!;

    /// <summary>
    /// The flights behind this one wait until the chest's popup has closed. Null when effects are off: the chest stays shut.
    /// </summary>
    public TweenItemEntity? PlayChestOpenTween()
    {
        if (m_manager is not { deactivatedFX: false } manager) return null;
        var button = m_chestButton;
        TweenItemEntity? flight = null;
        PopupRewardChest? popup = null;
        var way = new TweenItem.MoveInfo(button.TweenVFXMoveTo, manager.GetDefaultStartPoint())
        {
            icon = button.BigIcon,
            sizeIcon = button.TweenVFXMoveTo.Size,
            onStarted = _ => button.SetAway(true),
            onFinished = _ =>
            {
                button.SetAway(false);
                popup = button.Open();
            },
        };
        flight = manager.QueueTweenItem(m_chestTweenTemplate, way,
            () => flight is { HasLanded: true } && !(popup.IsAlive() && popup.Displayed));
        HomeUIRoot.PanelHome?.Turns.KeepFor(() => !flight.HasLanded);
        return flight;
    }
}
