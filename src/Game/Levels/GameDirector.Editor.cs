namespace Runtime.Gameplay.Manager;

// The level editor gets every level that is loaded, and may ask for its own to be played.
public sealed partial class GameDirector
{
    private bool m_editingLevel;

    public required RuntimeLevelEditor LevelEditor
    {
        get;
        init
        {
            field = value;
            value.onTestLevel += OnTestLevel;
        }
    }

    public void SetActiveLevelEditor(bool val) => LevelEditor.Owner.SetActive(val);

    private void OnTestLevel(LevelInfo level)
    {
        m_editingLevel = true;
        ResetLevel();
        SetActiveLevelEditor(false);
    }

    /// <summary>The editor's record if a test of it was asked for, once; otherwise null.</summary>
    private LevelInfo? TakeLevelToTest()
    {
        var level = m_editingLevel ? LevelEditor.TempLevelData : null;
        m_editingLevel = false;
        return level;
    }
}
