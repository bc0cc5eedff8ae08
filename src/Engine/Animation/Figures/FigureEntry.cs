namespace Engine;

/// <summary>One playing of an animation on a track.</summary>
public sealed class FigureEntry
{
    internal readonly FigureAnimation? Animation;
    /// <summary>Seconds after the start of the entry before; 0 waits for that one's end.</summary>
    internal readonly float Delay;
    private int _heard, _loops;

    internal FigureEntry(FigureAnimation? animation, bool loops, float delay)
    {
        Animation = animation;
        Loops = loops;
        Delay = delay;
    }

    /// <summary>Raised at each end; a looping one ends again and again.</summary>
    public event Action? Completed;
    /// <summary>A moment that the animation names.</summary>
    public event Action<string>? Heard;

    public string Name => Animation?.Name ?? "";
    public bool Loops { get; }
    /// <summary>Seconds since it began, whole loops included.</summary>
    public float Time { get; private set; }
    public float Duration => Animation?.Length ?? 0;
    /// <summary>Played out at least once.</summary>
    public bool IsComplete { get; private set; }

    internal float Shown => !Loops ? MathF.Min(Time, Duration) : Duration > 0 ? Time % Duration : 0;

    /// <summary>Goes on and tells what was passed. False when a listener has stopped it.</summary>
    internal bool Advance(float seconds, FigurePlayer player)
    {
        Time += seconds;
        var events = Animation?.Events ?? [];
        while (true)
        {
            var begin = _loops * Duration;
            for (; _heard < events.Length && begin + events[_heard].Time <= Time;)
            {
                var name = events[_heard++].Name;
                Heard?.Invoke(name);
                player.Tell(name);
                if (!player.Plays(this)) return false;
            }
            if (Time < begin + Duration || (IsComplete && !Loops)) return true;
            IsComplete = true;
            if (Loops && Duration > 0)
            {
                _loops = _loops + 1;
                _heard = 0;
            }
            Completed?.Invoke();
            if (!player.Plays(this)) return false;
            if (!Loops || Duration <= 0) return true;
        }
    }
}
