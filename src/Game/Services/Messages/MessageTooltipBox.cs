namespace LiveOps.UI;

/// <summary>A tooltip with a short text.</summary>
public sealed class MessageTooltipBox : TooltipBox
{
    private const float WidestText = 620;

    private readonly Label m_txtMessage = Ui.Text("", 40, TextStyle.Body).At(0, 4);
    private Func<bool>? m_disableCondition;

    internal MessageTooltipBox() : base("Tooltip") => m_container.With(m_txtMessage);

    /// <summary>Shows a text above or below a target, until the condition holds or the player taps beside it.</summary>
    internal void Init(string pMessage, UiRect? pTarget, bool upOrDown, Func<bool>? pDisableCondition)
    {
        m_txtMessage.Text = pMessage;
        m_disableCondition = pDisableCondition;
        m_txtMessage.Rect.SizeDelta = m_txtMessage.PreferredSize(WidestText);
        Show(m_txtMessage.Rect.SizeDelta, pTarget, upOrDown);
    }

    public override void Hide()
    {
        base.Hide();
        m_disableCondition = null;
    }

    protected override void OnFrame()
    {
        if (m_disableCondition?.Invoke() == true) Hide();
        else base.OnFrame();
    }
}
