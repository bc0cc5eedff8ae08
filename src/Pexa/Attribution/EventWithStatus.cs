namespace Pexa.Adjust;

/// <summary>One answer of the attribution service to an event, with its rich texts for the debug canvas.</summary>
public readonly record struct EventWithStatus(
    string EventToken, string Timestamp, bool IsSuccess, string Message, Dictionary<string, object?>? JsonResponse)
{
    public string Status => IsSuccess ? "<color=#00FF00><b>✓ SUCCESS</b></color>" : "<color=#FF0000><b>✗ FAILURE</b></color>";
    public string TokenFormatted => $"<color=#FFFFFF>Token: {EventToken}</color>";
    public string TimeFormatted => $"<color=#FFFFFF>Time: {Timestamp}</color>";
    public string MessageFormatted => $"<color=#FFFFFF>Message: {Message}</color>";
}
