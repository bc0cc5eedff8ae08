/*
 * Builds the button's object tree in code and fills the fields that the other half of the class
 * animates and updates. The initializer placed in the tree hands over the service, which the
 * button needs by the time it starts.
 */
using Orlexia.Shared;
using ImageWithTextLabel = Orlexia.Shared.ImageWithTextLabel;

namespace Orlexia.MagicCauldron;

public sealed partial class MagicCauldronButton
{
    private UiFigure _PotAnim = null!;
    private Label _TxtTime = null!;
    private ImageWithTextLabel _IWTNoti = null!;
    private CurrencyAttractionMoveFast iconAttraction = null!;
    private GreyscaleImage[] _GreyIms = [];

    /// <param name="priority">Its place among the host's buttons.</param>
    public static MagicCauldronButton Build(int priority = 0)
    {
        var button = new MagicCauldronButton { _Priority = priority };
        var plate = Ui.Picture("side-blue", 160).Top();
        var time = Theme.Tag("", TagColor.Dark, 156, 50).Bottom();
        button._PotAnim = Ui.Box(new UiFigure("pot", "idle"), 140, 125).At(0, 18);
        button._TxtTime = time.label;
        button._IWTNoti = Theme.Badge("!", 56).Top().Right(-10).Owner.Add(new ImageWithTextLabel());
        // Each GreyscaleImage must sit on the object of the graphic it tints, since it looks its
        // target up there. The pot is a figure and needs the flag; the time tag and badge are left
        // out and keep their colours.
        button._GreyIms =
        [
            plate.Owner.Add(new GreyscaleImage()),
            button._PotAnim.Owner.Add(new GreyscaleImage { IsSkeletonGraphic = true }),
        ];
        Ui.Box(nameof(MagicCauldronButton), 160, 180).With([
            new MagicCauldronButtonInitializer(),
            plate,
            button._PotAnim,
            time,
            button._IWTNoti,
            button.iconAttraction = CurrencyAttractionMoveFast.Build("icon-elixir", direction: 1),
        ]).Tappable(button);
        return button;
    }
}
