using System.Text.RegularExpressions;
using LiveOps;
using LiveOps.UI;
using Runtime.UI;
using Vantle.UI;

namespace Stages;

/// <summary>What a player can tell about a button from looking at it.</summary>
internal static partial class ButtonLooks
{
    /// <summary>The buttons that a tap at their middle would reach now.</summary>
    public static List<Component> Reachable() => [.. Scenes.FindAll<Control>().Where(IsReachable)];

    public static bool IsInviting(this Component button) => button.Shows("btn-green") || button.Shows("btn-amber");
    public static bool IsWayOut(this Component button) => button.Shows("icon-close");
    public static bool IsVideo(this Component button) => button.Shows("icon-video");
    public static bool IsForMoney(this Component button) => button.Texts().Any(static text => text.Contains('$'));

    /// <summary>Null for a button that costs no coins.</summary>
    public static int? CoinPrice(this Component button) =>
        button.Shows("icon-coin") && button.Is<BuyWithCoinPanel>() && int.TryParse(button.Texts().FirstOrDefault(), out var price)
            ? price
            : null;

    /// <summary>The coins that the same popup asks for what this button gives; null when it sells nothing for coins.</summary>
    public static int? PriceBeside(this Component button) => button.Owner.GetInParents<BuyWithCoinPanel>()?.Owner
        .GetAllInChildren<Control>().Select(CoinPrice).FirstOrDefault(static price => price != null);

    /// <summary>The percentage that the card around the button promises; 0 without a sticker.</summary>
    public static int Bonus(this Component button)
    {
        var card = button.Owner.GetInParents<ShopItemBase>() ?? (Component?)button.Owner.GetInParents<PanelController>();
        return card?.Texts().Select(static text => BonusText().Match(text)).FirstOrDefault(static match => match.Success) is { } bonus
            ? int.Parse(bonus.Groups[1].Value)
            : 0;
    }

    /// <summary>True when the button belongs to such a screen or piece.</summary>
    public static bool Is<T>(this Component button) where T : class => button.Owner.GetInParents<T>() != null;

    public static bool Shows(this Component part, string art) =>
        part.Owner.GetAllInChildren<Image>().Exists(image => image.Sprite?.Name == art);

    public static IEnumerable<string> Texts(this Component part) => part.Owner.GetAllInChildren<Label>().Select(static label => label.Text);

    /// <summary>The testers' buttons are invisible, and others still slide in from beside the screen.</summary>
    private static bool IsReachable(Control button) =>
        button is { IsActiveAndEnabled: true, IsInteractable: true } and not (Toggle or TesterDoor)
        && Screen.SafeArea.Contains(button.Owner.MiddlePixel())
        && button.Owner.Parent?.Name != "DebugEntry"
        && Input.AllAt(button.Owner.MiddlePixel()) is [var top, ..] && top.Receiver<IPointerClick>() == button.Owner;

    [GeneratedRegex(@"(\d+)\s*%")]
    private static partial Regex BonusText();
}
