namespace Orlexia.MagicCauldron;

/// <summary>How long a stage's recipe keeps away from the player.</summary>
public enum EMagicCauldronDifficulty { SuperEasy, Easy, Normal, Hard, SuperHard }
