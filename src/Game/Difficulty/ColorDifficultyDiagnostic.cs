namespace Runtime.Manager;

/// <summary>What speaks for and against a colour as the next box's.</summary>
/// <param name="ColorID">The colour.</param>
/// <param name="ActiveCount">Its items within reach.</param>
/// <param name="HoleNeed">Holes that its box would have.</param>
/// <param name="ColorPoint">Moves that it takes to fill them.</param>
/// <param name="Target">Moves that it should take.</param>
/// <param name="FreeHoles">Room in the tray for what is in the way.</param>
public sealed record ColorDifficultyDiagnostic(int ColorID, int ActiveCount, int HoleNeed, int ColorPoint, float Target, int FreeHoles)
{
    /// <summary>How much harder than wanted it would be.</summary>
    public float ColorPointDelta => ColorPoint - Target;
    public float ColorPointDeltaAbs => Math.Abs(ColorPointDelta);

    public IEnumerable<ColorProblemType> Problems
    {
        get
        {
            if (HoleNeed < 3) yield return ColorProblemType.HoleNeedLessThan3;
            if (ColorPoint > Target) yield return ColorProblemType.PointHigherThanTarget;
            if (ColorPoint >= FreeHoles) yield return ColorProblemType.WillLoseGame;
        }
    }
}

/// <summary>What is wrong with a colour; the larger, the worse.</summary>
public enum ColorProblemType { HoleNeedLessThan3 = 1, PointHigherThanTarget = 5, WillLoseGame = 10 }
