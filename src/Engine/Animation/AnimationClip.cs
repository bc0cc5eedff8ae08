namespace Engine;

/// <summary>What a clip can change: offsets from the built place, and factors of the built size and alpha.</summary>
public enum ClipChannel { X, Y, Angle, ScaleX, ScaleY, Alpha, Active }

internal sealed record ClipTrack(string Path, ClipChannel Channel, Curve Curve);
internal sealed record ClipCall(float Time, string Method, string? Text);

/// <summary>A named animation of an object and its children, written as keys of (seconds, value).</summary>
/// <example><code>
/// new AnimationClip("open").Scale((0, .7f), (.2f, 1.06f), (.3f, 1)).Alpha((0, 0), (.1f, 1))
///     .On("Lid").Angle((.1f, 0), (.3f, 40)).Call(.3f, "OnHit")
/// </code></example>
public sealed class AnimationClip(string name)
{
    private string _path = "";
    internal readonly List<ClipTrack> Tracks = [];
    internal readonly List<ClipCall> Calls = [];

    public string Name { get; } = name;
    /// <summary>Seconds; up to the last point or call unless set.</summary>
    public float Length { get; set; }
    public bool Loops { get; set; }
    /// <summary>The clip that follows when this one has ended.</summary>
    public string? Next { get; set; }

    /// <summary>The keys that follow animate the child at this path of names below the animator.</summary>
    public AnimationClip On(string path)
    {
        _path = path;
        return this;
    }

    public AnimationClip X(params (float, float)[] points) => Move(ClipChannel.X, Curve.Smooth(points));
    public AnimationClip Y(params (float, float)[] points) => Move(ClipChannel.Y, Curve.Smooth(points));
    public AnimationClip Angle(params (float, float)[] points) => Move(ClipChannel.Angle, Curve.Smooth(points));
    public AnimationClip ScaleX(params (float, float)[] points) => Move(ClipChannel.ScaleX, Curve.Smooth(points));
    public AnimationClip ScaleY(params (float, float)[] points) => Move(ClipChannel.ScaleY, Curve.Smooth(points));
    public AnimationClip Scale(params (float, float)[] points) => ScaleX(points).ScaleY(points);
    /// <summary>Animates the alpha of the object's canvas group, or else of its picture.</summary>
    public AnimationClip Alpha(params (float, float)[] points) => Move(ClipChannel.Alpha, Curve.Smooth(points));

    /// <summary>Switches the object on or off at moments.</summary>
    public AnimationClip Active(params (float Time, bool On)[] points) =>
        Move(ClipChannel.Active, Curve.Steps([.. points.Select(static p => (p.Time, p.On ? 1f : 0))]));

    public AnimationClip Move(ClipChannel channel, Curve curve)
    {
        Tracks.RemoveAll(t => (t.Path, t.Channel) == (_path, channel));
        Tracks.Add(new(_path, channel, curve));
        if (curve.Length > 0) Length = MathF.Max(Length, curve.Keys[^1].Time);
        return this;
    }

    /// <summary>At this time, calls the method of this name on every component of the animator's object.</summary>
    public AnimationClip Call(float time, string method, string? text = null)
    {
        Calls.Add(new(time, method, text));
        Calls.Sort(static (a, b) => a.Time.CompareTo(b.Time));
        Length = MathF.Max(Length, time);
        return this;
    }
}
