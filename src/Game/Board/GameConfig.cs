namespace Runtime.Gameplay;

/// <summary>Fixed numbers of the board.</summary>
public static class GameConfig
{
    /// <summary>Height of an item's arc in world units, for ordinary force.</summary>
    public const float ITEM_JUMP_POWER = 4;
    public const float SCREW_MOVE_DURATION = .5f;
    /// <summary>Sorting orders that one box takes up.</summary>
    public const int TOTAL_SORTING_LAYERS_IN_A_BOX = 10;

    private static readonly PerRun<bool> s_fastPlayMode = new();

    /// <summary>For developers: boxes come and go without their animations.</summary>
    public static bool FAST_PLAY_MODE { get => s_fastPlayMode.Value; set => s_fastPlayMode.Value = value; }
}
