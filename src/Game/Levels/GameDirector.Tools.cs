namespace Runtime.Gameplay.Manager;

// For developers: the level plays by itself, or is one of the editor's.
public sealed partial class GameDirector
{
    private bool m_editingLevel;

    public AutoPlayer AutoPlayer => field ??= new(this);

    public static bool IsInAutoPlayMode => AutoPlayer.IsOn;
    public static bool SkipAnimations { get => AutoPlayer.SkipAnimations; set => AutoPlayer.SkipAnimations = value; }
    public static void ToggleSkipAnimation() => SkipAnimations = !SkipAnimations;

    private void PartialInitializeAutoPlay() => AutoPlayer.GoOn();
    public void AutoPlay() => AutoPlayer.Start();
    public void StopAutoPlay() => AutoPlayer.Stop();

    // The level editor gets every level that is loaded, and may ask for its own to be played.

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
