namespace LiveOps.UI;

public sealed partial class TweenItem
{
    /// <summary>How far a flight has come. Its half is that of the middle icon.</summary>
    public enum State { None = -1, Appear = 0, Move = 5, MoveOneHalf = 10, Hide = 15 }

    /// <summary>What flies, from where to where. The place of arrival is followed when it moves.</summary>
    public sealed record MoveInfo(Transform moveFrom, Transform moveTo)
    {
        /// <summary>Called with the number of each icon that appears.</summary>
        public Action<int>? onStarted { get; set; }
        /// <summary>Called at each landing, counted from 0. A clone lands once, whatever <see cref="count"/> says.</summary>
        public Action<int>? onFinished { get; set; }
        /// <summary>Seconds that the icons wait longer than usual before they leave.</summary>
        public float moveDelay { get; set; }
        /// <summary>A copy of this flies in place of the icons.</summary>
        public CloneableItem? cloneTarget { get; init; }
        public int count { get; init; } = 1;
        /// <summary>Zero leaves the icons their usual size.</summary>
        public Vector2 sizeIcon { get; init; }
        /// <summary>A text that is shown at the source for a moment.</summary>
        public string displayValue { get; init; } = "";
        public Sprite? icon { get; init; }
    }
}
