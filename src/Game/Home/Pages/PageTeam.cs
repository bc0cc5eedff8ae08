using LiveOps.UI;

namespace Runtime;

/// <summary>The team tab. There are no teams yet: it says so, and points to the social page meanwhile.</summary>
public sealed class PageTeam : SnapScrollPage
{
    public override Tab page => Tab.Team;

    public static PageTeam Build()
    {
        var team = PageComingSoon.Lay(new PageTeam(), "avatar-cat", "avatar-bear", "avatar-fox");
        team.m_Main!.With([FanpageButton.Build().At(0, 700)]);
        return team;
    }
}
