namespace Engine;

/// <summary>One value of an object that a clip changes, by the path of names from the animator down.</summary>
public enum ClipChannel { X, Y, Angle, Scale, ScaleX, ScaleY, Alpha, Active, Width, Height }

/// <summary>A curve for one channel of one object; an empty path is the animator's own object.</summary>
public sealed record ClipTrack(string Path, ClipChannel Channel, Curve Curve);

/// <summary>At this moment the animator's object hears a call by name.</summary>
public sealed record ClipCall(float Time, string Method, string? Text = null);

/// <summary>A named movement of an object and what hangs below it.</summary>
public sealed record AnimationClip(string Name, float Length, IReadOnlyList<ClipTrack> Tracks)
{
    public bool Loops { get; init; }
    public IReadOnlyList<ClipCall> Calls { get; init; } = [];
    /// <summary>The clip that follows when this one has ended.</summary>
    public string? Next { get; init; }
}

/// <summary>
/// Plays named clips on its object: the first one when it is shown, others by trigger or name. Switched off, pose and
/// state stay. Clips call public methods of the object's components by name.
/// </summary>
public sealed partial class Animator : Component
{
    /// <summary>Each clip is also a trigger of its name.</summary>
    public List<AnimationClip> Clips { get; set; } = [];
    /// <summary>Played whenever the object is shown; none leaves it as built.</summary>
    public string? DefaultClip { get; set; }
    public bool Unscaled { get; set; }
    public float Speed { get; set; } = 1;
}
