namespace Runtime.UI;

/// <summary>The name of one power-up and what it does, under the buttons that choose them.</summary>
internal sealed class PowerUpCaption : Component, INeedsRect
{
    private readonly Label _name = Ui.Text("", 44, TextStyle.Body with { Fill = "#C8402A" }).Top();
    private readonly Label _description = Ui.Text("", 36, TextStyle.Body).Height(84).Top(52);

    public static PowerUpCaption Build()
    {
        var caption = new PowerUpCaption();
        Ui.Box("Caption", 760, 136).With([caption, caption._name, caption._description]);
        return caption;
    }

    /// <summary>Shows the power-up that was unlocked last or, while all are locked, the one that will be the first.</summary>
    public void ShowNewest()
    {
        var data = DataManager.Instance;
        var balancing = data.RemoteConfig.balancing_config.value;
        var inOrder = Enum.GetValues<IDs.PowerUp>().OrderBy(balancing.GetPowerUpUnlockLevel).ToArray();
        Show(inOrder.LastOrDefault(type => balancing.GetPowerUpUnlockLevel(type) <= data.CurrentLevel, inOrder[0]));
    }

    public void Show(IDs.PowerUp type)
    {
        var (name, description) = BoosterPicture.TextsOf(type);
        var data = DataManager.Instance;
        var unlockLevel = data.RemoteConfig.balancing_config.value.GetPowerUpUnlockLevel(type);
        _name.Text = LocalizationCommon.Get(name);
        if (data.CurrentLevel < unlockLevel)
            _name.Text = $"{LocalizationCommon.Get(LocalizationCommon.Level_0, unlockLevel)} · {_name.Text}";
        _description.Localize(description);
    }
}
