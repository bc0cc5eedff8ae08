namespace LiveOps.Config;

/// <summary>The settings of one user segment.</summary>
public sealed class UserSegmentConfig
{
    public int id;
    public int banner_level;
    public int level_back_ads;
    /// <summary>A locked box slot offers a popup with prices instead of a video.</summary>
    public bool show_ads_box_popup;
}
