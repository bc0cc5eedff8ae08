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

    /// <summary>Shows the power-up that was unlocked last. False, and hidden, while all are locked.</summary>
    public bool ShowNewest()
    {
        var data = DataManager.Instance;
        var balancing = data.RemoteConfig.balancing_config.value;
        var unlocked = Array.FindAll(Enum.GetValues<IDs.PowerUp>(), type => balancing.GetPowerUpUnlockLevel(type) <= data.CurrentLevel);
        Owner.SetActive(unlocked.Length > 0);
        if (unlocked.Length > 0) Show(unlocked.MaxBy(balancing.GetPowerUpUnlockLevel));
        return unlocked.Length > 0;
    }

    public void Show(IDs.PowerUp type)
    {
        var (name, description) = BoosterPicture.TextsOf(type);
        _name.Localize(name);
        _description.Localize(description);
    }
}
