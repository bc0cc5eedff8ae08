namespace LiveOps.UI;

/// <summary>A page of the home screen.</summary>
public abstract class SnapScrollPage : SnapScrollItem
{
    public enum Tab { Shop, Leaderboard, Main, Team, Card }

    public abstract Tab page { get; }
    /// <summary>True if the player came here by a tap on a counter.</summary>
    public bool accessFromCurrencyIcon { get; set; }
    /// <summary>The unscaled time at which it came into view; 0 while it is hidden.</summary>
    protected double m_duration { get; private set; }

    public override void Show()
    {
        if (!Showing) m_duration = Time.UnscaledNow;
        base.Show();
    }

    public override void Hide()
    {
        // A page that is still far away is told to hide, too.
        if (Showing)
        {
            accessFromCurrencyIcon = false;
            m_duration = 0;
        }
        base.Hide();
    }

    protected override void Refresh() { }
}
