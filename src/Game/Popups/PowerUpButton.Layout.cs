namespace LiveOps.UI;

public sealed partial class PowerUpButton
{
    private readonly JustButton m_btnSelect = Theme.IconButton("icon-hammer", ButtonColor.Blue, 212, 196);
    private readonly SceneObject m_lockGroup = Ui.Box("Locked"), m_infinityGroup = Ui.Box("Unlimited");
    private readonly Label m_lockTxt = Ui.Text("", 38).Bottom(28).FillWidth(14), m_txtInfinityDuration = Ui.Text("", 32).FillWidth(10);
    private readonly ImageWithTextLabel m_txtQuantity = Theme.Badge("").Right(-11).Top(-16);
    private readonly Image m_selectedTick = Ui.Picture("icon-tick", 78).Right(-8).Top(-18);
    private Image m_icon = null!;

    /// <summary>The height of <see cref="Choice"/>, with the gap below it.</summary>
    public const float ChoiceHeight = 330;

    /// <summary>The buttons under the words that ask to pick.</summary>
    public static SceneObject Choice(PowerUpButton[] buttons) => Ui.Box("Choice", 760, ChoiceHeight).With([
        Ui.Text("", 46, TextStyle.Body).Top().Localize(LocalizationCommon.Select_Booster),
        Ui.Row("Power-ups", 48).Top(86).Follows(2).With([.. buttons.Select(static b => (UiPart)b)]),
    ]);

    /// <summary>One for each power-up.</summary>
    public static PowerUpButton[] BuildAll() => [.. Enum.GetValues<IDs.PowerUp>().Select(Build)];

    private static PowerUpButton Build(IDs.PowerUp type)
    {
        var button = new PowerUpButton { m_powerUp = type };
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
