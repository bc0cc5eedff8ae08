using Dorvance.Extensions;
using Runtime.Extensions;
using Runtime.Gameplay;
using Runtime.UI;

namespace Runtime.Manager;

// Hammer and wand clear the way to what the first boxes want; the shuffle deals the food anew. All choose by the same counts.
public sealed partial class GameDifficultyManager
{
    private const int ItemsPerPowerUp = 3;
    private const int RestBeforeHeap = 750, RestBeforeStrike = 175, RestAfterStrike = 250;
    private const float HeapTime = 1.25f, HeapTilt = 25;
    /// <summary>World units that one unit around the vortex centre measures.</summary>
    private const float VortexScale = 2;
    /// <summary>The wand's stars are timed to land when it waves. Without its effect it acts after the longest wait.</summary>
    private const float StarsLeave = 1.1f, StarTime = .42f, LongestWaitForWave = 3;
    private const int MostExchanged = 6;
    private const float WhirlTime = 1, BounceTime = .4f;

    private Transform _shuffleEffectVortexCenter = null!;
    /// <summary>They whirl in the place of the real items.</summary>
    private readonly List<GoodsItem> _vortexCopies = [];

    /// <summary>A tool has chosen food that it will remove or recolour: until it has, no box may be chosen.</summary>
    public bool IsChangingFood { get; private set; }

    private static EntitiesManager Entities => GameDirector.Instance.EntitiesManager;

    protected override void OnCreated()
    {
        var center = new SceneObject("Vortex").At(Vector3.Zero, VortexScale);
        Owner.Add(center);
        _shuffleEffectVortexCenter = center.Transform;
    }

    /// <summary>Strikes away food that no open box wants, from the second row first. False when the last use found none.</summary>
    public async Task<bool> HandleHammerPowerUpTriggered(int amount)
    {
        var token = GameFlowCancellationToken;
        using var hold = GameDirector.Instance.HoldInteraction();
        await Frames.Milliseconds(RestBeforeHeap, token);
        var struck = await ChangeFood(() => Strike(ChooseForHammer(ItemsPerPowerUp * amount), token), token);
        GameDirector.Instance.AddComboPoint(-1);
        await Frames.Milliseconds(RestAfterStrike, token);
        return HasUsedAll(struck, amount);
    }

    /// <summary>Whether there was food for the last use too, after the others had taken as much as they can.</summary>
    private static bool HasUsedAll(int changed, int amount) => changed > ItemsPerPowerUp * (amount - 1);

    private List<GoodsItem> ChooseForHammer(int wanted)
    {
        var items = Choose(Entities.BackLayerItems, wanted);
        items.AddRange(Choose(Entities.FrontLayerItems, wanted - items.Count));
        return items;

        List<GoodsItem> Choose(List<GoodsItem> layer, int count) =>
            Unwanted(layer).Where(static item => item.ID != -1).GetRandomElementsInGroups(count, static item => item.ID);
    }

