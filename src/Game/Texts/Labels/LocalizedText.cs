using System.Text.RegularExpressions;

namespace LiveOps;

/// <summary>Keeps the label on its object in the player's language. For a text that does not exist the label keeps what it shows.</summary>
public abstract partial class LocalizedText(TextSource source) : Component
{
    public enum CaseType { None, LowerCase, UpperCase, SentenceCase, CapitalizeEachWord }

    private int m_LocalizedID = -1;
    private object?[] m_Args = [];
    private string? m_Language;

    /// <summary>Changes the case of the text, but not of its arguments.</summary>
    public CaseType m_CaseType { get; init; }
    /// <summary>In these languages the label keeps what it shows.</summary>
    public IReadOnlyList<string> m_IgnoredLangs { get; init; } = [];
    public string LocalizedIDString => Source.idString.ElementAtOrDefault(m_LocalizedID) ?? "";

    protected TextSource Source { get; set; } = source;

    /// <summary>The component of this kind on the object's first label. It replaces one of another kind.</summary>
    internal static T On<T>(SceneObject owner) where T : LocalizedText, new()
    {
        var label = LabelIn(owner);
        if (label.Get<LocalizedText>() is { } other and not T) other.DestroyNow();
        return label.GetOrAdd<T>();
    }

    internal static SceneObject LabelIn(SceneObject owner) => owner.GetInChildren<Label>(includeInactive: true)!.Owner;

    protected override void OnEnabled()
    {
        Refresh();
        LocalizationsManager.OnLanguageChanged += Refresh;
    }

    protected override void OnDisabled() => LocalizationsManager.OnLanguageChanged -= Refresh;

    public void Set(int pId, params object?[] pArgs)
    {
        m_LocalizedID = pId;
        SetArgs(pArgs);
    }

    public void Set(string pId, params object?[] pArgs) => Set(Source.IdOf(pId), pArgs);

    public void SetArgs(params object?[] pArgs)
    {
        m_Args = pArgs;
        m_Language = null;
        Refresh();
    }

    /// <summary>Writes the text into the label, once for each language.</summary>
    public void Refresh()
    {
        var language = LocalizationsManager.CurrentLanguage;
        if (m_Language == language || m_IgnoredLangs.Contains(language)) return;
        m_Language = language;
        if (TextSource.Fill(InCase(Source.TextOf(m_LocalizedID)), m_Args) is { Length: > 0 } text) Get<Label>()!.Text = text;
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
