using LiveOps;

namespace Runtime.UI;

public sealed partial class PopupContinue
{
    private readonly LoseWarnings _warnings = LoseWarnings.Build();
    private readonly SceneObject _contentGroup = Ui.Box("Content", 800, 470), m_buyGroup;
    private readonly SceneObject _box = LevelPictures.ExtraBox(), _cart = Ui.Picture("icon-cart", 300).Owner;
    private readonly Label _description = Ui.Text("", 42, TextStyle.Body).Height(190).FillWidth(14).Bottom(-24);
    private readonly SimpleTextButton m_btnFree = Theme.Button("", width: 560, height: 164).Named("Free").Localize(LocalizationCommon.Free);

    public PopupContinue() => m_buyGroup = PayRow();

    public static SceneObject Build()
    {
        var popup = new PopupContinue();
        popup._contentGroup.With([
            Ui.Picture("light-pool", 760, 460).Top(-50),
            Ui.Row("Gifts", 50).Top(0).With([popup._box, popup._cart]),
            popup._description,
        ]);
        return Theme.Popup(popup, "", 900, 980, [
            popup._contentGroup.Top(170).Follows(2), popup._warnings.Top(170), popup.m_buyGroup.Bottom(120).Follows(3),
            popup.m_btnFree.Bottom(110).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Continue_Q).WithBear("sad").Owner.With([popup.BuildOffers()]);
    }

    /// <summary>What the continue gives, as long as no warning stands in its place.</summary>
    private void ShowContent()
    {
        _contentGroup.SetActive(!_isShowLoseWarning);
        _box.SetActive(m_continueType != ContinueType.ClearTrays);
        _cart.SetActive(m_continueType != ContinueType.AddBox);
        var gift = LocalizationCommon.Get(m_continueType == ContinueType.ClearTrays
            ? LocalizationCommon.Fridge_description
            : LocalizationCommon.Add_box_description);
        _description.Text = $"<size=58><color=#E8343E>{LevelTexts.TrayIsFull.Get()}</color></size><br>{gift}";
    }
}