    private async Task<int> Strike(List<GoodsItem> items, CancellationToken token)
    {
        var shelves = items.Select(static item => item.Shelf!).Distinct().ToList();
        var moves = items.ConvertAll(item =>
        {
            var place = new Vector3(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f), 0);
            return item.JoinHeap(_shuffleEffectVortexCenter, place, tilt: -place.X * HeapTilt, HeapTime);
        });
        foreach (var shelf in shelves) shelf.OnPostMagnetBoosterUse();
        await Task.WhenAll([.. moves, Frames.Seconds(HeapTime, token)]);
        await Frames.Milliseconds(RestBeforeStrike, token);

        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_ice_hit);
        GameCamera.Instance?.Shake();
        foreach (var item in items)
        {
            BoardEffects.Play(BoardEffects.Sparkle, item.Transform.Position);
            item.CompleteItem();
        }
        DataManager.Transitioned.StarsEarnedInCurrentLevel += items.Count;
        return items.Count;
    }

    /// <summary>
    /// Turns food that no open box wants into food that they do, from the front row first. False when the last use changed none.
    /// </summary>
    public async Task<bool> HandleMagicWandPowerUpTriggered(int amount)
    {
        var token = GameFlowCancellationToken;
        using var hold = GameDirector.Instance.HoldInteraction();
        var flick = Frames.Seconds(StarsLeave, token);
        var wave = Frames.UntilOrTimeout(static () => MagicWandVFXPanel.IsWagging, LongestWaitForWave, token);
        var enchanted = await ChangeFood(() => Enchant(ChooseForWand(ItemsPerPowerUp * amount), flick, wave, token), token);
        return HasUsedAll(enchanted, amount);
    }

    private List<GoodsItem> ChooseForWand(int wanted)
    {
        var items = Unwanted(Entities.FrontLayerItems).GetRandomElements(wanted);
        items.AddRange(Unwanted(Entities.BackLayerItems).Take(wanted - items.Count));
        return [.. items.OrderByDescending(static item => item.Position.Y).ThenBy(static item => item.Position.X)];
    }

    private async Task<int> Enchant(List<GoodsItem> items, Task flick, Task wave, CancellationToken token)
    {
        var colors = ActiveBoxColors;
        var runs = colors.Count > 0 ? items.DivideEqually(colors.Count) : [];
        if (!wave.IsCompleted) SendStars(items, flick, token).Forget(ToString());
        await wave;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_wand);
        foreach (var item in items) RainbowSparks.PlayOver(item.Transform, token).Forget(ToString());
        for (var i = 0; i < runs.Count; i++)
            foreach (var item in runs[i]) item.Enchant(colors[i]);
        return runs.Sum(static run => run.Count(static item => item.ID != -1));
    }

    private async Task SendStars(List<GoodsItem> items, Task flick, CancellationToken token)
    {
        await flick;
        await Task.WhenAll(items.Select(item => WandStar.Fly(_shuffleEffectVortexCenter.Position, item.Transform, StarTime, token)));
    }

    /// <summary>
    /// Runs a tool on a board at rest, and lets no box come until it is done. What it changed may then need one. Answers how much food
    /// it has changed.
    /// </summary>
    private async Task<int> ChangeFood(Func<Task<int>> tool, CancellationToken token)
    {
        await GameDirector.Instance.WaitForRest(token);
        IsChangingFood = true;
        int changed;
        try { changed = await tool(); }
        finally
        {
            if (!token.IsCancellationRequested) IsChangingFood = false;
        }
        LiftIdleCloths();
        if (Boxes.HasEmptySlot) Boxes.CheckCreateBox().Forget(ToString());
        return changed;
    }

    /// <summary>A cloth waits for a box of its colour. None comes when that food is gone, or lies under the cloth itself.</summary>
    private static void LiftIdleCloths()
    {
        foreach (var shelf in Entities.Shelves.OfType<NormalShelf>())
        {
            if (shelf.ShelfMechanicType != eShelfMechanicType.RequiredDirari) continue;
            if (!Entities.GoodsItems.Exists(item => item.ID == shelf.OrderedDirariID && item.Shelf != shelf)) shelf.Open();
        }
    }

    private IEnumerable<GoodsItem> Unwanted(List<GoodsItem> items)
    {
        var wanted = ActiveBoxColors;
        return items.Where(item => !wanted.Contains(item.ID));
    }

    // The shuffle booster brings food that the open boxes want, and that is hard to reach, into sight.

    /// <summary>False when no food could change places.</summary>
    public async Task<bool> HandleShuffleBoosterTriggered()
    {
        var token = GameFlowCancellationToken;
        using var hold = GameDirector.Instance.HoldInteraction();
        var isOfUse = await ChangeFood(() => Shuffle(token), token) > 0;
        if (isOfUse) await Frames.Seconds(BounceTime, token);
        return isOfUse;
    }

    private async Task<int> Shuffle(CancellationToken token)
    {
        var front = Entities.FrontLayerItems.FindAll(static item => item.ID > 0);
        var back = Entities.BackLayerItems.FindAll(static item => item.ID > 0);
        List<GoodsItem> visible = [.. front, .. back];
        var (up, down) = ChooseExchange(visible);
        var restOfFront = front.Except(down).ToList();
        var restOfBack = back.Except(up).ToList();
        if (!HasKinds(front) && !HasKinds(back) && down.Zip(up).All(static pair => pair.First.ID == pair.Second.ID)) return 0;

        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);
        await RunVortexVisualAsync(visible, token);
        var before = visible.ConvertAll(static item => item.ID);
        SwapItemIDs(down, up);
        Mix(restOfFront);
        Mix(restOfBack);
        if (CountChanged() == 0)
        {
            MoveAround(front);
            MoveAround(back);
        }
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        foreach (var item in visible) item.ReturnFromWhirl(BounceTime);
        return CountChanged();

        int CountChanged() => visible.Zip(before).Count(static pair => pair.First.ID != pair.Second);
    }

    private static bool HasKinds(List<GoodsItem> items) => items.Exists(item => item.ID != items[0].ID);

    /// <summary>Hidden food that the boxes want, hardest to reach first, and as much in sight that they do not want.</summary>
    private (List<GoodsItem> Up, List<GoodsItem> Down) ChooseExchange(List<GoodsItem> visible)
    {
        var holes = ActiveBoxColorsAndAmount;
        var most = Math.Min(MostExchanged, _activeGoodsItems.Count / 2);
        var hardest = _activeGoodsItems.Where(static item => item.State == eScrewState.InShelf)
            .OrderByDescending(static item => item.DirariPoint).ToList();
        var up = new List<GoodsItem>();
        foreach (var (color, free) in holes) up.AddRange(hardest.Where(item => item.ID == color).Take(Math.Min(free, most - up.Count)));
        up.AddRange(hardest.Except(up).Take(most - up.Count).ToList());
        return (up, visible.Where(item => !holes.ContainsKey(item.ID)).Except(up).GetRandomElements(most));
    }

    /// <summary>May put everything back where it was: two items always change places twice.</summary>
    private static void Mix(List<GoodsItem> items) => SwapItemIDs(items, items.GetRandomElements(items.Count));

    /// <summary>Each item gets the colour of the next, and the last that of the first.</summary>
    private static void MoveAround(List<GoodsItem> items) => SwapItemIDs(items, [.. items.Skip(1)]);

    private static void SwapItemIDs(List<GoodsItem> list1, List<GoodsItem> list2)
    {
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
            if (!cancellationToken.IsCancellationRequested) EndVortex();
        }
    }

    private void KeepCopiesUpright()
    {
        foreach (var copy in _vortexCopies) copy.Transform.LocalAngle = -_shuffleEffectVortexCenter.LocalAngle;
    }

    private void EndVortex()
    {
        Tween.KillAll(_shuffleEffectVortexCenter.Owner);
        _shuffleEffectVortexCenter.LocalAngle = 0;
        foreach (var copy in _vortexCopies) copy.Dispose();
        _vortexCopies.Clear();
    }
}
