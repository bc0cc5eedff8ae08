namespace Workbench;

/// <summary>Who plays a trial. Nobody uses boosters.</summary>
internal enum PlayerKind
{
    Planning,
    Attentive,
    Casual,
    /// <summary>The casual player with a full win streak: three hammers and three wands act at the start.</summary>
    Streak,
    Careless,
}
