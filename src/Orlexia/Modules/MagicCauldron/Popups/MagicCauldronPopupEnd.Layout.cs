/*
 * Builds the end popup's scene in code and fills the fields that the popup's enter sequence shows,
 * scales and hides. The elixir and the reward are two prizes of the same shape in the same place,
 * so that one can turn into the other.
 */
namespace Orlexia.MagicCauldron;

public sealed partial class MagicCauldronPopupEnd
{
    /// <summary>
    /// Build sets all of these parts; a popup made with a bare constructor would fail as soon as it
    /// touched one.
    /// </summary>
    private SceneObject txtCongratulation = null!;
    private Label txt1 = null!;
    private Label txt2 = null!;
    private ImageWithTextLabel jam = null!;
    /// <summary>
    /// Its icon starts without a picture, because StartEnter takes the sprite from the reward that
    /// was paid.
    /// </summary>
    private ImageWithTextLabel reward = null!;
    private KButton btnCollect = null!;

    internal static MagicCauldronPopupEnd Build()
    {
        var popup = new MagicCauldronPopupEnd();
        popup.txtCongratulation = Ui.Box("Congratulation").With([
            Theme.Confetti(),
            CauldronUi.Sign(LocalizationConstants.CONGRATULATION_EXCLAMATION, 960).At(0, 690),
        ]);
        Ui.Box(nameof(MagicCauldronPopupEnd)).With([
            new MagicCauldronPopupEndInitializer(),
            popup,
            new Image { Visible = false },
            Theme.NightGround(raysY: 140).With(new FadeIn()),
            Ui.Picture("pot-reward", 520).At(0, 50).Follows(1),
            CauldronUi.Owl(300).At(-375, -70).Follows(2),
            popup.jam = Prize(Ui.Picture("icon-elixir", 300)),
            popup.reward = Prize(Ui.Icon(300)),
            popup.txtCongratulation,
            popup.txt1 = ModuleUi.Text(LocalizationConstants.YOU_COMPLETED_ALL_THE_RECIPES_EXCLAMATION, 58).Size(960, 140).At(0, 485),
            popup.txt2 = ModuleUi.Text(LocalizationConstants.YOUR_REMAINING_JAMS_ARE_BR_CONVERTED_TO_TRAY, 52).Size(900, 150).At(0, -400),
            popup.btnCollect = ModuleUi.Button(LocalizationConstants.COLLECT).At(0, -620),
        ]);
        return popup;
    }

    /// <summary>A picture in the crystal ball, with its amount on the foot.</summary>
    private static ImageWithTextLabel Prize(Image picture)
    {
        var prize = new ImageWithTextLabel { Image = picture, Label = Ui.Text("", 96, TextStyle.Reward).At(0, -312).Width(340) };
        // The prize component sits on the box that holds picture and label, so scaling or hiding
        // the prize takes both along.
        Ui.Box("Prize", 300, 300).At(0, 140).With(prize, picture, prize.Label);
        return prize;
    }
}
