/*
 * Lays out the language popup and makes its toggles. Build places an empty grid and the save
 * button; Refresh fills the grid through CreateLanguageToggle the first time the popup comes on.
 * The toggles share m_group and report a choice through the callback they are given, so nothing
 * here touches the current language.
 */
using LiveOps.UI;

namespace Runtime;

public sealed partial class PopupLanguage
{
    private static readonly Vector2 s_toggleSize = new(370, 120);

    private readonly ToggleGroup m_group = new();
    private readonly JustButton m_btnSave = Theme.Button("", width: 460).Named("Save").Bottom(96).Localize(LocalizationCommon.Save);

    public static PopupLanguage Build()
    {
        var popup = new PopupLanguage();
        // Two cells of 370 and a gap of 24 make 764, the width of the list. Five rows take 5 * 120
        // + 4 * 22 = 688 of its 700 height.
        var grid = new GridLayout { Columns = 2, CellSize = s_toggleSize, Spacing = new(24, 22) };
        var list = Ui.Box("Languages", 764, 700).Top(180).With([popup.m_group, grid]);
        return Theme.Popup(popup, "", PopupSetting.Width, PopupSetting.Height, [list, popup.m_btnSave])
            .LocalizeTitle(LocalizationCommon.Language);
    }

    /// <summary>Appends a toggle that is labelled in its own language, and calls <paramref name="onSelect"/> when it comes on.</summary>
    private JustToggle CreateLanguageToggle(string code, Action<string> onSelect)
    {
        var name = NativeNameOf(code);
        var ground = new Image("btn-grey");
        var label = Ui.Text(name, 42, TextStyle.Button).FillWidth(26).Shift(0, 4);
        var toggle = new JustToggle { Group = m_group };
        toggle.spriteTransitions.Add(new() { target = ground, off = Art.Get("btn-blue"), on = Art.Get("btn-amber") });
        toggle.Changed += on =>
        {
            // Changed also reports a toggle that goes off, and that one must not be taken for the
            // choice.
            if (on) onSelect(code);
        };
        // The group sits in the same box as the grid, so toggles fill the cells in the order in
        // which they are created.
        m_group.Owner.With([Ui.Box(name, s_toggleSize.X, s_toggleSize.Y).With([ground, toggle, label])]);
        if (!LocalizationsManager.CanBeShown(code)) ShowFontMissing(toggle, label, code);
        return toggle;
    }

    /// <summary>A language that would be drawn as empty boxes cannot be chosen, and its button says why in English.</summary>
    private static void ShowFontMissing(JustToggle toggle, Label label, string code)
    {
        // The native name is what cannot be drawn, so the button needs one in Latin letters.
        var name = code switch { "jp" => "JAPANESE", "ko" => "KOREAN", _ => "CHINESE" };
        toggle.Interactable = false;
        toggle.Get<Image>()!.Look = Look.Grayscale;
        label.Height(96).FontSize = 34;
        label.Text = $"{name}<br>font missing";
    }

    /// <summary>
    /// A code without an entry is shown as it stands, so a new language needs a line here to get
    /// its proper name.
    /// </summary>
    internal static string NativeNameOf(string code) => code switch
    {
        "en" => "ENGLISH",
        "de" => "DEUTSCH",
        "fr" => "FRANÇAIS",
        "es" => "ESPAÑOL",
        "it" => "ITALIANO",
        "jp" => "日本語",
        "ko" => "한국어",
        "cn" => "简体中文",
        "vi" => "TIẾNG VIỆT",
        "id" => "BAHASA INDONESIA",
        "tr" => "TÜRKÇE",
        "ru" => "РУССКИЙ",
        "pt" => "PORTUGUÊS",
        _ => code,
    };
}
