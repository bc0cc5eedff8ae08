namespace Runtime.Manager;

/// <summary>What speaks for and against a colour as the next box's.</summary>
internal sealed record ColorDifficultyDiagnostic(int ColorID, int ActiveCount, int HoleNeed, int ColorPoint, float Target)
{
    /// <summary>How much harder than wanted it would be.</summary>
    public float ColorPointDelta => ColorPoint - Target;
    public float ColorPointDeltaAbs => Math.Abs(ColorPointDelta);
}
