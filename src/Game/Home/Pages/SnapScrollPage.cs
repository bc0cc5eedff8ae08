namespace LiveOps.UI;

/// <summary>A page of the home screen.</summary>
public abstract class SnapScrollPage : SnapScrollItem
{
    public enum Tab { Shop, Leaderboard, Main, Team, Card }

    public abstract Tab page { get; }

    protected override void Refresh() { }
}
