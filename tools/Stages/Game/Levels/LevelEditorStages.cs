/*
 * Switches the level editor on over a running level 14, then lets the stage act on it; Cell needs
 * the level to have at least one cell.
 */
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>The level editor over a running level.</summary>
[Stages]
public static class LevelEditorStages
{
    public static Stage Grid => Editing(static editor => { });
    public static Stage Cell => Editing(static editor => editor.SelectCell(editor.TempLevelData.cells[0]));

    private static Stage Editing(Action<RuntimeLevelEditor> act) => LevelScreenStages.At(14, hub =>
    {
        GameDirector.Instance.SetActiveLevelEditor(true);
        act(GameDirector.Instance.LevelEditor);
    });
}
