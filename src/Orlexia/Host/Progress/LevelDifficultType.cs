namespace Orlexia.Shared;

/// <summary>The three grades that modules tell apart.</summary>
public enum LevelDifficultType { Easy = 5, Hard = 10, SuperHard = 15 }
