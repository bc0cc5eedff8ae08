using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.Manager.Pool;

namespace Stages;

[Stages]
public static class BoardStages
{
    public static Stage Level1 => Play(1);
    public static Stage Level2 => Play(2);
    public static Stage Level3 => Play(3);
    /// <summary>The fullest board.</summary>
    public static Stage Level20 => Play(20);

    /// <summary>The cover opens over a new level.</summary>
    public static Stage Entry => new(static () =>
    {
        GameScenes.Define();
        DataManager.Instance.PlayerData.level = 3;
        MasterUIRoot.Instance.StartLoadingScreenForNewScene(Constant.SCENE_GAME, null, "Entry", 3);
    })
    { LookAfter = 1.65f };

    /// <summary>Three taps fill a box; the next one comes.</summary>
    public static Stage FullBox => Play(3, static async () =>
    {
        var color = GameDirector.Instance.BoxesContainer.ActualPlayingBoxes[1].ID;
        for (var i = 0; i < 3; i++) await Tap(item => item.ID == color, pause: .25f);
    });

    /// <summary>The head at its fullest: a rich player with a combo, whose plate lies over the counters of gold and stars.</summary>
    public static Stage FullHead => RichHead(taps: 0);
    public static Stage Combo => RichHead(taps: 12);

    private static Stage RichHead(int taps) => new(() =>
    {
        var data = DataManager.Instance;
        data.RemoteConfig.live_ops_operation.value.collection.enabled = true;
        data.RemoteConfig.live_ops_operation.value.starChests.enabled = true;
        data.PlayerData.coins = 888888;
        Play(8, async () =>
        {
            for (var i = 0; i < taps; i++) await Tap(static item => item.IsMoveableToBox, pause: .15f);
        }).Show();
    })
    { LookAfter = 6.5f };

    /// <summary>The next box waits beside the row, and moves in when one leaves.</summary>
    public static Stage NextBox => new(static () =>
    {
        BoxesContainer.EnablePreviewBox = true;
        FullBox.Show();
    })
    { LookAfter = 6 };

    /// <summary>Boxes that count in numbers take the place of the first ones.</summary>
    public static Stage NumberBoxes => Play(3, static async () =>
    {
        foreach (var slot in Scenes.FindAll<BoxSlot>().Where(static s => !s.IsFree).ToList())
        {
            var box = await GameDirector.Instance.EntitiesManager.CreateBox(slot.Box!.SlotCount, slot.Owner, slot.Owner.DestroyToken);
            var color = slot.Box.ID;
            slot.ResetSlot();
            box.InitBox(color);
            await slot.ReceiveExternalBox(box);
        }
        await Tap(static item => item.IsMoveableToBox, pause: 0);
    });

    /// <summary>The praise for one box after the other, as it grows.</summary>
    public static Stage Combos => Play(3, static async () =>
    {
        for (var combo = 1; combo <= 9; combo++)
            PoolManager.Instance.SpawnBoxComboText(null, new((combo - 1) % 3 * 7 - 7, 6 - (combo - 1) / 3 * 6, 0)).PlayCombo(combo);
        await Frames.Next();
    }) with
    { LookAfter = 2 };

    /// <summary>The magnet fills a box.</summary>
    public static Stage Magnet => Play(8, static () =>
    {
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Magnet);
        return Task.CompletedTask;
    });

    /// <summary>The tray gets one hole more.</summary>
    public static Stage MoreRoom => Play(8, static () =>
    {
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Tray);
        return Task.CompletedTask;
    });

    /// <summary>Food changes its places.</summary>
    public static Stage Shuffle => Play(8, static () =>
    {
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Shuffle);
        return Task.CompletedTask;
    });

    /// <summary>The cart empties the tray, and boxes empty the cart.</summary>
    public static Stage Cart => Play(8, static async () =>
    {
        for (var i = 0; i < 4; i++) await Tap(static item => !item.IsMoveableToBox, pause: .1f);
        GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_ShoppingCart);
        await Frames.Seconds(2.5f);
        for (var i = 0; i < 6; i++) await Tap(static item => item.IsMoveableToBox, pause: .15f);
    });

    /// <summary>The hammer strikes food away, and so much more after wins in a row.</summary>
    public static Stage Hammer => Play(8, static () => UsePowerUp(IDs.PowerUp.p_Hammer, 1));
    public static Stage HammerOfWinner => Play(8, static () => UsePowerUp(IDs.PowerUp.p_Hammer, 4));

    /// <summary>The wand turns food into what the boxes want.</summary>
    public static Stage Wand => Play(8, static () => UsePowerUp(IDs.PowerUp.p_Wand, 2));

    private static Task UsePowerUp(IDs.PowerUp type, int amount)
    {
        GameDirector.EventDispatcher.PowerUpTriggered!(type, amount);
        return Task.CompletedTask;
    }

    /// <summary>Items that no box wants fill the tray until one hole is left.</summary>
    public static Stage FullTray => Play(3, static async () =>
    {
        for (var i = 0; i < 4; i++) await Tap(static item => !item.IsMoveableToBox, pause: .25f);
    });

    /// <summary>A grill gives its items away, row by row.</summary>
    public static Stage EmptyGrill => Play(3, static async () =>
    {
        var grill = GameDirector.Instance.EntitiesManager.Shelves.Where(static s => s.LayerAmount > 0)
            .MinBy(static s => s.LayerAmount * 6 + s.FrontLayerItems.Count + s.BackLayerItems.Count);
        while (!grill!.IsEmpty) await Tap(item => item.Shelf == grill, pause: .3f);
    });

    /// <summary>The last items leave, and the level is won.</summary>
    public static Stage Win => Play(2, static async () =>
    {
        var level = new LevelInfo();
        for (var i = 0; i < 6; i++)
            level.cells.Add(new() { posX = i % 3 * 7 - 7, posY = 5 - i / 3 * 3, itemsLayer = [new() { items = [i % 2 + 1] }] });
        GameDirector.Instance.ReplaceLevel(level);
        await Ready();
        for (var i = 0; i < 6; i++) await Tap(static item => item.IsMoveableToBox, pause: .15f);
    }) with
    { LookAfter = 8 };

    internal static Stage Play(int level, Func<Task>? script = null) => new(() =>
    {
        GameScene.Define();
        DataManager.Instance.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        if (script != null) Follow(script).Forget();
    })
    { LookAfter = 4 };

    private static async Task Follow(Func<Task> script)
    {
        await Ready();
        await script();
    }

    internal static async Task Ready()
    {
        await Frames.Next();
        await Frames.Until(static () =>
            GameDirector.Instance is { LevelLoaded: true, HasAllowLevelInteraction: true, BoxesContainer.IsAnimating: false });
        await Frames.Seconds(.3f);
    }

    /// <summary>A finger comes down and leaves again.</summary>
    internal static async Task Tap(Predicate<GoodsItem> which, float pause)
    {
        GoodsItem? item = null;
        if (!await Frames.UntilOrTimeout(() => (item = GameDirector.Instance.EntitiesManager.FrontLayerItems.Find(which)) != null, 3))
            return;
        item!.OnPointerDown(new());
        await Frames.Seconds(.07f);
        item.OnPointerUp(new());
        item.OnPointerClick(new());
        await Frames.Seconds(pause);
    }
}
