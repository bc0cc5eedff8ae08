using LiveOps;
using Runtime.UI;

namespace Runtime;

/// <summary>Lets the player choose a language. Nothing changes until it is saved.</summary>
public sealed class PopupLanguage : AnimatedPanelController
{
    private static readonly (string Code, string Name)[] s_names =
    [
        ("en", "ENGLISH"), ("de", "DEUTSCH"), ("fr", "FRANÇAIS"), ("es", "ESPAÑOL"), ("it", "ITALIANO"),
        ("jp", "日本語"), ("ko", "한국어"), ("cn", "简体中文"), ("vi", "TIẾNG VIỆT"), ("id", "BAHASA INDONESIA"),
    ];

    private readonly List<JustToggle> m_togLanguages = [.. s_names.Select(static n => MakeToggle(n.Name))];
    private readonly JustButton m_btnSave = Theme.Button("", width: 460).Named("Save").Bottom(80).Localize(LocalizationCommon.Save);

    public static PopupLanguage Build()
    {
        var popup = new PopupLanguage();
        var group = new ToggleGroup();
        foreach (var toggle in popup.m_togLanguages) toggle.Group = group;
        return Theme.Popup(popup, "", 900, 1130, [
            Ui.Box("Languages", 764, 700).Top(160).With([
                group, new GridLayout { Columns = 2, CellSize = new(370, 120), Spacing = new(24, 22) },
                .. popup.m_togLanguages.Select(static t => (UiPart)t),
            ]),
            popup.m_btnSave,
        ]).LocalizeTitle(LocalizationCommon.Language);
    }

    private static JustToggle MakeToggle(string name)
    {
        var ground = new Image("btn-grey");
        var toggle = new JustToggle();
        toggle.transitions.Add(new SpriteTransition { target = ground, off = Art.Get("btn-blue"), on = Art.Get("btn-amber") });
        Ui.Box(name, 370, 120).With([ground, toggle, Ui.Text(name, 42, TextStyle.Button).FillWidth(26).Shift(0, 4)]);
        return toggle;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnSave.Clicked += () =>
        {
            LocalizationsManager.CurrentLanguage = s_names[m_togLanguages.FindIndex(static t => t.IsOn)].Code;
            Back();
        };
    }

    /// <summary>A language that would be drawn as empty boxes cannot be chosen, and its button says why in English.</summary>
    private static void ShutOut(JustToggle toggle, string code)
    {
        var name = code switch { "jp" => "JAPANESE", "ko" => "KOREAN", _ => "CHINESE" };
        toggle.Interactable = false;
        toggle.Get<Image>()!.Look = Look.Grayscale;
        var label = toggle.Owner.GetInChildren<Label>(includeInactive: true)!.Height(96);
        label.FontSize = 34;
        label.Text = $"{name}<br>font missing";
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        for (var i = 0; i < s_names.Length; i++)
            if (!LocalizationsManager.CanBeShown(s_names[i].Code)) ShutOut(m_togLanguages[i], s_names[i].Code);
        m_togLanguages[Array.FindIndex(s_names, static n => n.Code == LocalizationsManager.CurrentLanguage)].SetSilently(true);
    }
}
