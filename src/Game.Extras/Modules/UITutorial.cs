namespace Orlexia.MagicCauldron;

/// <summary>A step counter that a template can drive from its animations.</summary>
public sealed class UITutorial : Component
{
    public int currentStage = -1;

    public void SetStage(int stage) => currentStage = stage;
    public void NextStage() => currentStage++;
}
