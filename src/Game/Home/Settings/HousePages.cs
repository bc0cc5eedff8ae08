namespace LiveOps.UI;

/// <summary>Where the game's papers lie and who reads the players' letters. Whoever publishes the game sets them.</summary>
public static class HousePages
{
    public static string SupportMail { get; set; } = "help@grill-market.invalid";
    public static string Social { get; set; } = Shipped("market");
    public static string Privacy { get; set; } = Shipped("privacy");
    public static string Terms { get; set; } = Shipped("terms");

    /// <summary>A page that comes with the game and needs no network.</summary>
    private static string Shipped(string name) =>
        new Uri(Path.GetFullPath(Path.Combine(Assets.Folder, "pages", name + ".html"))).AbsoluteUri;
}
