/*
 * Lays out the settings popup: switches at the top, four wide buttons, two text links and the
 * version at the foot. Build only places the parts. OnCreated ties the buttons to their actions,
 * and BeforeShowing fills in the reward and the version, which is why both texts start empty.
 */
using Runtime.UI;

namespace LiveOps.UI;

public sealed partial class PopupSetting
{
    /// <summary>The languages open above the settings and cover them.</summary>
    internal const float Width = 900, Height = 1190;

    /// <summary>
    /// Four buttons with gaps of 22 take 4 * 122 + 3 * 22 = 554, from 372 down to 926. The links
    /// begin at 1190 - 118 - 70 = 1002, so a fifth button, which needs 144 more, would run into
    /// them.
    /// </summary>
    private const float ButtonWidth = 740, ButtonHeight = 122;

    private static readonly TextStyle s_link = TextStyle.Body with { Fill = "#1A6FB8" };

    private readonly JustButton m_btnLanguage = Wide("icon-globe", LocalizationCommon.Language);
    private readonly JustButton m_btnSupport = Wide("icon-mail", LocalizationCommon.Help_Support);
    private readonly JustButton m_btnSocial = Wide("icon-friends", LocalizationCommon.Like);
    private readonly JustButton m_btnSave = Wide("icon-link", LocalizationCommon.Save_Progress);
    private readonly JustButton m_btnPolicy = Link(LocalizationCommon.Privacy_Policy);
    private readonly JustButton m_btnTerm = Link(LocalizationCommon.Term_of_Use);
    private readonly ImageWithTextLabel m_joinSocialReward = Theme.Counter("icon-coin", "", 176);
    /// <summary>
    /// Built along with the settings and kept, so each press on the language button pushes this
    /// same popup.
    /// </summary>
    private readonly PopupLanguage m_popupLanguage = PopupLanguage.Build();
    private readonly Label m_txtVersion = Ui.Text("", 32, TextStyle.Body);

    public static PopupSetting Build()
    {
        var popup = new PopupSetting();
        // Hangs on the button's own object and so goes where the column puts the button.
        popup.m_btnSocial.Owner.With([popup.m_joinSocialReward.Right(-22).Top(-18).Angle(-6)]);
        return Theme.Popup(popup, "", Width, Height, [
            SettingSwitches.Build().Top(150),
            Ui.Column("Buttons", 22).Top(372).With([popup.m_btnLanguage, popup.m_btnSocial, popup.m_btnSupport, popup.m_btnSave]),
            Ui.Row("Links", 60).Bottom(118).With([popup.m_btnPolicy, popup.m_btnTerm]),
            Ui.Box("Version", 240, 50).Bottom(58).With([new TesterDoor(), new Image { Visible = false }, popup.m_txtVersion]),
        ]).LocalizeTitle(LocalizationCommon.Settings);
    }

    /// <summary>
    /// Static, because field initializers call it and they cannot use instance methods. The icon's
    /// name also becomes the name of the button's object.
    /// </summary>
    private static JustButton Wide(string icon, int text) =>
        Theme.Button("", ButtonColor.Blue, ButtonWidth, ButtonHeight, before: icon).Named(icon).Localize(text);

    private static JustButton Link(int text)
    {
        var link = new JustButton();
        Ui.Box("Link", 320, 70).With([new Image { Visible = false }, link, Ui.Text("", 34, s_link).Localize(text)]);
        return link;
    }
}
