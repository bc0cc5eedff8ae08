using System.Text.RegularExpressions;

namespace LiveOps;

/// <summary>Keeps the label on its object in the player's language. For a text that does not exist the label keeps what it shows.</summary>
public abstract partial class LocalizedText(TextSource source) : Component
{
    public enum CaseType { None, LowerCase, UpperCase, SentenceCase, CapitalizeEachWord }

    private TextSource _source = source;
    private bool _isSubscribed;
    private string m_LocalizedIDString = "";
    private object?[] m_Args = [];
    /// <summary>−1 until the key has been found.</summary>
    private int m_LocalizedID = -1;
    /// <summary>The language in which the labels were last written.</summary>
    private int m_LanguageIndex = -1;

    // The labels to write. When none is given, those of the component's own object are.
    public Label? m_TxtPro { get; set; }
    public WorldText? m_TxtPro3D { get; set; }
    public Label? m_Txt { get; set; }

    /// <summary>Changes the case of the text, but not of its arguments.</summary>
    public CaseType m_CaseType { get; init; }
    /// <summary>In these languages the label keeps what it shows.</summary>
    public IReadOnlyList<string> m_IgnoredLangs { get; init; } = [];
    /// <summary>The key of the text. A layout may give it instead of calling <see cref="Set(string, object[])"/>.</summary>
    public string LocalizedIDString { get => m_LocalizedIDString; init => m_LocalizedIDString = value; }

    protected int m_LocalizedEnumId { get; private set; } = -1;

    /// <summary>The component of this kind on the object's first label. It replaces one of another kind.</summary>
    internal static T On<T>(SceneObject owner) where T : LocalizedText, new()
    {
        var label = owner.GetInChildren<Label>(includeInactive: true)!.Owner;
        if (label.Get<LocalizedText>() is { } other and not T) other.DestroyNow();
        return label.GetOrAdd<T>();
    }

    public void Set(int pId, params object?[] pArgs)
    {
        if (pId != m_LocalizedID || pId < 0)
        {
            m_LocalizedID = m_LocalizedEnumId = pId;
            m_LocalizedIDString = _source.idString.ElementAtOrDefault(pId) ?? "";
        }
        SetArgs(pArgs);
    }

    public void Set(string pId, params object?[] pArgs)
    {
        if (pId != m_LocalizedIDString)
        {
            m_LocalizedID = m_LocalizedEnumId = -1;
            m_LocalizedIDString = pId;
        }
        SetArgs(pArgs);
    }

    public void SetArgs(params object?[] pArgs)
    {
        m_Args = pArgs;
        Write();
    }

    /// <summary>Writes the text into the labels, once for each language.</summary>
    public void Refresh()
    {
        if (m_LanguageIndex != _source.CurLangIndex) Write();
    }

    protected override void OnEnabled()
    {
        Refresh();
        _source.OnLanguageChanged += Refresh;
        _isSubscribed = true;
    }

    protected override void OnDisabled()
    {
        _source.OnLanguageChanged -= Refresh;
        _isSubscribed = false;
    }

    /// <summary>Takes the texts from another source from now on.</summary>
    protected void Follow(TextSource other)
    {
        if (other == _source) return;
        if (_isSubscribed)
        {
            _source.OnLanguageChanged -= Refresh;
            other.OnLanguageChanged += Refresh;
        }
        _source = other;
        m_LocalizedID = -1;
    }

    private void Write()
    {
        if (m_IgnoredLangs.Contains(LocalizationsManager.CurrentLanguage)) return;
        if (m_LocalizedID < 0) m_LocalizedID = _source.IdOf(m_LocalizedIDString);
        var text = TextSource.Fill(InCase(_source.TextOf(m_LocalizedID)), m_Args);
        m_LanguageIndex = _source.CurLangIndex;
        if (text.Length == 0) return;

        var usesOwnLabels = m_TxtPro == null && m_TxtPro3D == null && m_Txt == null;
        var label = usesOwnLabels ? Get<Label>() : m_TxtPro;
        var worldText = usesOwnLabels ? Get<WorldText>() : m_TxtPro3D;
        label?.Text = text;
        worldText?.Text = text;
        m_Txt?.Text = text;
    }

    private string InCase(string text) => m_CaseType switch
    {
        CaseType.LowerCase => text.ToLowerInvariant(),
        CaseType.UpperCase => text.ToUpperInvariant(),
        CaseType.SentenceCase => SentenceStart.Replace(text.ToLowerInvariant(), Capital),
        CaseType.CapitalizeEachWord => WordStart.Replace(text, Capital),
        _ => text,
    };

    private static string Capital(Match start) => start.Value.ToUpperInvariant();

    [GeneratedRegex(@"(^[a-z])|\.\s+(.)", RegexOptions.ExplicitCapture)]
    private static partial Regex SentenceStart { get; }

    [GeneratedRegex(@"(^\w)|(\s\w)")]
    private static partial Regex WordStart { get; }
}
