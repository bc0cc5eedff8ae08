namespace LiveOps.Data;

/// <summary>What a league's bot keeps for a whole round.</summary>
/// <param name="Index">0 for the strongest.</param>
/// <param name="Seed">For further draws of its own.</param>
/// <param name="Target">The score that it heads for.</param>
/// <param name="HeadStart">The points that it begins with.</param>
/// <param name="Luck">From 0 to 1: how far it runs behind or ahead of its pace.</param>
public readonly record struct LeagueBot(int Index, int Seed, int Target, int HeadStart, float Luck);
