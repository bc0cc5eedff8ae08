namespace Runtime.Gameplay;

/// <summary>
/// Ice needs closing boxes and locks need picks or orders, so a board can run out of everything that would move it on while
/// the tray still has room. When nothing can be tapped and nothing moves, the ice in front breaks, or else one lock opens.
/// </summary>
public sealed class DeadEndWatch : Component
{
    /// <summary>Seconds without a move. A closing box and the arrival of the next one count as moves.</summary>
    private const float Patience = 1.5f;

    private float _waited;

    protected override void OnFrame()
    {
        _waited = IsAtDeadEnd(GameDirector.Instance) ? _waited + Time.Delta : 0;
        if (_waited < Patience) return;
        _waited = 0;
        MakeWay();
    }

    private static bool IsAtDeadEnd(GameDirector director)
    {
        if (!director.MayPlayerAct) return false;
        var entities = director.EntitiesManager;
        foreach (var item in entities.GoodsItems)
            if (item.IsFreeToTap) return false;
        foreach (var item in entities.GoldenItems)
            if (item.IsFreeToTap) return false;
        foreach (var shelf in entities.Shelves)
            if (shelf is NormalShelf { IsOpening: true } or { IsShelfAnimating: true }) return false;
        return !director.IsAnimationInProgress && !director.CacheHoles.IsFullHoleOccupied;
    }

    private static void MakeWay()
    {
        var entities = GameDirector.Instance.EntitiesManager;
        var frozen = entities.FrontLayerItems.FindAll(static item => item.IsIced);
        if (frozen.Count == 0)
        {
            entities.Shelves.OfType<NormalShelf>().FirstOrDefault(static shelf => shelf.IsLocked)?.Open();
            return;
        }
        foreach (var item in frozen) item.BreakIceImmediately();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_ice_hit);
    }
}
