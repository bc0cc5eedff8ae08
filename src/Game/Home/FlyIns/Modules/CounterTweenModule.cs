namespace LiveOps.UI;

/// <summary>
/// Flies one currency into its counter. A counter remembers the balance that it is already on its way to: asking twice flies
/// nothing twice.
/// </summary>
public abstract class CounterTweenModule(TweenFXManager manager, IDs.Currency currency, SfxIDs.Sfx sound, TweenItemSettings settings)
{
    protected TweenFXManager m_manager { get; } = manager;
    protected TweenItem m_item { get; } = TweenItem.Build(settings);

    /// <summary>The first of the two that is in sight.</summary>
    protected static T? Shown<T>(T own, T? standIn) where T : CurrencyView =>
        own.Owner.ActiveInHierarchy ? own : standIn.IsAlive() && standIn.Owner.ActiveInHierarchy ? standIn : null;

    /// <summary>Flies what the counter still lacks in at most so many pieces. The last piece brings the remainder.</summary>
    protected TweenItemEntity? CatchUp(CurrencyView counter, Transform? from, int mostPieces, CloneableItem? cloneTarget = null)
    {
        var balance = DataManager.Instance.PlayerModel.GetCurrency(currency);
        var gain = balance - (counter.ProcessingValue > 0 ? counter.ProcessingValue : counter.CurrentValue);
        if (gain == 0) return null;
        if (gain < 0 || m_manager.deactivatedFX || !counter.Owner.ActiveInHierarchy)
        {
            counter.RefreshNow();
            return null;
        }
        counter.ProcessingValue = balance;
        var count = cloneTarget == null ? Math.Min(mostPieces, gain) : 1;
        var (share, remainder) = Math.DivRem(gain, count);
        return m_manager.QueueTweenItem(m_item, Toward(counter, from) with
        {
            icon = AssetsCollection.Instance.GetCurrencyIcon(currency),
            count = count,
            displayValue = $"x{gain}",
            cloneTarget = cloneTarget,
            onFinished = i =>
            {
                var isLast = i == count - 1;
                // A counter that was refreshed meanwhile shows these pieces already.
                if (counter.ProcessingValue > 0) counter.AddValue(isLast ? share + remainder : share);
                if (isLast && counter.ProcessingValue == balance) counter.ProcessingValue = 0;
                Land(counter);
            },
        });
    }

    protected TweenItem.MoveInfo Toward(CurrencyView counter, Transform? from) =>
        new(from ?? m_manager.GetDefaultStartPoint(), counter.ImgIcon.Rect) { sizeIcon = counter.ImgIcon.Rect.Size };

    protected void Land(CurrencyView counter) => m_manager.ReachTarget(counter.ImgIcon.Rect, sound);
}
