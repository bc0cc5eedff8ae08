/*
 * Builds the popup's parts once and stacks alternatives in the same place. The contents and the
 * warnings share the top, the pay row and the free button share the foot. Which of them is seen is
 * decided later: BeforeShowing switches on one content and either the row or the button, and
 * ShowLoseWarning swaps the content for the warnings.
 */
namespace Runtime.UI;

public sealed partial class PopupContinue
{
    /// <summary>
    /// One entry for each value of the enumeration, because ShowOffers looks its type up with
    /// First, which throws if there is none.
    /// </summary>
    private readonly EnumTypedSceneObject<ContinueType>[] _contentGroup = [.. Enum.GetValues<ContinueType>().Select(BuildContent)];
    private readonly LoseWarnings m_warnings = LoseWarnings.Build();
    private readonly SceneObject m_buyGroup;
    private readonly SimpleTextButton m_btnFree = Theme.Button("", width: 560, height: 164).Named("Free").Localize(LocalizationCommon.Free);

    public PopupContinue() => m_buyGroup = PayRow();

    public static SceneObject Build()
    {
        var popup = new PopupContinue();
        // BuildOffers also fills m_offerItems, which ShowOffers and AfterHiding loop over.
        return Theme.Popup(popup, "", 900, 980, [
            .. popup._contentGroup.Select(static content => (UiPart)content.gameObject.Top(170).Follows(2)),
            popup.m_warnings.Top(170),
            popup.m_buyGroup.Bottom(120).Follows(3),
            popup.m_btnFree.Bottom(110).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Continue_Q).WithBear("sad").Owner.With([popup.BuildOffers()]);
    }

    /// <summary>Pictures and a sentence that say what a continue of this type gives.</summary>
    private static EnumTypedSceneObject<ContinueType> BuildContent(ContinueType type)
    {
        // AddBox shows the box alone, ClearTrays the cart alone, and any other type both.
        var givesBox = type != ContinueType.ClearTrays;
        var gifts = Ui.Row("Gifts", 50).Top(0);
        if (givesBox) gifts.With([LevelPictures.ExtraBox()]);
        // The box is drawn from several pictures, so offers show a simpler one.
        var icon = type == ContinueType.AddBox ? Ui.Picture("play-on-box").Off() : Ui.Picture("icon-cart", 300);
        // Added even when it is off, since ShowOffers takes its sprite for the offers.
        gifts.With([icon]);

        var sentence = Ui.Text("", 42, TextStyle.Body).Height(104).FillWidth(14).Bottom(-22);
        if (type == ContinueType.AddBox) sentence.Localize(LocalizationCommon.Add_box_description);
        else if (givesBox) sentence.Localize(LevelTexts.BoxAndRoom);
        else sentence.Localize(LocalizationCommon.Fridge_description);
        var content = Ui.Box("Content", 800, 470).Off().With([
            Ui.Picture("light-pool", 760, 460).Top(-50),
            gifts,
            Ui.Text("", 58, TextStyle.Body with { Fill = "#E8343E" }).Height(74).FillWidth(14).Bottom(78).Localize(LevelTexts.TrayIsFull),
            sentence,
        ]);
        return new() { type = type, gameObject = content, imgIcon = icon };
    }
}
