using Runtime.Extensions;
using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>The shuffle booster brings food that the open boxes want, and that is hard to reach, into sight.</summary>
public sealed partial class GameDifficultyManager
{
    private const int MostExchanged = 6;
    private const float WhirlTime = .9f;

    public async Task HandleShuffleBoosterTriggered()
    {
        await StandStill();
        var front = Entities.FrontLayerItems.FindAll(static item => item.IsInSight);
        var back = Entities.BackLayerItems.FindAll(static item => item.IsInSight);
        List<GoodsItem> visible = [.. front, .. back];
        var (up, down) = ChooseExchange(visible);

        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);
        // Ice and foil stay where they are, and so does what they hold.
        await Task.WhenAll(visible.Where(static item => !item.HasMechanic).Select(static item => item.Whirl(s_middle, WhirlTime)));
        SwapItemIDs(down, up);
        Mix(front.Except(down));
        Mix(back.Except(up));
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        foreach (var item in visible) item.ReturnFromWhirl();
        await Frames.Milliseconds(350, GameFlowCancellationToken);
    }

    /// <summary>Hidden food that the boxes want, hardest to reach first, and as much in sight that they do not want.</summary>
    private (List<GoodsItem> Up, List<GoodsItem> Down) ChooseExchange(List<GoodsItem> visible)
    {
        var holes = ActiveBoxColorsAndAmount;
        var inPlay = _activeGoodsItems.Count;
        var most = inPlay > 2 * MostExchanged ? MostExchanged : inPlay / 2;
        var hardest = _activeGoodsItems.Where(static item => item.IsInSight).OrderByDescending(static item => item.DirariPoint).ToList();
        var up = new List<GoodsItem>();
        foreach (var (color, free) in holes) up.AddRange(hardest.Where(item => item.ID == color).Take(Math.Min(free, most - up.Count)));
        up.AddRange(hardest.Except(up).Take(most - up.Count).ToList());
        return (up, visible.Where(item => !holes.ContainsKey(item.ID)).Except(up).GetRandomElements(most));
    }

    private static void Mix(IEnumerable<GoodsItem> items)
    {
        var list = items.ToList();
        SwapItemIDs(list, list.GetRandomElements(list.Count));
    }

    private static void SwapItemIDs(List<GoodsItem> one, List<GoodsItem> other)
    {
        foreach (var (a, b) in one.Zip(other)) a.SwapColorsWith(b);
    }
}
