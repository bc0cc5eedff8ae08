namespace Pexa;

/// <summary>How far a chance to show an ad has come.</summary>
public enum EOptStatus { Loading, LoadSuccess, ShowSuccess, ShowFail }

/// <summary>An opportunity: one chance to show an ad of a format.</summary>
public sealed class OptData
{
    public string ID { get; } = Guid.NewGuid().ToString();
    public EOptStatus Status { get; set; }
}
