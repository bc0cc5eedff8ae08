namespace Engine;

/// <summary>A jointed figure, in the world or on a canvas.</summary>
public interface IFigure
{
    FigurePlayer Player { get; }
    /// <summary>The animation that starts whenever the object is enabled and nothing plays.</summary>
    string FirstAnimation { get; set; }
    bool FirstLoops { get; set; }
}
