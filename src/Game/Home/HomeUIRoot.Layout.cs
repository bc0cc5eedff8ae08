/*
 * Builds the home screen's object tree and holds the parts that the rest of the class drives. The
 * constructor makes the tabs with their pages and then the flights, which need both the counters
 * and the home tab. Build then stacks street, menu, panels and flights, and calls Pages, Tabs and
 * Header for the menu's content. Pages and tabs are laid out from the same array, so swiping
 * follows the order of the tab bar.
 */
namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    private const float TabWidth = 216, BarHeight = 230;

    /// <summary>
    /// With equal bounds a snap lasts .4 whether it crosses one page or several.
    /// </summary>
    private readonly HorizontalSnapScrollView mainMenuScrollView = new()
    {
        Inertia = false,
        m_MinSpringTime = .4f,
        m_MaxSpringTime = .4f,
    };
    /// <summary>
    /// Sits beside pages, tabs and header in one box, so turning off its BlocksPointer during the
    /// arrival stops taps on all three but not on the panels.
    /// </summary>
    private readonly CanvasGroup m_mainMenuGroup = new();
    private readonly PanelHome m_panelHome = new();
    private readonly TabContent[] tabContents;
    private readonly PlayerAvatar avatarView = PlayerAvatar.Build();
    private readonly CurrencyView coinView = CurrencyView.Coins();
    /// <summary>
    /// The order of 200 counts only while ToggleCoinView turns OverrideSorting on.
    /// </summary>
    private readonly Canvas coinCanvas = new() { SortingOrder = 200 };
    private readonly LiveView liveView = LiveView.Build();
    private readonly JustButton btnSetting = Theme.IconButton("icon-settings").Named("Settings");
    private readonly TweenFXManager flights;

    public PageMain PageMain { get; } = PageMain.Build();

    private HomeUIRoot()
    {
        coinView.Owner.Add(coinCanvas);
        tabContents = MakeTabs();
        // Must follow MakeTabs, because TabOf searches tabContents for the home tab.
        flights = new(coinView, liveView, PageMain.PlayButton, TabOf(PageMain)!.toggle.Rect);
    }

    private TabContent[] MakeTabs()
    {
        // Made ahead of the array because the notification needs the finished toggle and is placed
        // in that toggle's own box.
        var rankingTab = MakeTab("tab-rank", Ui.Text("", 40).LocalizeLiveOps(LocalizationLiveOps.top));
        rankingTab.Owner.With([LeaderboardNotification.Build(rankingTab)]);
        return
        [
            new(MakeTab("tab-shop", Ui.Text("", 40).Localize(LocalizationCommon.Shop)), PageShop.Build()),
            new(rankingTab, PageLeaderboard.Build()),
            new(MakeTab("tab-home", Ui.Text("", 40).Localize(LocalizationCommon.Home)), PageMain),
            new(MakeTab("tab-team", Ui.Text("", 40).LocalizeLiveOps(LocalizationLiveOps.team)), Runtime.PageTeam.Build()),
            new(MakeTab("tab-cards", Ui.Text("")), null), // tells that it comes soon
        ];
    }

    public static SceneObject Build()
    {
        var root = new HomeUIRoot();
        // Later entries lie above earlier ones: the flights' dark background covers pages and tabs
        // but leaves the header's counters clear, and popups cover the whole menu.
        return Ui.Screen("Home").With([
            root,
            Ui.Box("Street").With([new PictureUnits(), HomeStreet.Build()]),
            Ui.Box("Menu").With([
                new PictureUnits(),
                Ui.Box("Screen").With([root.m_mainMenuGroup, root.Pages(), root.Tabs(), root.flights.m_imgDarkBackground, root.Header()]),
            ]),
            Ui.Box("Panels").With([new PictureUnits(), root.m_panelHome, new Runtime.UI.OrlexPanelRootBridge()]),
            Ui.Box("Above").With([new PictureUnits(), root.flights.m_popupTweenReward, root.flights]),
        ]);
    }

    private SceneObject Pages()
    {
        var content = Ui.Box("Pages").With([.. tabContents.Select(static t => (UiPart)t.content)]);
        // Has to be set before OnStart, where InitMainMenu validates the view and jumps to the
        // main page.
        mainMenuScrollView.Content = content.Rect;
        return Ui.Box("View").With([mainMenuScrollView, new Image { Visible = false }, content]);
    }

    private SceneObject Header()
    {
        Component[] parts =
            [avatarView.Top(20).Left(22), coinView.Top(44).Left(190), liveView.Top(44).Left(516), btnSetting.Top(34).Right(26)];
        // RefreshHeader fetches this part from all four without a null check, so a header part it
        // handles must have one.
        foreach (var part in parts) part.Owner.Add(new SlidingPart());
        return Ui.Box("Header", 0, 170).FillWidth().Top().With([.. parts.Select(static part => (UiPart)part.Owner)]);
    }

    /// <summary>The wooden counter at the foot of the screen; a lit ground slides to the tab whose page is open.</summary>
    private SceneObject Tabs()
    {
        var ground = Ui.Box("Ground", TabWidth, BarHeight)
            .With([Ui.Box(new Image("btn-amber") { CatchesPointer = false }, 236, 300).Top(-30)]);
        var group = new CustomToggleGroup { dynamicBackground = ground.Rect, resizeX = false, resizeY = false };
        // The ground goes in before the toggles, so it lies behind their pictures.
        var row = Ui.Box("Tabs", TabWidth * tabContents.Length, BarHeight).With([group, ground]);
        for (var i = 0; i < tabContents.Length; i++)
        {
            var toggle = tabContents[i].toggle;
            toggle.Group = group;
            // Centres the row around zero: with five tabs of 216 the offsets run -432, -216, 0,
            // 216, 432. Dividing by 2f keeps an even number of tabs centred too.
            row.With([toggle.At(TabWidth * (i - (tabContents.Length - 1) / 2f), 0)]);
        }
        return Ui.Box("Bar", 0, BarHeight).FillWidth().Bottom().With([Ui.Box(new Image("dock"), 0, 360).FillWidth(-14).Top(), row]);
    }

    /// <summary>Its picture rises and its name appears while it is on.</summary>
    private static JustToggle MakeTab(string art, Label name)
    {
        var picture = Ui.Picture(art, 124);
        var toggle = new JustToggle { contentsActive = [name.Owner], tweenTime = .15f };
        toggle.positionTransitions.Add(new() { target = picture.Rect, off = Vector2.Zero, on = new(0, 68) });
        toggle.sizeTransitions.Add(new() { target = picture.Rect, off = new(124), on = new(148) });
        // The name starts switched off, matching a toggle that is off; contentsActive shows it
        // later. The box is reached afterwards through the toggle's Owner.
        Ui.Box(art, TabWidth, BarHeight).With([new Image { Visible = false }, toggle, picture, name.Bottom(36).FillWidth(24).Off()]);
        return toggle;
    }
}
