/*
 * Builds the popup that explains the event: four rule cards joined by arrows, and a line that asks
 * for a tap, all above a backdrop that closes the popup. Rule makes one card and works out its
 * place from its row number, so the cards stay evenly spaced when RowStep changes.
 */
namespace Orlexia.MagicCauldron;

public partial class MagicCauldronPopupInfo
{
    private const float RowStep = 340;

    private Image btnBack = null!;
    /// <summary>
    /// Holds the four cards from top to bottom, then the tap line.
    /// </summary>
    private SceneObject[] m_introductions = [];

    internal static MagicCauldronPopupInfo Build()
    {
        var popup = new MagicCauldronPopupInfo { _enableAnimation = false, btnBack = Theme.Shade(0) };
        popup.m_introductions =
        [
            Rule(0, LocalizationConstants.COMPLETE_LEVELS_EXCLAMATION, Ui.Picture("icon-trophy", 190)),
            Rule(1, LocalizationConstants.COLLECT_JAMS_EXCLAMATION, Ui.Picture("icon-elixir", 190)),
            Rule(2, LocalizationConstants.FIND_THE_CORRECT_RECIPE_EXCLAMATION, [
                CauldronUi.Bottle(0, 104).At(-88, 0),
                CauldronUi.Bottle(6, 104).At(88, 0),
                CauldronUi.Bottle(3, 116),
                Ui.Picture("pot-correct", 56).At(0, -70),
            ]),
            Rule(3, LocalizationConstants.WIN_REWARDS_EXCLAMATION, Ui.Picture("coffer-royal", 220)),
            ModuleUi.Text(LocalizationConstants.TAP_TO_CONTINUE, 48).Width(920).At(0, -790).Owner,
        ];
        // The rules let the pointer through, so a tap on a card still reaches the closing button
        // on the backdrop behind it.
        Ui.Box(nameof(MagicCauldronPopupInfo)).With([
            popup,
            Ui.Box("Backdrop").Fill(-300).With(popup.btnBack, new KButtonClosePopup { scale = false }),
            CauldronUi.Sign().At(0, 770),
            Ui.Box("Rules").With(new CanvasGroup { BlocksPointer = false }).With([.. popup.m_introductions.Select(static p => (UiPart)p)]),
        ]);
        return popup;
    }

    /// <summary>A card with a picture on one side and its line on the other, and an arrow from the card above.</summary>
    private static SceneObject Rule(int row, string key, params ReadOnlySpan<UiPart> picture)
    {
        // With a step of 340 the rows 0 to 3 lie at 500, 160, -180 and -520. The arrow sits 172
        // above its card's centre, about halfway to the card above; row 0 has none above it and
        // gets no arrow.
        var line = ModuleUi.Text(key, 48, TextStyle.Body);
        return Theme.RuleCard(row, RowStep - 70, Ui.Box("Picture", 1, 1).With(picture), line)
            .At(0, RowStep * (1.5f - row) - 10)
            .With([row == 0 ? null : Ui.Picture("link-arrow", 84).Angle(-90).At(0, RowStep / 2 + 2)]);
    }
}
