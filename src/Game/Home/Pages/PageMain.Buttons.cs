namespace LiveOps.UI;

// The features around the stall.
public sealed partial class PageMain
{
    private readonly PageMainSideMenu m_contests = PageMainSideMenu.Build("Contests", ButtonPlace.LeftColumn);
    private readonly PageMainSideMenu m_gifts = PageMainSideMenu.Build("Gifts", ButtonPlace.RightColumn);
    private readonly PageMainSideMenu m_levelChest = PageMainSideMenu.Build("Level chest", ButtonPlace.LeftOfPlay);
    private readonly PageMainSideMenu m_starChest = PageMainSideMenu.Build("Star chest", ButtonPlace.RightOfPlay);

    private readonly PageMainOfferButtons m_offerButtons = new();

    /// <summary>True once all buttons have been created.</summary>
    public bool initialized { get; private set; }

    public static SaveDataCollection SaveDataCollection => SaveDataCollection.Instance;

    public CollectionItemProgressBar CollectionItemBar { get; } = CollectionItemProgressBar.Build();

    // Short ways to the buttons that others ask for. Each is null while its feature has no button.
    public LevelChestButton? BtnLevelChest => GetSideMenuButton<LevelChestButton>(LiveOpsFeature.LevelChest);
    public StarChestButton? BtnStarChest => GetSideMenuButton<StarChestButton>(LiveOpsFeature.StarChest);
    public BattlePassButton? BtnBattlePass => GetSideMenuButton<BattlePassButton>(LiveOpsFeature.BattlePass);
    public RaceButton? BtnRace => GetSideMenuButton<RaceButton>(LiveOpsFeature.Race);
    public WinStreakRaceButton? BtnWinStreakRace => GetSideMenuButton<WinStreakRaceButton>(LiveOpsFeature.LavaQuest);
    public MagicCauldronButton? MagicCauldronButton => GetSideMenuButton<MagicCauldronButton>(LiveOpsFeature.MagicCauldron);
    public BlitzButton? BtnBlitz => GetSideMenuButton<BlitzButton>(LiveOpsFeature.Blitz);
    public DeliveryChampButton? BtnDeliveryChamp => GetSideMenuButton<DeliveryChampButton>(LiveOpsFeature.DeliveryChamp);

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
            if (this.IsAlive()) m_offerButtons.CheckButtons();
        }
        finally
        {
            initialized = true; // the arrival waits for this, also when a button has failed
        }
    }
}
