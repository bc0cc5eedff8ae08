namespace LiveOps.UI;

/// <summary>Flies golden items, and the rewards for them, into the collection bar.</summary>
public sealed class CollectionTweenComponent : TweenComponentBase
{
    private readonly TweenItem m_collectionRewardTemplate = TweenItem.Build(new() { startYOffset = 40, moveSpeed = 1300 });

    public CollectionTweenComponent() => m_tweenTemplate = TweenItem.Build(new() { startYOffset = 40, moveDelay = .25f, moveSpeed = 1300 });

    /// <summary>One icon flies from the middle of the screen at once. Home waits until it has landed and the condition holds.</summary>
    public void TweenCollectionItem(Sprite? pIcon, UiRect pMoveTo, Action? pOnFinished, Func<bool>? endCondition = null) =>
        Fly(m_tweenTemplate, pIcon, pMoveTo, pOnFinished, "", endCondition);

    /// <summary>Like <see cref="TweenCollectionItem"/>, with the reward's amount above it.</summary>
    public void TweenCollectionReward(Sprite? pIcon, UiRect pMoveTo, Action? pOnFinished, string displayValue,
        Func<bool>? endCondition = null) =>
        Fly(m_collectionRewardTemplate, pIcon, pMoveTo, pOnFinished, displayValue, endCondition);

    /// <summary>All new items fly as one icon.</summary>
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var gathered = DataManager.Instance.QuestsModel.GetCollectionProgress().Have;
        return PlayProgressTweenTemplate(gathered, gathered);
    }

    private static void Fly(TweenItem template, Sprite? icon, UiRect to, Action? onFinished, string text, Func<bool>? endCondition)
    {
        if (m_manager is not { } manager) return;
        var way = new TweenItem.MoveInfo(manager.GetDefaultStartPoint(), to)
        {
            icon = icon,
            sizeIcon = to.Owner.Get<Image>() == null ? Vector2.Zero : to.Size,
            displayValue = text,
            onFinished = _ =>
            {
                onFinished?.Invoke();
                manager.ReachTarget(to, SfxIDs.Sfx.sfx_tap_item);
            },
        };
        manager.QueueTweenItem(template, way, endCondition, queued: false);
    }
}
