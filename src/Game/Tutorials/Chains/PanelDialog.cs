using Runtime.UI;

namespace LiveOps;

/// <summary>The stall keeper's text box in a tutorial chain. It takes the size of its text, and lets taps through.</summary>
public sealed class PanelDialog : PanelController
{
    private readonly Vector2 m_Padding = new(50, 50);
    private readonly SceneObject m_MessageBox = Ui.Box("Message", 1, 1);
    private readonly Label m_TxtDialog = Ui.Text("", 46, TutorialLook.Words);

    public static PanelDialog Build()
    {
        var dialog = new PanelDialog { needDimmerOverlay = false };
        Ui.Box("Dialog", 900, 900).With([
            dialog,
            dialog.m_MessageBox.With([
                new PopIn { From = .6f },
                BearOverRibbon.Face("happy", 240).Top(-190),
                Ui.Box(TutorialLook.Plate()).FillHeight(-14).FillWidth(-36),
                dialog.m_TxtDialog.Fill(20),
            ]),
        ]).Off();
        return dialog;
    }

    /// <summary>The box is always centred: only the height of the position counts.</summary>
    public void Init(string pDialog, Vector2 pPosition)
    {
        m_TxtDialog.Text = pDialog;
        var available = Rect.Size - m_Padding;
        m_MessageBox.Rect.SizeDelta = Vector2.Min(m_TxtDialog.PreferredSize(available.X), available) + m_Padding;
        m_MessageBox.Rect.AnchoredPosition = new(0, pPosition.Y);
    }
}
