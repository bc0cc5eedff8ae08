using System.Runtime.InteropServices;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The settings: music, sounds, vibration and language, with links to help, privacy and terms.</summary>
public sealed partial class PopupSetting : AnimatedPanelController
{
    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnLanguage.Clicked += () => PushPanelToTop(m_popupLanguage);
        m_btnSupport.Clicked += BtnSupport_Pressed;
        m_btnSocial.Clicked += () => BtnSocial_Pressed().Forget(ToString());
        m_btnSave.Clicked += static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Coming_soon);
        m_btnPolicy.Clicked += static () => HousePages.Open(HousePages.Privacy).Forget();
        m_btnTerm.Clicked += static () => HousePages.Open(HousePages.Terms).Forget();
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_joinSocialReward.label.Text = $"+{SocialPage.Reward}";
        m_joinSocialReward.SetActive(!SocialPage.IsJoined);
        m_txtVersion.Text = $"v{Application.FullVersion}";
    }

    private static void BtnSupport_Pressed()
    {
        // "OS" names the phone's system, and this is none. What a computer runs stands for its model.
        var body =
            $"App Version: {Application.Version}\nOS: Unknown\n" +
            $"Device: {RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}\n" +
            $"PackageName: {Application.PackageId}\nLevel: {DataManager.Instance.PlayerData.level}";
        HousePages.Open(
            $"mailto:{HousePages.SupportMail}?subject={Uri.EscapeDataString(Application.ProductName)}&body={Uri.EscapeDataString(body)}")
            .Forget();
    }

    /// <summary>The first visit is rewarded.</summary>
    private async Task BtnSocial_Pressed()
    {
        if (!await SocialPage.Visit("setting", Constant.PLACEMENT_GROUP_HOME)) return;
        if (this.IsAlive()) m_joinSocialReward.SetActive(false); // the browser may take longer than the player stays at home
        EventDispatcher.Raise(new OpenFanpageEvent());
    }
}
