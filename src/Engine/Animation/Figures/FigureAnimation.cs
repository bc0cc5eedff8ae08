/*
 * Turns one animation of a figure's file into curves, one for each part and channel with keys, and
 * lays their values over a pose. Part names become indices in the constructor, so Apply only walks
 * the tracks. FigurePlayer.Pose fills the pose with rest values first and then applies its tracks
 * in ascending order, so a later one overwrites the channels it shares with an earlier one.
 */
namespace Engine;

internal enum FigureChannel { X, Y, Angle, ScaleX, ScaleY, Alpha, Picture }

/// <summary>A named animation, ready to be applied to poses.</summary>
internal sealed class FigureAnimation
{
    private readonly List<(int Part, FigureChannel Channel, Curve Curve)> _tracks = [];
    public readonly (float Time, string Name)[] Events;
    public readonly string[] OtherNames;

    public FigureAnimation(FigureFile.Motion file, Func<string, int> indexOf)
    {
        Name = file.name;
        OtherNames = file.also;
        foreach (var track in file.moves)
        {
            var part = indexOf(track.part);
            Add(FigureChannel.X, track.x);
            Add(FigureChannel.Y, track.y);
            Add(FigureChannel.Angle, track.angle);
            // Goes in before scaleX and scaleY because Apply assigns in list order: scale 2 with
            // scaleX 3 ends at 3 times the rest width and 2 times the rest height.
            Add(FigureChannel.ScaleX, track.scale);
            Add(FigureChannel.ScaleY, track.scale);
            Add(FigureChannel.ScaleX, track.scaleX);
            Add(FigureChannel.ScaleY, track.scaleY);
            Add(FigureChannel.Alpha, track.alpha);
            Add(FigureChannel.Picture, track.picture);

            void Add(FigureChannel channel, float[][] keys)
            {
                // Without keys there is no track, so Apply leaves this channel as it was.
                if (keys.Length == 0) return;
                (float, float)[] points = [.. keys.Select(static k => (k[0], k[1]))];
                _tracks.Add((part, channel, channel == FigureChannel.Picture
                    ? Curve.Steps(points)
                    : track.even ? Curve.Lines(points) : Curve.Smooth(points)));
            }
        }
        // Sorted because FigureEntry.Advance stops at the first event that is not yet due.
        Events = [.. file.events.OrderBy(static e => e.time).Select(static e => (e.time, e.name))];
        // DefaultIfEmpty gives 0 where Max would throw, with neither keys nor events. A last key
        // at 1.5 and an event at 2 give 2.
        var last = _tracks.Select(static t => t.Curve.Keys[^1].Time).Concat(Events.Select(static e => e.Time)).DefaultIfEmpty().Max();
        Length = file.length > 0 ? file.length : last;
    }

    public string Name { get; }
    public float Length { get; }

    /// <summary>Moves the parts that this animation knows; the others keep what an earlier track gave them.</summary>
    public void Apply(float time, FigurePart[] parts, PartPose[] pose)
    {
        foreach (var (part, channel, curve) in _tracks)
        {
            var value = curve.Evaluate(time);
            // Angles add to the rest value and factors multiply it, while shifts and pictures
            // replace what the pose holds.
            ref readonly var rest = ref parts[part].Rest;
            ref var p = ref pose[part];
            switch (channel)
            {
                case FigureChannel.X: p.X = value; break;
                case FigureChannel.Y: p.Y = value; break;
                case FigureChannel.Angle: p.Angle = rest.Angle + value; break;
                case FigureChannel.ScaleX: p.ScaleX = rest.ScaleX * value; break;
                case FigureChannel.ScaleY: p.ScaleY = rest.ScaleY * value; break;
                case FigureChannel.Alpha: p.Alpha = rest.Alpha * value; break;
                case FigureChannel.Picture: p.Picture = (int)value; break;
            }
        }
    }
}
