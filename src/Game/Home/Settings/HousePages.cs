namespace LiveOps.UI;

/// <summary>The addresses of the privacy and terms pages and of the support mail. Whoever publishes the game sets them.</summary>
public static class HousePages
{
    public static string SupportMail { get; set; } = "help@grill-market.invalid";
    public static string Social { get => field ?? Shipped("market"); set; }
    public static string Privacy { get => field ?? Shipped("privacy"); set; }
    public static string Terms { get => field ?? Shipped("terms"); set; }

    /// <summary>A page that comes with the game and needs no network.</summary>
    private static string Shipped(string name) => Files.AddressOf(Path.Combine(Assets.Folder, "pages", name + ".html"));
}
