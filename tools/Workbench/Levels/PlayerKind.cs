using Stages;

namespace Workbench;

/// <summary>Who plays a trial. Nobody uses boosters.</summary>
internal enum PlayerKind
{
    Planning,
    /// <summary>The attentive player with a full win streak: three hammers and three wands act first.</summary>
    Winner,
    Attentive,
    /// <summary>The casual player with a full win streak.</summary>
    Streak,
    Casual,
    Careless,
}

/// <summary>By whom a level is judged: from where the win streak opens, by those who have a full one, as most players do.</summary>
internal static class Judges
{
    /// <summary>It should win as often as the difficulty says.</summary>
    public static PlayerKind Sofa(this PlannedLevel level) => level.HasStreak ? PlayerKind.Streak : PlayerKind.Casual;

    /// <summary>It should find a puzzle.</summary>
    public static PlayerKind Thinker(this PlannedLevel level) => level.HasStreak ? PlayerKind.Winner : PlayerKind.Attentive;
}
