namespace Vantle.Service;

/// <summary>A notification as the system's service knows it.</summary>
public record struct NotificationRecord
{
    public int? Identifier { get; set; }
    public string? Title { get; set; }
    public string? Text { get; set; }
    public string? Data { get; set; }
    /// <summary>0 shows no number.</summary>
    public int Badge { get; set; }
    public bool ShowInForeground { get; set; }
}
