using Runtime.UI;

namespace LiveOps.UI;

/// <summary>A message with optional yes and no buttons. Their actions run once the box is gone, so they may open the next popup.</summary>
public sealed class PopupMessage : AnimatedPanelController
{
    private static readonly Vector2 m_minSize = new(860, 640);

    private readonly Label m_txtContent = Ui.Text("", 46, TextStyle.Body).Fill(new Insets(80, 260, 80, 140));
    private readonly SimpleTextButton m_btnYes = Theme.Button("", width: 330).Named("Yes");
    private readonly SimpleTextButton m_btnNo = Theme.Button("", ButtonColor.Red, 330).Named("No");
    private UiRect m_mainRect = null!;
    private Label m_txtTitle = null!;
    private Choice m_currentChoice;
    [NotCopied] private Message m_message = new();

    /// <summary>The template.</summary>
    public static PopupMessage Build()
    {
        var popup = new PopupMessage();
        Theme.Popup(popup, "", m_minSize.X, m_minSize.Y, [
            popup.m_txtContent,
            Ui.Row("Answers", 30).Bottom(100).Follows(2).With([popup.m_btnNo, popup.m_btnYes]),
        ]);
        foreach (var answer in (Label[])[popup.m_btnNo.Label!, popup.m_btnYes.Label!]) answer.Style = answer.Style with { Capitals = true };
        var ribbon = popup.Owner.Find("Frame/Ribbon")!.FillWidth(-30);
        popup.m_mainRect = ribbon.Parent!.Rect;
        popup.m_txtTitle = ribbon.GetInChildren<Label>(includeInactive: true)!;
        return popup;
    }

    public void InitMessage(Message pMessage)
    {
        m_message = pMessage;
        if (pMessage.title.Length > 0) m_txtTitle.Text = pMessage.title;
        if (pMessage.content.Length > 0) m_txtContent.Text = pMessage.content;
        m_txtContent.Align = pMessage.contentAlignment;
        ShowAnswer(m_btnYes, pMessage.yesAction, pMessage.yesText, MessageTexts.Yes);
        ShowAnswer(m_btnNo, pMessage.noAction, pMessage.noText, MessageTexts.No);
        if (pMessage.popupSize.LengthSquared() is > 0 and < float.PositiveInfinity)
        {
            pMessage.popupSize = Vector2.Max(pMessage.popupSize, m_minSize);
            m_mainRect.SizeDelta = pMessage.popupSize;
        }
        btnBack.SetActive(pMessage.canIgnore);
        Lock(pMessage.lockTillAction);
    }

    public void OnBtnYes_Pressed() => Close(Choice.Yes);
    public void OnBtnNo_Pressed() => Close(Choice.No);

    /// <summary>Ignored while the message asks for an answer.</summary>
    public override void Back()
    {
        if (m_message.canIgnore || m_message is { yesAction: null, noAction: null }) Close(Choice.Ignore);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnYes.Clicked += OnBtnYes_Pressed;
        m_btnNo.Clicked += OnBtnNo_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_currentChoice = Choice.Ignore;
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        var answered = m_message;
        m_message = new(); // before the action, which may show the next message here
        if (m_currentChoice == Choice.Yes) answered.yesAction?.Invoke();
        else if (m_currentChoice == Choice.No) answered.noAction?.Invoke();
    }

    private static void ShowAnswer(SimpleTextButton button, Action? action, string text, Phrase usual)
    {
        button.SetActive(action != null);
        button.Label!.Text = text.Length > 0 ? text : usual.Get();
    }

    private void Close(Choice choice)
    {
        if (Transiting) return;
        m_currentChoice = choice;
        Lock(false);
        base.Back();
    }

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
        /// <summary>Zero keeps the box's size, and so does what is no size.</summary>
        public Vector2 popupSize { get; set; }
        /// <summary>The box can be closed without an answer.</summary>
        public bool canIgnore { get; set; }
        /// <summary>Nothing but the player closes the box.</summary>
        public bool lockTillAction { get; set; }
        public TextAlign contentAlignment { get; set; } = TextAlign.Center;
    }
}

/// <summary>The usual answers of a <see cref="PopupMessage"/>.</summary>
public static class MessageTexts
{
    public static readonly Phrase Yes = new(nameof(MessageTexts));
    public static readonly Phrase No = new(nameof(MessageTexts));
}
