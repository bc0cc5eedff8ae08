namespace Runtime;

/// <summary>Which of the two ways chooses box colours, and how far ahead layers get their colours.</summary>
public sealed class DifficultAlgorithmConfig
{
    public bool enableNewAlgorithm;
    /// <summary>Layers of each shelf that are coloured at the start; below 4 means 3.</summary>
    public int algorithmLayerDepth;
}
