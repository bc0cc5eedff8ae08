using LiveOps.Data;
using static LiveOps.Data.LiveOpsFeature;

namespace LiveOps.UI;

// The features around the stall. A feature registers its button under the key that stands here, and needs no other change.
public sealed partial class PageMain
{
    private readonly PageMainSideMenu m_contests = PageMainSideMenu.Build("Contests", [
        new(BattlePass, "BattlePassButton") { siblingIndex = 0 },
        new(Race, "RaceButton"),
        new(LavaQuest, "WinStreakRaceButton"),
        new(Blitz, "BlitzButton"),
        new(MagicCauldron, "MagicCauldronButton"),
        new(DeliveryChamp, "DeliveryChampButton"),
    ]);

    private readonly PageMainSideMenu m_gifts = PageMainSideMenu.Build("Gifts", [
        new(DailyRewards, "DailyRewardButton"),
        new(OnlineRewards, "OnlineRewardButton"),
        new(EndlessSale, "EndlessSaleButton"),
    ]);

    private readonly PageMainSideMenu m_levelChest = PageMainSideMenu.Build("Level chest", [new(LevelChest, "LevelChestButton")]);
    private readonly PageMainSideMenu m_starChest = PageMainSideMenu.Build("Star chest", [new(StarChest, "StarChestButton")]);

    /// <summary>The children of this object stand below the gifts, in the right column.</summary>
    private readonly SceneObject m_offerStrip = Ui.Box("Offers");
    /// <summary>The room for the collection bar, below the header.</summary>
    private readonly SceneObject m_collectionPlace = Ui.Box("Collection", 660, 128);

    /// <summary>True once all buttons have been created.</summary>
    public bool initialized { get; private set; }

    public static SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;

    /// <summary>Null when there is no collection bar.</summary>
    public CollectionTweenComponent? CollectionTween => m_collectionPlace.GetInChildren<CollectionTweenComponent>(includeInactive: true);

    /// <summary>What flies points into bars and buttons on arrival, in its order. The other features start their own flights.</summary>
    public IEnumerable<TweenComponentBase> ProgressTweens => new[] { LevelChest, StarChest, BattlePass, Race }
        .Select(GetSideMenuButton<TweenComponentBase>)
        .Prepend(CollectionTween)
        .OfType<TweenComponentBase>()
        .Where(static tween => tween.Owner.ActiveSelf);

    private PageMainSideMenu[] sideMenus => [m_levelChest, m_starChest, m_contests, m_gifts];

    /// <summary>Null when the feature has no button.</summary>
    public SceneObject? GetSideMenuButton(LiveOpsFeature feature) =>
        sideMenus.Where(static menu => menu.Owner.ActiveSelf).Select(menu => menu.GetButton(feature)).FirstOrDefault(static b => b != null);

    /// <summary>A component of the feature's button; null when the feature has no button.</summary>
    public T? GetSideMenuButton<T>(LiveOpsFeature feature) where T : class => GetSideMenuButton(feature)?.Get<T>();

    private async Task CheckSideButtons()
    {
        try
        {
            await Task.WhenAll(sideMenus.Select(static menu => menu.CheckButtons()));
            if (this.IsAlive()) CheckOfferButtons();
        }
        finally
        {
            initialized = true; // the arrival waits for this, also when a button has failed
        }
    }

    partial void AddCollectionBar(SceneObject place);
    partial void AddOfferButtons(SceneObject strip);
    partial void CheckOfferButtons();
}
