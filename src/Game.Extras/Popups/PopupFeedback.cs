/*
 * Switches between two boxes in one popup: one takes the player's text, the other thanks him.
 * Build lays out the template, OnCreated connects the buttons, and OnEnabled brings back the input
 * box at each showing. Sending a text only swaps the boxes; the button in the second box then goes
 * through the inherited BtnBack_Pressed.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Lets the player write what could be better, and says thank you. The text is neither stored nor sent.</summary>
public sealed class PopupFeedback : AnimatedPanelController
{
    private readonly SceneObject m_feedbackBox = Ui.Box("Feedback");
    private readonly SceneObject m_thankBox = Ui.Box("Thanks");
    private readonly JustButton m_btnSend = Theme.Button("", width: 480, height: 150).Named("Send").Localize(LocalizationCommon.Send);
    private readonly JustButton m_btnOk = Theme.Button("", width: 480, height: 150).Named("OK").Localize(LocalizationCommon.Continue);

    private readonly TextField m_inputFeedback = new()
    {
        MultiLine = true,
        MaxLength = 160,
        Label = Ui.Text("", 40, TextStyle.Body).Fill(28),
        Hint = Ui.Text("", 40, TextStyle.Body).Fill(28).Localize(LocalizationCommon.Your_feedback),
    };

    /// <summary>The template.</summary>
    public static PopupFeedback Build()
    {
        var popup = new PopupFeedback();
        var field = popup.m_inputFeedback;
        // The hint fills the same area as the typed text, and its half opacity tells the two
        // apart.
        field.Hint!.SetAlpha(.5f);
        return Theme.Popup(popup, "", 900, 900, [
            popup.m_feedbackBox.With([
                Ui.Text("", 44, TextStyle.Body).Height(120).FillWidth(80).Top(140).Localize(LocalizationCommon.Feedback_Popup_Msg),
                Ui.Box("Field", 740, 320).Top(280).With([new Image("cell"), field, field.Hint, field.Label]),
                popup.m_btnSend.Bottom(100),
            ]),
            popup.m_thankBox.With([
                Ui.Picture("icon-heart", 270).Top(170).Follows(0),
                Ui.Text("", 44, TextStyle.Body).Height(120).FillWidth(80).Top(470).Localize(LocalizationCommon.Feedback_Message),
                popup.m_btnOk.Bottom(100),
            ]),
        ]).LocalizeTitle(LocalizationCommon.Feedback).WithBear("happy");
    }

    /// <summary>Does nothing while the text is empty.</summary>
    public void BtnSend_Pressed()
    {
        if (m_inputFeedback.Text.Length == 0) return;
        ShowThanks(true);
        // The OK button appears with the same size and bottom offset as Send, so the second tap of
        // a quick pair would otherwise land on it.
        RefuseHastyTaps();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnSend.Clicked += BtnSend_Pressed;
        m_btnOk.Clicked += BtnBack_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Without this, a popup shown again after sending would still display the thanks. The
        // typed text is not touched here.
        ShowThanks(false);
    }

    private void ShowThanks(bool shown)
    {
        // The two boxes take opposite states, so one call leaves exactly one of them switched on.
        m_feedbackBox.SetActive(!shown);
        m_thankBox.SetActive(shown);
    }
}
