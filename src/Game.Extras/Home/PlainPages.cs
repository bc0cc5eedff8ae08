// Pages without content or behaviour, for tabs whose feature does not exist yet.

namespace Runtime
{
    /// <summary>The page type of the card tab.</summary>
    public sealed class PageCollection : LiveOps.UI.SnapScrollPage
    {
        public override Tab page => Tab.Card;
    }
}

namespace LiveOps.UI
{
    /// <summary>An empty page for the second tab.</summary>
    public sealed class Page2 : SnapScrollPage
    {
        public override Tab page => Tab.Leaderboard;
    }

    /// <summary>An empty page for the fourth tab.</summary>
    public sealed class Page4 : SnapScrollPage
    {
        public override Tab page => Tab.Team;
    }
}
