/// <summary>A level that a generator made. It is played like any other.</summary>
public sealed class SOGeneratedLevel(string name, LevelInfo level) : SOLevel(name, level)
{
    public GenerationMode generatedMode;
}

/// <summary>The recipe by which a level was generated.</summary>
public enum GenerationMode { Standard, HorizontalSymmetry, Random, HorizontalMovingLines, VerticallyMoving }
