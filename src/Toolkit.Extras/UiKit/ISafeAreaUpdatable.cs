namespace Flintwick.UiKit;

/// <summary>A rectangle that can be fitted to the screen's safe area.</summary>
public interface ISafeAreaUpdatable
{
    void ResetRect();
    void UpdateRect();
}
