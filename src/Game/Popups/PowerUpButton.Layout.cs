/*
 * Turns a themed icon button into a power-up button by adding the component, a lock, a time pill,
 * a quantity badge and a tick to its object. The overlays are all built at once; Refresh in the
 * other half decides which are visible.
 */
namespace LiveOps.UI;

public sealed partial class PowerUpButton
{
    private readonly JustButton m_btnSelect = Theme.IconButton("icon-hammer", ButtonColor.Blue, 212, 196);
    private readonly SceneObject m_lockGroup = Ui.Box("Locked"), m_infinityGroup = Ui.Box("Unlimited");
    private readonly Label m_lockTxt = Ui.Text("", 38).Bottom(28).FillWidth(14), m_txtInfinityDuration = Ui.Text("", 32).FillWidth(10);
    private readonly ImageWithTextLabel m_txtQuantity = Theme.Badge("").Right(-11).Top(-16);
    private readonly Image m_selectedTick = Ui.Picture("icon-tick", 78).Right(-8).Top(-18);
    private Image m_icon = null!;

    internal static PowerUpButton Build(IDs.PowerUp type)
    {
        var button = new PowerUpButton { m_powerUp = type };
        // The themed button must keep its picture at or below its first child: if no Image is
        // found there, the next line throws.
        button.m_icon = button.m_btnSelect.Owner.Children[0].GetInChildren<Image>(includeInactive: true)!;
        button.m_icon.Sprite = AssetsCollection.Instance.GetPowerUpIcon(type);
        button.m_btnSelect.Named($"{type}").Owner.With([
            button,
            button.m_lockGroup.With([Ui.Picture("icon-lock", height: 98).Top(18), button.m_lockTxt]),
            button.m_infinityGroup.With([Ui.Box("Time", 176, 52).Bottom(-10)
                .With([new Image("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = 1.5f }, button.m_txtInfinityDuration])]),
            button.m_txtQuantity,
            button.m_selectedTick,
        ]);
        return button;
    }
}
