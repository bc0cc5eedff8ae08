namespace LiveOps.UI;

/// <summary>The addresses of the privacy and terms pages and of the support mail. Whoever publishes the game sets them.</summary>
public static class HousePages
{
    public static string SupportMail { get; set; } = "help@grill-market.invalid";
    public static string Social { get => field ?? Shipped("market"); set; }
    public static string Privacy { get => field ?? Shipped("privacy"); set; }
    public static string Terms { get => field ?? Shipped("terms"); set; }

    /// <summary>Opens an address in the player's browser or mail program. False when nothing does, and then the player is told.</summary>
    public static async Task<bool> Open(string address)
    {
        if (await Application.OpenUrl(address)) return true;
        MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
        return false;
    }

    /// <summary>A page that comes with the game and needs no network.</summary>
    private static string Shipped(string name) => Files.AddressOf(Path.Combine(Assets.Folder, "pages", name + ".html"));
}
