namespace Orlexia.Shared;

/// <summary>The difficulty of a level, in the three grades that modules use.</summary>
public enum LevelDifficultType { Easy = 5, Hard = 10, SuperHard = 15 }
