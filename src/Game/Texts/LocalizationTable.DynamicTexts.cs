namespace LiveOps;

// Labels that the table itself keeps in the player's language, whether they are shown or not.
public abstract partial class LocalizationTable<TSelf, TId>
{
    private static readonly PerRun<List<DynamicText>> m_DynamicTexts = new(static () => []);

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
