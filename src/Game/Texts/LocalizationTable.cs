using System.Reflection;

namespace LiveOps;

/// <summary>What every table of texts offers. A table names its texts as constants, and has files of its own name.</summary>
/// <typeparam name="TSelf">The table.</typeparam>
/// <typeparam name="TText">The component that shows its texts on a label.</typeparam>
public abstract class LocalizationTable<TSelf, TText> : TextSource where TSelf : TextSource, new() where TText : LocalizedText, new()
{
    internal static readonly TSelf Source = new();

    /// <inheritdoc cref="LocalizationsManager.OnLanguageChanged"/>
    public static event Action? OnLanguageChanged
    {
        add => LocalizationsManager.OnLanguageChanged += value;
        remove => LocalizationsManager.OnLanguageChanged -= value;
    }

    /// <summary>The text in the player's language with {0}, {1} … filled in; empty for an unknown number.</summary>
    public static string Get(int pId, params ReadOnlySpan<object?> pArgs) => Fill(Source.TextOf(pId), pArgs);
    /// <summary>By the text's key, as sheets and remote values name it.</summary>
    public static string Get(string pIdString, params ReadOnlySpan<object?> pArgs) => Get(GetIndex(pIdString), pArgs);
    /// <summary>The number of a key; −1 when there is none.</summary>
    public static int GetIndex(string pIdString) => Source.IdOf(pIdString);

    /// <summary>The first label in the object shows this text from now on, in whatever language the player chooses.</summary>
    public static void RegisterDynamicText(SceneObject pObj, int pLocalizedKey, params object?[] pArgs) =>
        LocalizedText.On<TText>(pObj).Set(pLocalizedKey, pArgs);

    public static void RegisterDynamicText(SceneObject pObj, string pLocalizedKey, params object?[] pArgs) =>
        RegisterDynamicText(pObj, GetIndex(pLocalizedKey), pArgs);

    /// <summary>The label keeps what it shows now.</summary>
    public static void UnregisterDynamicText(SceneObject pObj) => LocalizedText.LabelIn(pObj).Get<TText>()?.DestroyNow();

    protected override string FileName => typeof(TSelf).Name;

    /// <summary>The key of a text, from the name of its constant.</summary>
    protected virtual string KeyOf(int id, string name) => name;

    protected override string[] ReadKeys() =>
    [
        .. from constant in typeof(TSelf).GetFields(BindingFlags.Public | BindingFlags.Static)
           where constant.IsLiteral
           let id = (int)constant.GetRawConstantValue()!
           orderby id
           select KeyOf(id, constant.Name),
    ];

    protected override string[] Parse(string json) => JsonHelper.ToArray<string>(json) ?? [];
}
