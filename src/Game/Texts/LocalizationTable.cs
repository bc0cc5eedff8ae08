using System.Runtime.CompilerServices;

namespace LiveOps;

/// <summary>What every table of texts offers. A table numbers its texts, and has a file of its own name for each language.</summary>
/// <typeparam name="TSelf">The table.</typeparam>
/// <typeparam name="TId">The names of its texts, with −1 for none.</typeparam>
public abstract class LocalizationTable<TSelf, TId>
    where TSelf : LocalizationTable<TSelf, TId>, new()
    where TId : struct, Enum
{
    public const string DefaultLanguage = LocalizationsManager.DefaultLanguage;

    private static readonly string[] m_Keys = new TSelf().MakeKeys();
    private static readonly PerRun<TableSource> m_Source = new(static () => new(typeof(TSelf).Name, m_Keys, RefreshDynamicTexts));
    private static readonly PerRun<List<DynamicText>> m_DynamicTexts = new(static () => []);

    /// <summary>Raised after this table has loaded another language.</summary>
    public static event Action? OnLanguageChanged
    {
        add => Source.OnLanguageChanged += value;
        remove => Source.OnLanguageChanged -= value;
    }

    /// <summary>The keys by which sheets and remote values name the texts, in the order of the numbers.</summary>
    public static IReadOnlyList<string> idString => m_Keys;
    /// <summary>The names of the files by language code.</summary>
    public static IReadOnlyDictionary<string, string> LanguageFiles => Source.LanguageFiles;
    /// <summary>Where the files lie in <c>assets/texts</c>, or in the catalogue.</summary>
    public static string Folder { get => Source.Folder; set => Source.Folder = value; }
    /// <summary>Takes the files from the registered assets, under their path and ".txt", instead of the shipped ones.</summary>
    public static bool FromCatalogue { get => Source.FromCatalogue; set => Source.FromCatalogue = value; }
    /// <inheritdoc cref="TextSource.CurLangIndex"/>
    public static int CurLangIndex => Source.CurLangIndex;

    /// <summary>The player's language. Setting it here reloads this table alone.</summary>
    public static string CurrentLanguage
    {
        get => LocalizationsManager.CurrentLanguage;
        set
        {
            if (LocalizationsManager.TryChoose(value)) Init();
        }
    }

    internal static TableSource Source => m_Source.Value;

    /// <summary>Loads the player's language, unless it is loaded. Shipped files are read at once.</summary>
    public static void Init() => Source.Init();
    /// <summary>The same, in a later frame.</summary>
    public static Task InitAsync() => Source.InitAsync();
    /// <summary>The texts of a file. Throws unless it is one JSON list of texts.</summary>
    public static string[] GetJsonList(string json) => TableSource.GetJsonList(json);
    /// <summary>The code of the language at this place; empty for a place outside the list.</summary>
    public static string GetLanguage(int index) => LanguageFiles.Keys.ElementAtOrDefault(index) ?? "";
    /// <summary>The number of a key; −1 when there is none.</summary>
    public static int GetIndex(string pIdString) => Source.IdOf(pIdString);

    /// <summary>The text in the player's language with {0}, {1} … filled in; empty for an unknown number.</summary>
    public static string Get(int pId, params ReadOnlySpan<object?> pArgs) => TextSource.Fill(Source.TextOf(pId), pArgs);
    public static string Get(TId pId, params ReadOnlySpan<object?> pArgs) => Get(Unsafe.BitCast<TId, int>(pId), pArgs);
    public static string Get(string pIdString, params ReadOnlySpan<object?> pArgs) => Get(GetIndex(pIdString), pArgs);

    /// <summary>Also tells the key's number, −1 for an unknown key.</summary>
    public static string Get(string pIdString, out int pIndex, params ReadOnlySpan<object?> pArgs)
    {
        pIndex = GetIndex(pIdString);
        return Get(pIndex, pArgs);
    }

    public static string Get(string pIdString, out TId pId, params ReadOnlySpan<object?> pArgs)
    {
        pId = Unsafe.BitCast<int, TId>(GetIndex(pIdString));
        return Get(pId, pArgs);
    }

    /// <summary>The key of a text, from its number and its name.</summary>
    protected virtual string KeyOf(int id, string name) => name;

    // Names are listed by unsigned value, which puts the one for −1 last.
    private string[] MakeKeys() => [.. Enum.GetNames<TId>().SkipLast(1).Select((name, id) => KeyOf(id, name))];

    // Labels that the table itself keeps in the player's language, whether they are shown or not.

    /// <summary>The label on this object shows the text from now on, in whatever language the player chooses. Null is ignored.</summary>
    public static void RegisterDynamicText(SceneObject? pObj, int pLocalizedKey, params string[]? pArgs)
    {
        if (pObj == null) return;
        var text = m_DynamicTexts.Value.Find(entry => entry.obj == pObj);
        if (text == null)
        {
            text = new(pObj);
            m_DynamicTexts.Value.Add(text);
        }

        if (text.key != pLocalizedKey || text.args != pArgs) text.curLangIndex = -1;
        text.key = pLocalizedKey;
        text.args = pArgs;
        text.Refresh();
    }

    public static void RegisterDynamicText(SceneObject? pObj, string pLocalizedKey, params string[]? pArgs) =>
        RegisterDynamicText(pObj, GetIndex(pLocalizedKey), pArgs);

    /// <summary>The label keeps what it shows now.</summary>
    public static void UnregisterDynamicText(SceneObject pObj) => m_DynamicTexts.Value.RemoveAll(entry => entry.obj == pObj);

    private static void RefreshDynamicTexts()
    {
        m_DynamicTexts.Value.RemoveAll(static entry => !entry.obj.IsAlive());
        foreach (var text in m_DynamicTexts.Value) text.Refresh();
    }

    private sealed class DynamicText(SceneObject owner)
    {
        public int key = -1;
        public readonly SceneObject obj = owner;
        public string[]? args;
        /// <summary>The language in which the label was last written.</summary>
        public int curLangIndex = -1;

        public void Refresh()
        {
            if (curLangIndex == CurLangIndex) return;
            obj.Get<Label>()?.Text = Get(key, new ReadOnlySpan<object?>(args));
            curLangIndex = CurLangIndex;
        }
    }
}
