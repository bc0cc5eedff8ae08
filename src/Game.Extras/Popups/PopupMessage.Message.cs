namespace LiveOps.UI;

public sealed partial class PopupMessage
{
    /// <summary>How the box was closed.</summary>
    public enum Choice { Ignore, Yes, No }

    /// <summary>What the box says and what its buttons do. An empty title or content keeps the one shown before.</summary>
    public sealed class Message(string title, string content, Action? yesAction, Action? noAction)
    {
        public Message() : this("", "", null, null) { }
        public Message(string title, Action? yesAction, Action? noAction) : this(title, "", yesAction, noAction) { }
        public Message(Action? yesAction, Action? noAction) : this("", "", yesAction, noAction) { }

        public string title { get; set; } = title;
        public string content { get; set; } = content;
        /// <summary>Runs after the box has closed with yes. Null hides the button.</summary>
        public Action? yesAction { get; set; } = yesAction;
        /// <summary>Runs after the box has closed with no. Null hides the button.</summary>
        public Action? noAction { get; set; } = noAction;
        public string yesText { get; set; } = "";
        public string noText { get; set; } = "";
        /// <summary>Zero keeps the box's size.</summary>
        public Vector2 popupSize { get; set; }
        /// <summary>The box can be closed without an answer.</summary>
        public bool canIgnore { get; set; }
        /// <summary>Nothing but the player closes the box.</summary>
        public bool lockTillAction { get; set; }
        public TextAlign contentAlignment { get; set; } = TextAlign.Center;
    }
}
