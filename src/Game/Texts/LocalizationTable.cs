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

    /// <summary>The text in the player's language, with its places {0}, {1} … filled; empty for a number that no text has.</summary>
    public static string Get(int pId, params ReadOnlySpan<object?> pArgs) => Fill(Source.TextOf(pId), pArgs);
    /// <summary>By the text's key, as sheets and remote values name it.</summary>
    public static string Get(string pIdString, params ReadOnlySpan<object?> pArgs) => Get(GetIndex(pIdString), pArgs);
    /// <summary>The number of a key; −1 when there is none.</summary>
    public static int GetIndex(string pIdString) => Source.IdOf(pIdString);

    /// <summary>The first label in the object shows this text from now on, in whatever language the player chooses.</summary>
    public static void RegisterDynamicText(SceneObject pObj, int pLocalizedKey, params object?[] pArgs)
    {
        var label = LabelIn(pObj);
        if (label.Get<LocalizedText>() is { } other and not TText) other.DestroyNow();
        label.GetOrAdd<TText>().Set(pLocalizedKey, pArgs);
    }

    public static void RegisterDynamicText(SceneObject pObj, string pLocalizedKey, params object?[] pArgs) =>
        RegisterDynamicText(pObj, GetIndex(pLocalizedKey), pArgs);

    /// <summary>The label keeps what it shows now.</summary>
    public static void UnregisterDynamicText(SceneObject pObj) => LabelIn(pObj).Get<TText>()?.DestroyNow();

    private static SceneObject LabelIn(SceneObject thing) => thing.GetInChildren<Label>(includeInactive: true)!.Owner;
}
