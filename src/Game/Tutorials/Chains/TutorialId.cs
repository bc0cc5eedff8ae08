namespace LiveOps;

/// <summary>The tutorial chains. The value 0 stands for none; the names are sent in reports.</summary>
public enum TutorialId
{
    TutBattlePass = 1,
}
