namespace Engine;

/// <summary>
/// The text form of a figure, in the coordinates of its pictures: x to the right, y down, angles clockwise. All parts stand
/// on one field, so that places can be read off the pictures. README.md in assets/figures explains it.
/// </summary>
internal sealed class FigureFile
{
    public float[] size = [100, 100];
    public List<Part> parts = [];
    public List<Skin> skins = [];
    public List<Motion> animations = [];

    /// <summary>One part of a figure. Parts are drawn in list order; one without pictures only carries its children.</summary>
    internal sealed class Part
    {
        public string name = "", parent = "";
        public string[] art = [];
        /// <summary>Upper left corner of the picture on the field, and the point that the part turns about.</summary>
        public float[] at = [0, 0], joint = [0, 0];
        public float scale = 1, angle, alpha = 1;
    }

    /// <summary>A skin: it swaps one prefix of the pictures' names for another.</summary>
    internal sealed class Skin
    {
        public string name = "", replace = "", by = "";
    }

    internal sealed class Motion
    {
        public string name = "";
        /// <summary>Further names under which it can be played.</summary>
        public string[] also = [];
        /// <summary>Seconds; up to the last point when not given.</summary>
        public float length;
        public List<Track> moves = [];
        public List<Event> events = [];
    }

    /// <summary>Points of [seconds, value] for one part: shifts and turns from its place, factors of its size and alpha.</summary>
    internal sealed class Track
    {
        public string part = "";
        public float[][] x = [], y = [], angle = [], scale = [], scaleX = [], scaleY = [], alpha = [];
        /// <summary>Which of the part's pictures is seen.</summary>
        public float[][] picture = [];
        /// <summary>True for linear interpolation instead of a smooth curve: wheels, rising smoke.</summary>
        public bool even;
    }

    internal sealed class Event
    {
        public float time;
        public string name = "";
    }
}
