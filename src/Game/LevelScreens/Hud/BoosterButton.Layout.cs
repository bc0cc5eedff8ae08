/*
 * Assembles a booster button around a themed icon button and fills the fields that the rest of the
 * class works with; a type outside the enum gets the random-booster icon instead of an asset
 * lookup.
 */
namespace Runtime.UI;

public sealed partial class BoosterButton
{
    private JustButton _useBoosterButton = null!;
    private ImageWithTextLabel _amountBadge = null!;
    private Image _mainIcon = null!, _unlockVFX = null!;
    private SceneObject _lockedGroup = null!;
    private Label _lockText = null!;

    public static BoosterButton Build(IDs.Booster type)
    {
        var button = new BoosterButton { _boosterType = type };
        var icon = Enum.IsDefined(type) ? AssetsCollection.Instance.GetBoosterIcon(type)!.Name : "icon-booster-random";
        button._useBoosterButton = Theme.IconButton(icon, ButtonColor.Blue, 216, 154).Named(type.ToString());
        // Relies on the themed button keeping its icon under its first child.
        button._mainIcon = button._useBoosterButton.Owner.Children[0].GetInChildren<Image>(includeInactive: true)!;
        // The list is evaluated before With runs, so the badge exists when OnEnabled first updates
        // the amount.
        button._useBoosterButton.Owner.With([
            button,
            button._lockedGroup = Ui.Box("Locked").With([
                Ui.Picture("icon-lock", height: 80).Top(10),
                button._lockText = Ui.Text("", 36).Bottom(18).FillWidth(14),
            ]).Off(),
            button._unlockVFX = Ui.Box(new Image("btn-glow") { Color = Color.White.WithAlpha(0), CatchesPointer = false }).Fill(-34),
            button._amountBadge = Theme.Badge("", 62).Right(-11).Top(-21),
        ]);
        return button;
    }
}
