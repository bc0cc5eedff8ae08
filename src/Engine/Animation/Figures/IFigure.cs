namespace Engine;

/// <summary>What both kinds of figures have: one for the world, one for canvases.</summary>
public interface IFigure
{
    FigurePlayer Player { get; }
    /// <summary>Begins whenever the object is shown and nothing plays.</summary>
    string FirstAnimation { get; set; }
    bool FirstLoops { get; set; }
}
