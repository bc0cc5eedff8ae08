/*
 * Lays out the start popup: the cauldron scene in a frame, with the timer, the invitation and
 * three buttons below or around it. Build stores the buttons in the fields that OnCreated in the
 * other half of the class binds, so they must be set by then. FloatingBottle is called once per
 * colour and gives each bottle its own place, tilt and delay.
 */
namespace Orlexia.MagicCauldron;

public sealed partial class MagicCauldronPopupStart
{
    private KButton btnPlay = null!;
    private KButton btnInfo = null!;
    private KButton btnClose = null!;

    internal static MagicCauldronPopupStart Build()
    {
        var popup = new MagicCauldronPopupStart();
        var frame = CauldronUi.Frame(LocalizationConstants.EVENT_TITLE_CAPITALIZED, height: 1390, windowHeight: 780, [
            Ui.Picture("soft-light", 760).At(120, -40),
            Ui.Picture("pot-cauldron-7", 500).At(130, -135).Owner.With([
                Ui.Particles(CauldronUi.Bubbles).At(0, 100),
                Ui.Picture("icon-star", 76).At(0, -70),
            ]),
            CauldronUi.Fire(300).At(130, -320),
            CauldronUi.Owl(350).At(-235, -130).Follows(2),
            .. Enumerable.Range(0, MagicCauldronPopup.MAX_ELIXIR_COUNT).Select(static color => (UiPart)FloatingBottle(color)),
        ]);
        var invitation = LocalizationConstants.EVENT_TITLE_HAS_STARTED_BEAT_LEVELS_TO_BR_COLLECT_JAM_GRAND_PRIZE;
        frame.With([
            UIMagicCauldronTimer.Build().Top(886).Shift(12, 0),
            ModuleUi.Text(invitation, 44, TextStyle.Body).FillWidth(70).Height(180).Top(962),
            popup.btnPlay = ModuleUi.Button(LocalizationConstants.PLAY).Bottom(72).Follows(4),
            popup.btnInfo = CauldronUi.InfoButton().Top(56).Left(-26).Follows(3),
            popup.btnClose = CauldronUi.CloseButton().Top(56).Right(-26).Follows(3),
        ]);
        Ui.Box(nameof(MagicCauldronPopupStart)).With(new MagicCauldronPopupStartInitializer(), popup, frame);
        return popup;
    }

    private static SceneObject FloatingBottle(int color)
    {
        // Spreads the bottles in an arch around colour 3, which stands upright at (0, 262). Colour
        // 0 lands at (-330, 181) turned by 24, colour 6 at (330, 181) turned by -24. The arch is
        // symmetrical for seven colours only.
        var fromMiddle = color - 3;
        var bottle = CauldronUi.Bottle(color, 104).At(fromMiddle * 110, 262 - fromMiddle * fromMiddle * 9).Angle(fromMiddle * -8);
        return bottle.Follows(2 + color).Owner.With(new Bobbing { Height = 9, Lag = color * .18f });
    }
}
