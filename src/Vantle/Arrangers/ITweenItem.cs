namespace Vantle.UI;

/// <summary>A child that is told when its arranger starts to move it, and when it has arrived.</summary>
public interface ITweenItem
{
    void OnStart();
    void OnFinish();
}
