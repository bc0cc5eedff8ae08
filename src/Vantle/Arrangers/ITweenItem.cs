namespace Vantle.UI;

/// <summary>Hears when it is moved to its place, and when it has arrived.</summary>
public interface ITweenItem
{
    void OnStart();
    void OnFinish();
}
