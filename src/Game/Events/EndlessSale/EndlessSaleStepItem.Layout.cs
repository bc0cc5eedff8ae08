/*
 * Builds the step card's scene objects in code and holds the looks that depend on the step's state
 * or price. Build creates the component, fills the fields that the other methods rely on, and
 * nests the objects under one root. Later, a refresh sets State and then calls PaintCard, while
 * the reward refresh picks one of the three layouts made here and may swap in the heap of coins.
 */
namespace LiveOps.UI;

public sealed partial class EndlessSaleStepItem
{
    private const float Width = 400, Height = 264, ShadeAlpha = .5f, RewardsY = 30;

    /// <summary>
    /// The order is the chest's number less one: chest 1 takes bronze at index 0, chest 3 gold at
    /// index 2.
    /// </summary>
    private readonly List<Sprite> chestIcons = [Art.Get("coffer-bronze"), Art.Get("coffer-silver"), Art.Get("coffer-gold")];
    private readonly List<RewardView> m_singleSet = [];
    private readonly List<RewardView> m_rewardViewsDuo = [];
    private readonly List<RewardView> m_rewardViewsTriple = [];
    /// <summary>
    /// The null! fields from here on are filled only by Build; a card created in another way fails
    /// at the first use of one.
    /// </summary>
    private Image m_card = null!;
    private Image m_lockImgBG = null!;
    private Image chestIcon = null!;
    private JustButton m_btnChest = null!;
    private SimpleTextButton m_btnAction = null!;
    private Label m_txtPrice = null!;
    private SceneObject m_buttonPlace = null!;
    private SceneObject m_pulse = null!;
    private SceneObject completedCheck = null!;
    private SceneObject m_lockIcon = null!;
    private SceneObject m_fxCurrent = null!;
    private UiParticles m_unlockFx = null!;

    /// <summary>
    /// A new array on each read, but around the same three lists. Each list needs at least one
    /// view, because RefreshRewards finds a layout's box through its first view.
    /// </summary>
    private List<RewardView>[] Layouts => [m_singleSet, m_rewardViewsDuo, m_rewardViewsTriple];

    public static EndlessSaleStepItem Build()
    {
        var view = new EndlessSaleStepItem();
        var card = Theme.Card(CardColor.Blue, Width, Height, beamsAt: new(0, RewardsY));
        view.m_card = card.Get<Image>()!;
        view.m_lockImgBG = Ui.Block("#3A2FA8");
        card.Find("Card face")!.With([view.m_lockImgBG]);
        view.chestIcon = Ui.Box(new Image("coffer-bronze"), 176, 171).Named("Chest").Shift(0, RewardsY + 12);
        view.m_btnChest = view.chestIcon.Owner.Add(new JustButton { greyscaleEffect = false });
        view.m_btnAction = Theme.Button("", ButtonColor.Green, 276, 92).Named("Take");
        view.m_txtPrice = view.m_btnAction.Label!;
        // The button sits in a box of its own for the pulse, inside the box that the pop scales.
        // Both can thus change scale without overwriting each other.
        view.m_pulse = Ui.Box("Pulse").With([view.m_btnAction]);

        // The root starts switched off and nothing here switches it on. Several fields are
        // assigned inside this list, so they are still null above it.
        Ui.Box("Step", Width, Height).Off().With([
            view,
            view.m_fxCurrent = Theme.Glow(36).Owner,
            card,
            Single(view.m_singleSet),
            Row("Two", view.m_rewardViewsDuo, 2, side: 110),
            Row("Three", view.m_rewardViewsTriple, 3, side: 90),
            view.chestIcon,
            view.m_buttonPlace = Ui.Box("Button", 276, 92).Bottom(-12).With([view.m_pulse]),
            view.completedCheck = Ui.Picture("tick-round", 96).Bottom(-14).Owner,
            view.m_lockIcon = Ui.Picture("icon-lock", 96).Bottom(-10).Shift(-112, 0).Owner,
            view.m_unlockFx = Ui.Particles(Effects.Sparks).Bottom(36).Shift(-112, 0).Off(),
        ]);
        return view;
    }

    /// <summary>One reward has its amount beside it.</summary>
    private static SceneObject Single(List<RewardView> views)
    {
        var view = RewardView.Build(136).Size(340, 150);
        view.ImgIcon.Shift(-88, 0);
        // The amount's label is searched for among inactive objects too, so it is found even if
        // the view starts with it hidden.
        var amount = view.Owner.GetInChildren<Label>(includeInactive: true)!.Size(180, 80).At(78, 0);
        amount.FontSize = 62;
        views.Add(view);
        return Ui.Box("One", Width, 150).Shift(0, RewardsY).With([view]);
    }

    /// <summary>
    /// Centres the views around x = 0 with steps of 1.28 sides. Three views of side 90 stand at
    /// -115.2, 0 and 115.2; two of side 110 stand at -70.4 and 70.4. The list must come in empty,
    /// since views[i] is taken to be the view just added.
    /// </summary>
    private static SceneObject Row(string name, List<RewardView> views, int count, float side)
    {
        var row = Ui.Box(name, Width, side).Shift(0, RewardsY + 16);
        for (var i = 0; i < count; i++)
        {
            views.Add(RewardView.Build(side).At((i - (count - 1) / 2f) * side * 1.28f, 0));
            row.With([views[i]]);
        }
        return row;
    }

    /// <summary>A price stands where a free button stood a moment ago, and must not look like it.</summary>
    public static Sprite ButtonSprite(bool isPaid) => Art.Get(isPaid ? "btn-amber" : "btn-green");

    /// <summary>
    /// There is no default arm, so a new state needs a colour here or the switch throws when a card
    /// reaches it.
    /// </summary>
    private void PaintCard() => m_card.Sprite = Theme.CardSprite(State switch
    {
        State_.Current => CardColor.Amber,
        State_.Available => CardColor.Pink,
        State_.Consumed => CardColor.Paper,
        State_.Locked => CardColor.Blue,
    });

    /// <summary>Coins that cost money show as the heap that the shop sells such an amount in.</summary>
    private void ShowHeapOfCoins(RewardView view)
    {
        // Views are reused between steps, so the scale goes back to 1 before the early return;
        // otherwise a free step could inherit the enlarged icon.
        view.ImgIcon.Scale(1);
        if (!IsPaid || view.reward is not { type: IDs.RwType.r_Currency, id: IDs.c_Coin } coins) return;
        view.ImgIcon.Scale(1.3f);
        view.ImgIcon.Sprite = ShopItemCurrency.HeapOf(coins.value);
    }
}
