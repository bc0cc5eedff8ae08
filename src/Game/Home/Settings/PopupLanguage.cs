using Runtime.UI;

namespace Runtime;

/// <summary>Lets the player choose a language. Nothing changes until it is saved.</summary>
public sealed partial class PopupLanguage : AnimatedPanelController
{
    /// <summary>One toggle for each supported language, in their order.</summary>
    private readonly List<JustToggle> m_togLanguages = [];
    private string m_selectedLang = "";

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnSave.Clicked += () => LocalizationsManager.CurrentLanguage = m_selectedLang;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        LocalizationsManager.OnLanguageChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LocalizationsManager.OnLanguageChanged -= Refresh;
    }

    /// <summary>Drops a choice that was not saved, and lights the current language.</summary>
    public void Refresh()
    {
        var languages = LocalizationsManager.languages;
        if (m_togLanguages.Count == 0) m_togLanguages.AddRange(languages.Select(code => CreateLanguageToggle(code, OnSelectLanguage)));
        m_selectedLang = LocalizationsManager.CurrentLanguage;
        // A saved language that the game does not speak is shown as English, the first.
        var current = m_togLanguages.ElementAtOrDefault(languages.TakeWhile(code => code != m_selectedLang).Count()) ?? m_togLanguages[0];
        current.SetSilently(true);
        foreach (var toggle in m_togLanguages)
            if (toggle != current) toggle.SetSilently(false);
        ValidateBtnSave();
    }

    public void OnSelectLanguage(string code)
    {
        m_selectedLang = code;
        ValidateBtnSave();
    }

    private void ValidateBtnSave() => m_btnSave.SetEnable(m_selectedLang != LocalizationsManager.CurrentLanguage);
}
