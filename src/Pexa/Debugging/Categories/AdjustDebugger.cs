/*
 * Fields looks up the attribution wrapper and copies its state into rows of fixed text, which
 * therefore stay as they are until Fields is read again. This also holds for the sandbox row after
 * a click on the button. The event list comes from a separate provider, which GetStringEventList
 * finds through the service locator and formats with Describe.
 */
namespace Pexa.Adjust;

/// <summary>The page with what the attribution wrapper knows, and the answers to its events.</summary>
public sealed class AdjustDebugger : DebuggerCategoryT<AdjustDebugger>
{
    public override DebuggerButton[] Buttons => [new("Switch Sandbox Mode", PexaAdjust.SwitchSandboxMode)];

    /// <summary>Throws when no wrapper is registered; the canvas then shows the title alone.</summary>
    public override DebuggerField[] Fields
    {
        get
        {
            var wrapper = IGlobalService<PexaAdjust>.Global ?? throw new InvalidOperationException("There is no attribution wrapper");
            return
            [
                new("AppToken:", wrapper.AppToken),
                new("Environment", wrapper.Environment.ToString()),
                new("IapToken", AdjustConfig.Instance?.IapToken),
                new("Adjust Id", wrapper.AdjustId),
                new("Campaign Name", wrapper.CampaignName),
                new("Campaign Type", wrapper.GetCampaignType().ToString()),
                new("Cheat Sandbox Mode", PexaAdjust.IsForceSandboxMode.ToString()),
                new("Event List (Success & Failure)", GetStringEventList()),
            ];
        }
    }

    /// <summary>The newest event first.</summary>
    private static string GetStringEventList()
    {
        // "NULL" tells that no provider is registered, while the text below tells that one exists
        // but has recorded nothing.
        if (!ServiceLocator.Global.TryGet<IAdjustEventCallbackListProvider>(out var provider)) return "NULL";
        var events = provider.CallbackEventList;
        if (events.Count == 0) return "No events found";
        return "<size=14><b>Event Summary</b></size>\n"
            + $"<color=#FFFFFF>Total Events: <b>{events.Count}</b></color>\n"
            + $"<color=#CCCCCC>{new string('=', 60)}</color>\n"
            + string.Join($"<color=#666666>{new string('-', 40)}</color>\n", events.Reverse().Select(Describe));
    }

    /// <summary>
    /// The index is counted after the list was reversed: of three events, the last in the list is
    /// [1] and the first is [3]. Each entry ends its own last line, so the dashed separator starts
    /// on a new one.
    /// </summary>
    private static string Describe(EventWithStatus e, int index) =>
        $"<color=#FFFF00><b>[{index + 1}]</b></color> {e.Status}\n"
        + $"  • {e.TokenFormatted}\n"
        + $"  • {e.TimeFormatted}\n"
        + $"  • {e.MessageFormatted}\n"
        + $"  • <color=#FFFFFF>Json: {JsonUtility.PrettyFormatJson(e.JsonResponse)}</color>\n";
}
