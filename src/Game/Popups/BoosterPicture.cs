namespace Runtime.UI;

/// <summary>A booster or power-up large, with its name and what it does.</summary>
internal sealed class BoosterPicture : Component, INeedsRect
{
    private readonly Image _icon = Ui.Picture("icon-tray", 300);
    private readonly Label _name = Ui.Text("", 76, TextStyle.Gold), _description = Ui.Text("", 44, TextStyle.Body);

    /// <param name="named">Not where the name stands on the ribbon already.</param>
    public static BoosterPicture Build(bool named)
    {
        var picture = new BoosterPicture();
        picture._name.SetActive(named);
        picture._icon.Owner.Add(new IdlePulse { Strength = .08f });
        Ui.Box("Booster", 800, 560).With(
            [picture, picture._icon.Top(), picture._name.Top(326), picture._description.Height(120).FillWidth(20).Top(named ? 436 : 340)]);
        return picture;
    }

    /// <summary>The numbers of a booster's name and description among the common texts. An unknown one has none.</summary>
    public static (int Name, int Description) TextsOf(IDs.Booster type) => !Enum.IsDefined(type) ? (-1, -1) : type switch
    {
        IDs.Booster.b_Tray => (LocalizationCommon.Plate, LocalizationCommon.Plate_description),
        IDs.Booster.b_Magnet => (LocalizationCommon.Shovel, LocalizationCommon.Shovel_description),
        IDs.Booster.b_ShoppingCart => (LocalizationCommon.Fridge, LocalizationCommon.Fridge_description),
        IDs.Booster.b_Shuffle => (LocalizationCommon.Shuffle, LocalizationCommon.Shuffle_description),
    };

    /// <inheritdoc cref="TextsOf(IDs.Booster)"/>
    public static (int Name, int Description) TextsOf(IDs.PowerUp type) => !Enum.IsDefined(type) ? (-1, -1) : type switch
    {
        IDs.PowerUp.p_Hammer => (LocalizationCommon.Hammer, LocalizationCommon.Hammer_description),
        IDs.PowerUp.p_Wand => (LocalizationCommon.Magic_Wand, LocalizationCommon.Magic_Wand_description),
    };

    /// <returns>The number of its name among the texts.</returns>
    public int Show(IDs.Booster type) => Show(AssetsCollection.Instance.GetBoosterIcon(type), TextsOf(type));

    /// <inheritdoc cref="Show(IDs.Booster)"/>
    public int Show(IDs.PowerUp type) => Show(AssetsCollection.Instance.GetPowerUpIcon(type), TextsOf(type));

    private int Show(Sprite? icon, (int Name, int Description) texts)
    {
        var (name, description) = texts;
        _icon.Sprite = icon;
        _icon.Visible = icon != null;
        _name.Text = LocalizationCommon.Get(name);
        _description.Text = LocalizationCommon.Get(description);
        return name;
    }
}
