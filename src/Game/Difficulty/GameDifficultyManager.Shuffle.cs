/*
 * Trades colours between items on the shelves, which themselves keep their places. The handler
 * holds interaction and runs Shuffle through ChangeFood, which waits for a board at rest. Shuffle
 * picks the partners first, whirls copies around the shared vortex centre, and swaps colours only
 * after that, while the real items are hidden. The copies last for one whirl.
 */
using Runtime.Extensions;
using Runtime.Gameplay;

namespace Runtime.Manager;

// The shuffle booster brings food that the open boxes want, and that is hard to reach, into sight.
public sealed partial class GameDifficultyManager
{
    private const int MostExchanged = 6;
    private const float WhirlTime = 1, BounceTime = .4f;

    /// <summary>They whirl in the place of the real items.</summary>
    private readonly List<GoodsItem> _vortexCopies = [];

    public async Task HandleShuffleBoosterTriggered()
    {
        var token = GameFlowCancellationToken;
        using var hold = GameDirector.Instance.HoldInteraction();
        await ChangeFood(() => Shuffle(token), token);
        // The hold is released when the method ends, so input stays blocked until the items have
        // bounced back.
        await Frames.Seconds(BounceTime, token);
    }

    private async Task Shuffle(CancellationToken token)
    {
        var front = Entities.FrontLayerItems.FindAll(static item => item.ID > 0);
        var back = Entities.BackLayerItems.FindAll(static item => item.ID > 0);
        List<GoodsItem> visible = [.. front, .. back];
        var (up, down) = ChooseExchange(visible);

        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);
        await RunVortexVisualAsync(visible, token);
        SwapItemIDs(down, up);
        // Items of down keep the colour they have just received, so they stay out of the mix.
        Mix([.. front.Except(down)]);
        Mix([.. back.Except(up)]);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        foreach (var item in visible) item.ReturnFromWhirl(BounceTime);
    }

    /// <summary>Hidden food that the boxes want, hardest to reach first, and as much in sight that they do not want.</summary>
    private (List<GoodsItem> Up, List<GoodsItem> Down) ChooseExchange(List<GoodsItem> visible)
    {
        var holes = ActiveBoxColorsAndAmount;
        // Each exchange needs two items: 7 in play allow 3, and 20 allow the full 6.
        var most = Math.Min(MostExchanged, _activeGoodsItems.Count / 2);
        var hardest = _activeGoodsItems.Where(static item => item.State == eScrewState.InShelf)
            .OrderByDescending(static item => item.DirariPoint).ToList();
        var up = new List<GoodsItem>();
        // Boxes share one limit. With most at 6 and boxes with 4 and 3 free holes, the first can
        // take 4 and the second only 2.
        foreach (var (color, free) in holes) up.AddRange(hardest.Where(item => item.ID == color).Take(Math.Min(free, most - up.Count)));
        // Places left over go to the hardest items of any colour.
        up.AddRange(hardest.Except(up).Take(most - up.Count).ToList());
        // Leaving out up keeps an item from standing on both sides. This list may be the shorter
        // one.
        return (up, visible.Where(item => !holes.ContainsKey(item.ID)).Except(up).GetRandomElements(most));
    }

    private static void Mix(List<GoodsItem> items) => SwapItemIDs(items, items.GetRandomElements(items.Count));

    private static void SwapItemIDs(List<GoodsItem> list1, List<GoodsItem> list2)
    {
        // Zip stops at the shorter list, so items without a partner keep their colour.
        foreach (var (one, other) in list1.Zip(list2)) one.SwapColorsWith(other);
    }

    /// <summary>Copies of the items circle once into the middle and vanish. The items themselves stay hidden.</summary>
    private async Task RunVortexVisualAsync(List<GoodsItem> visibleItems, CancellationToken cancellationToken)
    {
        var center = _shuffleEffectVortexCenter;
        try
        {
            while (_vortexCopies.Count < visibleItems.Count)
                _vortexCopies.Add(await Entities.CreateFakeGoodsItem(center.Owner));
            var whirl = Sequence.Create().Append(center.TweenSpin(-360, WhirlTime).SetEase(Ease.InQuad));
            foreach (var (copy, item) in _vortexCopies.Zip(visibleItems))
            {
                copy.StandInFor(item);
                _ = whirl.Join(copy.Transform.TweenLocalMove(Vector3.Zero, WhirlTime).SetEase(Ease.InQuad))
                    .Join(copy.Transform.TweenScale(0, WhirlTime).SetEase(Ease.InBack));
            }
            await whirl.SetTarget(center.Owner).OnUpdate(KeepCopiesUpright).Wait(cancellationToken);
        }
        finally
        {
            // After a cancellation the vortex is left as it is; a failure still clears it.
            if (!cancellationToken.IsCancellationRequested) EndVortex();
        }
    }

    private void KeepCopiesUpright()
    {
        // Turns against the centre: at −90 degrees each copy gets +90.
        foreach (var copy in _vortexCopies) copy.Transform.LocalAngle = -_shuffleEffectVortexCenter.LocalAngle;
    }

    private void EndVortex()
    {
        // The spin must end before the angle is reset, or it could turn the centre again.
        Tween.KillAll(_shuffleEffectVortexCenter.Owner);
        _shuffleEffectVortexCenter.LocalAngle = 0;
        foreach (var copy in _vortexCopies) copy.Dispose();
        _vortexCopies.Clear();
    }
}
