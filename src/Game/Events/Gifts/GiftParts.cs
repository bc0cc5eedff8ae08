namespace LiveOps.UI;

/// <summary>Parts that the screens of the daily and the online gifts are built from.</summary>
internal static class GiftParts
{
    public const float CardHeight = 336, WideCard = 904, FirstRow = 150, RowStep = 345;

    private const float RibbonY = 442, ClockTop = 1202;

    /// <summary>The bear and two friends present a frame of 1020 by 1350, with a clock at its foot.</summary>
    public static SceneObject Screen(PanelController panel, int title, (string Left, string Right) friends, ImageWithTextLabel clock,
        params ReadOnlySpan<UiPart> cards)
    {
        var heroes = Ui.Box("Heroes", 1080, 1).At(0, RibbonY + 48).With([
            Theme.Fireworks(900, 160).At(0, 330),
            Theme.Hero(friends.Left, 340, order: 1).Bottom().Shift(-305, -10),
            Theme.Hero(friends.Right, 340, order: 2).Bottom().Shift(310, -10),
            Theme.Hero("hero-bear-show", 490).Bottom().Shift(0, -40),
        ]);
        var frame = Theme.Frame(1020, 1350).At(0, -185).With(cards).With([clock.Top(ClockTop)]);
        var ribbon = Theme.Ribbon("", 960).At(0, RibbonY).Localize(title);
        return Theme.FullPanel(panel, Theme.NightGround(RibbonY + 200), [heroes, frame, ribbon]).Owner;
    }

    /// <summary>A lit card with a band across its head, for a title.</summary>
    public static SceneObject HeadedCard(CardColor color, float width, Color head)
    {
        var card = Theme.Card(color, width, CardHeight, beamsAt: new(0, -30));
        card.Find("Card face")!.With([Ui.Block(head, 0, 74).FillWidth().Top()]);
        return card;
    }

    /// <summary>The paper that a claimed gift lies on.</summary>
    public static SceneObject ClaimedCard(float width) =>
        Theme.Card(CardColor.Paper, width, CardHeight).With([Ui.Picture("tick-round", 88).Right(12).Bottom(24)]);

    /// <summary>A tutorial step that lights a button, points at it and ends when it is pressed.</summary>
    public static TutorialStepConfig PressStep(Button button, Phrase text, SceneObject? lit = null) => new()
    {
        progressConditionType = TutorialStepType.ManualClick,
        targetButton = button,
        hasTextDisplay = true,
        text = text.Get(),
        highlightedObjects = [lit ?? button.Owner],
        handTapFocusObject = button.Owner,
    };
}
