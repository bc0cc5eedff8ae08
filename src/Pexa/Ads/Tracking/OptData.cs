namespace Pexa;

/// <summary>The state of an opportunity to show an ad.</summary>
public enum EOptStatus { Loading, LoadSuccess, ShowSuccess, ShowFail }

/// <summary>An opportunity: one chance to show an ad of a format.</summary>
public sealed class OptData
{
    public string ID { get; } = Guid.NewGuid().ToString();
    public EOptStatus Status { get; set; }
}
