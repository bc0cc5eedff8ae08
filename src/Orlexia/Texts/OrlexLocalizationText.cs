/*
 * Writes the text for a key, with optional arguments, to the label on the same object. Set and
 * SetArgs store their input and refresh at once only while the component is active; otherwise
 * OnEnabled does it later, which also catches a language change missed while disabled.
 */
namespace Orlexia.Shared;

/// <summary>Keeps the label of its object in the player's language.</summary>
public sealed class OrlexLocalizationText : Component
{
    private Label? m_TxtPro;
    private string m_Key = "";
    private string[] m_Args = [];

    public string Key => m_Key;

    /// <summary>The text of a key in the player's language.</summary>
    public static string Of(string key) => IInternalService<IInternalLocalizationProvider>.Service.GetLocalizationFromKey(key);

    public void Set(string pKey, params string[] pArgs)
    {
        // Stored before SetArgs, which may refresh at once and would otherwise show the old key.
        m_Key = pKey;
        SetArgs(pArgs);
    }

    public void SetArgs(params string[] pArgs)
    {
        m_Args = pArgs;
        if (IsActiveAndEnabled) Refresh();
    }

    protected override void OnEnabled()
    {
        Refresh();
        IOptionalService<IOrlexiaLocalizationService>.Service?.RegisterOnLanguageChanged(Refresh);
    }

    protected override void OnDisabled() => IOptionalService<IOrlexiaLocalizationService>.Service?.DeregisterOnLanguageChanged(Refresh);

    private void Refresh()
    {
        m_TxtPro ??= Get<Label>();
        if (m_TxtPro == null || m_Key.Length == 0) return;
        var texts = IInternalService<IInternalLocalizationProvider>.Service;
        // Without arguments the text skips string.Format, so braces in it are shown as they stand.
        m_TxtPro.Text = m_Args.Length == 0 ? texts.GetLocalizationFromKey(m_Key) : texts.FormatLocalizationFromKey(m_Key, [.. m_Args]);
    }
}
