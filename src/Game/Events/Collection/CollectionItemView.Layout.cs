/*
 * Lays out one row of the milestone ladder: a step mark on the line at the left, and a card with
 * item, price and reward beside it. Build joins the parts in one box and hands back the view,
 * through which the panel places and fills the row. The fields made here are what Init fills and
 * Refresh switches on and off.
 */
namespace LiveOps.UI;

public sealed partial class CollectionItemView
{
    /// <summary>Where the ladder's line runs, from the middle of a row.</summary>
    public const float LineX = -400;

    /// <summary>
    /// Centred on 100 and 760 wide, the card runs from -280 to 480, clear of the line at -400. Its
    /// 236 leave a gap of 39 in a row of 275.
    /// </summary>
    private const float CardX = 100, CardWidth = 760, CardHeight = 236;

    private readonly SceneObject m_goActivated = Ui.Picture("step-done", 140).At(LineX, 0).Owner;
    private readonly SceneObject m_goCompleted = Ui.Box("Completed");
    private readonly SceneObject m_goLock = Ui.Picture("icon-lock", 96).At(CardX + CardWidth / 2 - 34, 84).Angle(-10).Owner;
    private readonly Label m_txtLevel = Ui.Text("", 56).Width(90).At(LineX, 3);
    private readonly Image m_imgRwIcon = Ui.Icon(156).At(CardX + 50, 8);
    private readonly Label m_txtRwValue = Ui.Text("", 66, TextStyle.Counter).Width(190).At(CardX + 230, 4);
    private readonly Image m_imgItem = Ui.Icon(96).At(CardX - 290, 8);
    private readonly Label m_txtPrice = Ui.Text("", 52, TextStyle.Counter).Width(100).At(CardX - 196, 6);
    private readonly UiParticles m_availableEffect = Ui.Particles(Effects.Glitter(CardWidth - 80, CardHeight - 80)).At(CardX, 0);
    private readonly Sprite m_sptFinalRwBg = Theme.CardSprite(CardColor.Pink);
    private Image m_imgRwBg = null!;

    public static CollectionItemView Build()
    {
        var view = new CollectionItemView();
        var card = Theme.Card(CardColor.Violet, CardWidth, CardHeight, beamsAt: new(50, 0)).At(CardX, 0);
        view.m_imgRwBg = card.Get<Image>()!;
        view.m_availableEffect.Owner.With([Ui.Picture("btn-glow", CardWidth + 64, CardHeight + 56)]);
        view.m_goCompleted.With([
            Theme.Card(CardColor.Paper, CardWidth, CardHeight).At(CardX, 0),
            Ui.Picture("tick-round", 96).At(CardX + CardWidth / 2 - 34, 84),
        ]);
        // Order matters: the claimed row's paper card follows the coloured card but precedes icons
        // and numbers, so it covers only the former. The done mark likewise follows the waiting
        // mark, which no state switches off.
        Ui.Box("Milestone", 1080, PanelCollection.FILL_HEIGHT_PER_LEVEL).With([
            view,
            view.m_availableEffect,
            card,
            view.m_goCompleted,
            Ui.Picture("well", 236, 140).At(CardX - 232, 8),
            view.m_imgItem,
            view.m_txtPrice,
            Ui.Picture("link-arrow", 64).At(CardX - 74, 8),
            view.m_imgRwIcon,
            view.m_txtRwValue,
            view.m_goLock,
            Ui.Picture("step-waiting", 128).At(LineX, 0),
            view.m_goActivated,
            view.m_txtLevel,
        ]);
        return view;
    }
}
