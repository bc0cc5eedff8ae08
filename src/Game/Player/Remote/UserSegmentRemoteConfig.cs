namespace Runtime;

/// <summary>One row of settings for each user segment, and which rules may move a player to another segment.</summary>
public sealed class UserSegmentRemoteConfig
{
    public UserSegmentConfig[] configs = [];
    /// <summary>A hybrid player who buys more than once becomes a purchaser.</summary>
    public bool enableUserSegmentSwitchLogicNumber1;
    /// <summary>A blended player who stopped buying is shown ads again.</summary>
    public bool enableUserSegmentSwitchLogicNumber2;
    /// <summary>A purchaser who has won many levels is shown ads again, also after further purchases.</summary>
    public bool enableUserSegmentSwitchLogicNumber3;
    /// <summary>A player of us_BlendedAds who buys for the first time becomes a purchaser. One of us_Ads needs no switch.</summary>
    public bool enableUserSegmentSwitchLogicNumber4;

    /// <summary>The segment's row; players without one, or with an unknown one, count as those who live with ads.</summary>
    public UserSegmentConfig GetUserSegmentConfig(IDs.UserSegment segmentId)
    {
        var id = segmentId > 0 ? segmentId : IDs.UserSegment.us_Ads;
        return Find(id) ?? Find(IDs.UserSegment.us_Ads) ?? configs.FirstOrDefault() ?? new() { id = id };
    }

    // A plain loop, because this is called in every frame and a closure would allocate.
    private UserSegmentConfig? Find(IDs.UserSegment id)
    {
        foreach (var row in configs)
            if (row.id == id) return row;
        return null;
    }
}
