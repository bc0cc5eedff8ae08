using Dorvance.Extensions;
using LiveOps;
using LiveOps.Data;
using Runtime.Extensions;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Runtime.Manager;

/// <summary>Hammer and wand make room for what the first boxes want. They choose by the colours of these boxes.</summary>
public sealed partial class GameDifficultyManager
{
    private const int ItemsPerPowerUp = 3;
    private const float HeapTime = .95f, HeapRest = .1f, HeapSize = 1.3f, StarTime = .42f, StarsFollow = .3f;
    /// <summary>The middle of the stall, where the tools work.</summary>
    private static readonly Vector3 s_middle = Vector3.Zero;

    /// <summary>A tool has chosen food that it will remove or recolour: until it has, no box may be chosen.</summary>
    public bool IsChangingFood { get; private set; }

    private static EntitiesManager Entities => GameDirector.Instance.EntitiesManager;

    /// <summary>Strikes away food that no open box wants, from the second row first.</summary>
    public async Task HandleHammerPowerUpTriggered(int amount)
    {
        await StandStill();
        var wanted = ItemsPerPowerUp * amount;
        var items = Unwanted(Entities.BackLayerItems).GetRandomElementsInGroups(wanted, static item => item.ID);
        items.AddRange(Unwanted(Entities.FrontLayerItems).GetRandomElementsInGroups(wanted - items.Count, static item => item.ID));

        var strike = GameDirector.Instance.MainScreen.ShowAtWork(IDs.PowerUp.p_Hammer);
        await Frames.Seconds(strike - HeapTime - HeapRest, GameFlowCancellationToken);
        var shelves = items.Select(static item => item.Shelf!).Distinct().ToList();
        for (var i = 0; i < items.Count; i++)
        {
            // The heap grows from its middle like the seeds of a sunflower.
            var angle = i * 2.4f;
            var distance = HeapSize * MathF.Sqrt(i + .5f);
            var place = s_middle + new Vector3(MathF.Cos(angle), MathF.Sin(angle) * .6f, 0) * distance;
            items[i].JoinHeap(place, tilt: i % 3 * 20 - 20, HeapTime).Forget(nameof(HandleHammerPowerUpTriggered));
        }
        foreach (var shelf in shelves) shelf.OnPostMagnetBoosterUse();

        await Frames.Seconds(HeapTime + HeapRest, GameFlowCancellationToken);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_ice_hit);
        Camera.Main?.Get<GameCamera>()?.Shake();
        foreach (var item in items) item.CompleteItem();
        DataManager.Transitioned.StarsEarnedInCurrentLevel += items.Count;
        GameDirector.Instance.AddComboPoint(-1);
        await Frames.Milliseconds(250, GameFlowCancellationToken);
    }

    /// <summary>Turns food that no open box wants into food that they do, from the front row first.</summary>
    public async Task HandleMagicWandPowerUpTriggered(int amount)
    {
        await StandStill();
        var wanted = ItemsPerPowerUp * amount;
        var colors = ActiveBoxColors;
        var items = Unwanted(Entities.FrontLayerItems).GetRandomElements(wanted);
        items.AddRange(Unwanted(Entities.BackLayerItems).Take(wanted - items.Count));
        var runs = items.OrderByDescending(static item => item.Position.Y).ThenBy(static item => item.Position.X)
            .ToList().DivideEqually(colors.Count);

        var wave = GameDirector.Instance.MainScreen.ShowAtWork(IDs.PowerUp.p_Wand);
        await Frames.Seconds(wave, GameFlowCancellationToken);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_wand);
        var spells = new List<Task>();
        var delay = StarsFollow / Math.Max(1, items.Count);
        for (var i = 0; i < runs.Count; i++)
            foreach (var item in runs[i]) spells.Add(Enchant(item, colors[i], spells.Count * delay));
        await Task.WhenAll(spells);
        await Frames.Milliseconds(250, GameFlowCancellationToken);
    }

    private async Task Enchant(GoodsItem item, int color, float delay)
    {
        await Frames.Seconds(delay, GameFlowCancellationToken);
        await WandStar.Fly(s_middle, item.Transform, StarTime, GameFlowCancellationToken);
        item.Enchant(color);
    }

    /// <summary>Boxes that arrive may want other colours than those before them.</summary>
    private Task StandStill() => Frames.Until(static () => !GameDirector.Instance.IsAnimationInProgress, GameFlowCancellationToken);

    /// <summary>Covered shelves wait for a box of their colour: its food must stay.</summary>
    private IEnumerable<GoodsItem> Unwanted(IEnumerable<GoodsItem> items)
    {
        var kept = new HashSet<int>([.. ActiveBoxColors, .. Entities.OrderedDirariIDs]);
        return items.Where(item => item.IsInSight && !kept.Contains(item.ID));
    }
}
